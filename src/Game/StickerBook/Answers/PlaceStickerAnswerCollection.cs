namespace StickerBook;

/// <summary>The spots of one picture. It tells the sticker book how many have their sticker, and when all have.</summary>
public sealed class PlaceStickerAnswerCollection : Component
{
    public List<PlacedStickerAnswer> stickerAnswers = [];

    int m_answerCount;

    protected override void OnBegin()
    {
        foreach (var answer in stickerAnswers)
        {
            answer.Reset();
            answer.onCompletedAction = OnAnswered;
        }
    }

    void OnAnswered()
    {
        m_answerCount++;
        StickerBookEvents.Send(StickerBookEvents.PlaceStickerOntoRoomCorrent, new StickerBookEvents { intValue = m_answerCount });
        if (m_answerCount >= stickerAnswers.Count)
        {
            StickerBookEvents.Send(StickerBookEvents.AnswerIsCompleted);
        }
    }
}
