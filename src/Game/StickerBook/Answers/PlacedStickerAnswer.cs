namespace StickerBook;

/// <summary>A spot that waits for one certain sticker. A star marks it until that has come.</summary>
public sealed class PlacedStickerAnswer : Component
{
    public SceneObject m_starHintObject = null!;
    public string m_answerName = "";

    public bool answered { get; private set; }
    public Action? onCompletedAction { get; set; }

    public void Reset() => Show(isAnswered: false);

    public bool IsAnswer(string name) => !answered && m_answerName == name;

    public void CorrectAnswer()
    {
        Show(isAnswered: true);
        onCompletedAction?.Invoke();
    }

    void Show(bool isAnswered)
    {
        answered = isAnswered;
        m_starHintObject.ActiveSelf = !isAnswered;
    }
}
