/*
 * Fills the sheet's questions and answers anew at each activation, in the language of that moment.
 * The two key arrays and the two lists of texts are paired by position alone, so a question and
 * its answer have to keep the same index in all four.
 */
using static Orvane.LocalisedTerms.LocalizationKey;

namespace Orvane.Menus;

/// <summary>What parents ask, each with its answer.</summary>
public sealed class FAQController : GrownUpsSheet
{
    static readonly string[] questionKeys =
        [FAQ.faq_question_5, FAQ.faq_question_12, FAQ.faq_question_6, FAQ.faq_question_7, FAQ.faq_question_8, FAQ.faq_question_9];
    static readonly string[] answerKeys =
        [FAQ.faq_answer_5, FAQ.faq_answer_12, FAQ.faq_answer_6, FAQ.faq_answer_7, FAQ.faq_answer_8, FAQ.faq_answer_9];

    public List<Text> questionTexts = [], answerTexts = [];

    /// <summary>Begins a letter to those who help.</summary>
    public SceneObject response = null!;

    public void OnResponse() => OpenUrlWrapper.OpenURL("mailto:" + Addresses.Support);

    protected override void OnActivate()
    {
        Fill(questionTexts, questionKeys);
        Fill(answerTexts, answerKeys);
        response.ActiveSelf = Addresses.Support != "";
        base.OnActivate();
    }

    /// <summary>
    /// With six keys and eight places, places 6 and 7 are emptied and switched off.
    /// </summary>
    static void Fill(List<Text> places, string[] keys)
    {
        foreach (var (i, place) in places.Index())
        {
            place.Object.ActiveSelf = i < keys.Length;
            place.Value = i < keys.Length ? Localisation.Instance.GetLocalization(keys[i]) ?? "" : "";
        }
    }
}
