namespace Wrenfield.Announcements;

/// <summary>All who ask in one run get the same news. After a failure the next one asks anew.</summary>
public sealed class SingleSessionRequestDecorator(IAnnoucementService decoratee) : IAnnoucementService
{
    Request? kept;

    public IEnumerator<IAnnouncementCollection?> GetAnnouncements() => kept ??= new Request(this, decoratee.GetAnnouncements());

    public void ClearCache() => kept = null;

    sealed class Request : IEnumerator<IAnnouncementCollection?>
    {
        readonly SingleSessionRequestDecorator owner;
        readonly IEnumerator<IAnnouncementCollection?> wrapped;
        bool isFinished;

        public Request(SingleSessionRequestDecorator owner, IEnumerator<IAnnouncementCollection?> wrapped)
        {
            (this.owner, this.wrapped, Current) = (owner, wrapped, wrapped.Current);
            isFinished = Current != null;
        }

        public IAnnouncementCollection? Current { get; private set; }
        object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (isFinished)
            {
                return false;
            }
            if (wrapped.MoveNext())
            {
                return true;
            }
            (Current, isFinished) = (wrapped.Current, true);
            if (Current == null)
            {
                owner.ClearCache();
            }
            return false;
        }

        public void Reset()
        {
            wrapped.Reset();
            isFinished = false;
        }

        public void Dispose() => wrapped.Dispose();
    }
}
