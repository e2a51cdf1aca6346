namespace StickerBook;

/// <summary>Lets banks of fog drift past. They repeat, so that each can go on for ever.</summary>
public sealed class FogController : Component
{
    /// <summary>Each twice as wide as its picture, so that it still reaches the window's left edge when it starts again.</summary>
    public RectTransform[] m_fogImages = [];

    /// <summary>Units a second of the first bank; every further one is slower.</summary>
    public float m_speed = 14;

    protected override void OnTick()
    {
        for (int i = 0; i < m_fogImages.Length; i++)
        {
            var bank = m_fogImages[i];
            // whole pixels: what moves by less would be drawn for nothing
            float scale = bank.ScreenArea.Width / bank.Size.X, way = (float)(App.Clock.Time * m_speed / (i + 1) % (bank.Size.X / 2));
            float x = MathF.Round((way - bank.Size.X / 2) * scale) / scale;
            if (bank.AnchoredPosition.X != x)
            {
                bank.AnchoredPosition = bank.AnchoredPosition with { X = x };
            }
        }
    }
}
