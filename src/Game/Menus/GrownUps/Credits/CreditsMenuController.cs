/*
 * Loads the credits on each activation and fills one block per section, which in turn makes a line
 * for each of its roles. ShowMenu only adds the slide from GrownUpsPanel and the mark's animation.
 * OnDeactivate destroys the blocks, so that the next activation doesn't add a second set.
 */
namespace Orvane.Menus;

/// <summary>The credits, made anew with each showing, in the language of that moment.</summary>
public sealed class CreditsMenuController : GrownUpsPanel
{
    public Template creditsSectionTemplate = null!;
    public SceneObject creditsParent = null!;
    public ScrollView scrollRect = null!;
    public Animator makersMark = null!;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        makersMark.Play("Sings");
    }

    protected override void OnActivate()
    {
        if (App.Assets.Load<CreditsDescriptor>("CreditsContent/CreditsDescriptor") is not { } descriptor)
        {
            Log.Error("CreditsMenuController::OnActivate - there are no credits");
            return;
        }
        foreach (var section in descriptor.Sections)
        {
            creditsSectionTemplate.Instantiate(creditsParent).Get<CreditsSection>()!.SetData(section);
        }
    }

    protected override void OnDeactivate()
    {
        scrollRect.NormalizedPosition = Vector2.UnitY;
        // Walks a copy, since destroying a block may change Children.
        foreach (var block in creditsParent.Children.ToArray())
        {
            block.Destroy();
        }
    }
}
