using System.Reactive.Linq;

namespace Orvane.Playset;

/// <summary>A picture in the scenery that shows the child's painting of one page. A tap on its trigger goes to colour that page.</summary>
public sealed class UserDrawing : Component, IChecked
{
    public string stickerID = "";

    /// <summary>Shown until the child has coloured the page.</summary>
    public Texture? defaultTexture;
    public Renderer? drawingRenderer;
    public TappableInteractable? trigger;
    public int materialIndex;

    public void SetDefaultTex(Texture texture) => defaultTexture = texture;

    public void OnTrigger()
    {
        SystemSFX.UI_Select_Item.Play();
        GetService<PlaysetService>()?.OpenColouring(stickerID, UIMenuStates.MenuState.PlaysetMenu);
    }

    public IEnumerable<string?> Problems(Assets content) => [content.MissingSticker(stickerID)];

    protected override void OnBegin()
    {
        trigger?.Tapped.AddListener(OnTrigger);
        LoadPainting();
    }

    async void LoadPainting()
    {
        var painting = await OrvaneDataService.Instance.TryLoadUserTexture(stickerID, StickerImageType.UserComposite);
        if (drawingRenderer is { IsAlive: true })
        {
            drawingRenderer.OwnAt(materialIndex).MainTexture = painting ?? defaultTexture;
        }
    }
}
