namespace Orvane.Debugging;

/// <summary>
/// The place to look when something seems off. A page is made when it is
/// chosen and destroyed when it is left, so each begins afresh and alone.
/// </summary>
public sealed class ShowRoom : Component
{
    public List<ShowRoomPage> Pages = [];
    public SceneObject Menu = null!;

    Orvane_InputRaycastService? picking;
    SceneObject? shown;

    protected override void OnBegin()
    {
        picking = new Orvane_InputRaycastService(GetService<IInputGestureService>()!);
        foreach (var page in Pages)
        {
            Choices.Add(Menu, page.Name, () => Open(page));
        }
        Menu.GetBelow<Toggle>()?.IsOn = true;
    }

    protected override void OnTeardown() => picking?.RemoveGestureListeners();

    void Open(ShowRoomPage page)
    {
        shown?.ActiveSelf = false;
        shown?.Destroy();
        shown = page.Template.Instantiate();
        shown.Name = $"{page.Name}Page";
        picking?.SetCamera(Camera.Main);
    }
}
