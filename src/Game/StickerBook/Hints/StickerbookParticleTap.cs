namespace StickerBook;

/// <summary>Where the child taps on the picture, something springs up.</summary>
public sealed class StickerbookParticleTap : Component, IPointerDown
{
    const int Capacity = 2;

    public StickerPool _effectPool = null!;

    Func<bool>? callbackTapCheck;

    /// <param name="tapCheck">Says true when taps are to spring nothing.</param>
    public void Initialise(Template[] effects, Func<bool>? tapCheck = null)
    {
        callbackTapCheck = tapCheck;
        _effectPool.templates = effects;
        _effectPool.Initail(Capacity);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (callbackTapCheck?.Invoke() != true && _effectPool.templates.Length > 0
            && _effectPool.Object.Rect.TryFromScreen(pointer.Position, out var point))
        {
            var effect = _effectPool.GetObject();
            effect.Object.Rect.AnchoredPosition = point;
            effect.Object.Get<Animator>()?.Rebind();        // it still stands where it ended the last time
        }
    }
}
