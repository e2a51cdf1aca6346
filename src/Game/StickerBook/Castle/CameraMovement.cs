namespace StickerBook;

/// <summary>
/// The way out of the sky down to the castle. Its land is a pile of sheets that lie one behind the other, and in place of a camera
/// they move: the near ones the whole way, the others the less the further away they are.
/// </summary>
public sealed class CameraMovement : Component
{
    const float PadRatio = 1.4f;

    /// <summary>The rest of the way is so slow that the castle seems to stand: whoever taps now means a room.</summary>
    const float SeemsToStand = .95f;

    /// <summary>From the sky to the hedge.</summary>
    public RectTransform[] sheets = [];

    /// <summary>How far above the castle the way begins, and how many times more than at its end can be seen there.</summary>
    public float m_phoneStartPos = 650, m_phoneStartViewSize = 1, m_padStartPos = 300, m_padStartViewSize = 1.6f;
    public float m_firstShowTime = 2, m_moveTime = 4;

    Action? onCompletedAction;
    bool m_canSkip;

    public bool IsMoving => onCompletedAction != null;

    /// <param name="canSkip">A press ends the way at once.</param>
    public void DoMove(bool canSkip, Action onCompleted)
    {
        (m_canSkip, onCompletedAction) = (canSkip, onCompleted);
        StartRoutine(Move());
    }

    protected override void OnTick()
    {
        if (IsMoving && m_canSkip && App.Keys.AnyDown)
        {
            End();
        }
    }

    IEnumerator Move()
    {
        float way = 0;
        Look(way);
        yield return Wait.Seconds(m_firstShowTime);
        Tween.To(this, () => way, Look, 1, m_moveTime).With(Ease.InOutSine);
        yield return Wait.Until(() => way >= SeemsToStand);
        Complete();

        void Look(float to)
        {
            way = to;
            bool isPad = App.Screen.Size.X / App.Screen.Size.Y < PadRatio;
            LookFrom((isPad ? m_padStartPos : m_phoneStartPos) * (1 - way), float.Lerp(isPad ? m_padStartViewSize : m_phoneStartViewSize, 1, way));
        }
    }

    void End()
    {
        StopRoutines();
        App.Tweens.Kill(this);
        LookFrom(0, 1);
        Complete();
    }

    void Complete()
    {
        var completed = onCompletedAction;
        onCompletedAction = null;
        completed?.Invoke();
    }

    void LookFrom(float height, float viewSize)
    {
        for (int i = 0; i < sheets.Length; i++)
        {
            float nearness = (i + 1f) / sheets.Length;
            sheets[i].AnchoredPosition = new Vector2(0, -height * nearness);
            sheets[i].Scale = new Vector3(float.Lerp(1, 1 / viewSize, nearness));
        }
    }
}
