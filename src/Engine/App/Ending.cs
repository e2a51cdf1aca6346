using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Ends the program when its window is closed, or when the system asks for it: nothing is left unsaved that can be saved.</summary>
sealed class Ending : IDisposable
{
    /// <summary>
    /// A disk that doesn't answer must not keep the program for ever. A step that takes longer than the longest was made by a machine that slept:
    /// who closes the window may close the lid as well.
    /// </summary>
    const double MostSecondsToClose = 20, LongestStep = 2;

    /// <summary>A log-off sends two signals at once, a terminal that is closed two of the same. Who asks later than that has lost patience.</summary>
    const int MillisecondsOfOneRequest = 3000;

    /// <summary>
    /// Who was told that something can't be saved, and closes the window once more in that time, means it. Sooner it is the same request:
    /// the second click of a double click meets the window that has just opened again.
    /// </summary>
    const double SecondsToRead = 1, SecondsToThink = 60;

    readonly App app;
    readonly Window window;
    readonly PosixSignalRegistration[] signals;
    readonly ManualResetEventSlim closed = new();

    /// <summary>When the system first asked for the end; 0 as long as it hasn't. It is not kept waiting with questions.</summary>
    long endAskedAt;
    double? toldAt;

    public Ending(App app, Window window)
    {
        (this.app, this.window) = (app, window);
        signals = [QuitOn(PosixSignal.SIGTERM), QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGHUP)];
        LogOff.Watch(() =>
        {
            EndForSystem();
            Thread.Sleep(TimeSpan.FromSeconds(MostSecondsToClose));     // the program has ended before
        });
    }

    /// <summary>What is still to be saved gets its steps. For those who closed the window the program is gone already.</summary>
    /// <param name="isRead">Somebody would read a message.</param>
    /// <returns>false when the window is open again, since the family has to hear first that something can't be saved.</returns>
    public bool Close(bool isRead)
    {
        double asked = app.Clock.RealTime;
        app.Touches.CancelAll();
        app.TryStep();          // what is still in a hand is put down, or it would be saved nowhere
        var closing = app.SaveAll();
        for (double waited = 0; !closing.IsCompleted && waited < MostSecondsToClose;)
        {
            double began = app.Clock.RealTime;
            window.Hide();
            app.TryStep();
            Thread.Sleep((int)(Clock.StepSeconds * 1000));
            waited += Math.Min(app.Clock.RealTime - began, LongestStep);
        }
        if (!closing.IsCompleted)
        {
            Log.Error($"Ending::Close - after {MostSecondsToClose} seconds something is still not saved");
        }
        if (app.Files.Owes && endAskedAt == 0 && isRead && !(asked - toldAt is > SecondsToRead and < SecondsToThink))
        {
            toldAt = app.Clock.RealTime;
            window.Show();
            app.StayOpen();
            return false;
        }
        closed.Set();
        return true;
    }

    public void Dispose() => Array.ForEach(signals, signal => signal.Dispose());

    /// <summary>When the system asks the program to end, it ends as if its window were closed: some work is saved only then.</summary>
    PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, asked =>
    {
        EndForSystem();
        if (asked.Cancel = Environment.TickCount64 - endAskedAt < MillisecondsOfOneRequest)
        {
            closed.Wait(TimeSpan.FromSeconds(MostSecondsToClose));      // Windows ends the program as soon as this returns
        }
    });

    void EndForSystem()
    {
        Interlocked.CompareExchange(ref endAskedAt, Environment.TickCount64, 0);
        app.Quit();
    }
}
