using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Every finger on the window, step by step; a beginning and an end are each seen for exactly one step.
/// What happens faster than the steps waits its turn, so no tap is lost.
/// </summary>
public sealed class Touches
{
    readonly List<Finger> current = [];
    readonly List<Track> tracks = [];

    /// <summary>In the order in which they touched down.</summary>
    public IReadOnlyList<Finger> Current => current;
    public int Count => current.Count;

    /// <summary>Off: only the first finger counts, later ones are not heard.</summary>
    public bool MultiTouch { get; set; } = true;

    public bool TryGet(int id, out Finger finger)
    {
        foreach (ref readonly var candidate in CollectionsMarshal.AsSpan(current))
        {
            if (candidate.Id == id)
            {
                finger = candidate;
                return true;
            }
        }
        finger = default;
        return false;
    }

    public void Down(int id, Vector2 position, float pressure = 1, float maximumPressure = 1, bool isUnseen = false)
    {
        if (MultiTouch || tracks.TrueForAll(static t => t.Finished))
        {
            tracks.Add(new Track(id, position, pressure, maximumPressure, isUnseen));
        }
    }

    public void Move(int id, Vector2 position, float pressure = 1) => Running(id)?.Add(FingerPhase.Moved, position, pressure);
    public void Up(int id, Vector2 position) => Running(id)?.Add(FingerPhase.Ended, position, 0);

    /// <summary>The finger ends without having meant anything, as when the system takes it for a palm.</summary>
    public void Cancel(int id) => Running(id)?.Cancel();

    /// <summary>All fingers end, as when the window loses the focus.</summary>
    public void CancelAll()
    {
        foreach (var track in tracks.Where(t => !t.Finished))
        {
            track.Cancel();
        }
    }

    internal void Step()
    {
        current.Clear();
        for (int i = 0; i < tracks.Count; i++)
        {
            // a finger that touches down again shows its end first
            if (!TryGet(tracks[i].Id, out _))
            {
                current.Add(tracks[i].Next());
            }
        }
        tracks.RemoveAll(static t => t.Shown);
    }

    Track? Running(int id)
    {
        for (int i = tracks.Count - 1; i >= 0; i--)
        {
            if (tracks[i].Id == id && !tracks[i].Finished)
            {
                return tracks[i];
            }
        }
        return null;
    }

    /// <summary>One touch from down to up.</summary>
    sealed class Track(int id, Vector2 position, float pressure, float maximumPressure, bool isUnseen)
    {
        readonly Vector2 start = position;
        Vector2 shown = position, latest = position;
        float latestPressure = pressure;
        bool began;
        FingerPhase? end;

        public int Id => id;
        public bool Finished => end != null;
        public bool Shown { get; private set; }

        public void Add(FingerPhase phase, Vector2 position, float pressure)
        {
            latest = position;
            if (phase == FingerPhase.Ended)
            {
                end = phase;
            }
            else
            {
                latestPressure = pressure;
            }
        }

        public void Cancel() => end = FingerPhase.Canceled;

        public Finger Next()
        {
            if (!began)
            {
                began = true;
                return new Finger(id, FingerPhase.Began, start, Vector2.Zero, latestPressure, maximumPressure) { IsUnseen = isUnseen };
            }
            var delta = latest - shown;
            shown = latest;
            Shown = end != null;
            var phase = end ?? (delta == Vector2.Zero ? FingerPhase.Stationary : FingerPhase.Moved);
            return new Finger(id, phase, latest, delta, latestPressure, maximumPressure) { IsUnseen = isUnseen };
        }
    }
}
