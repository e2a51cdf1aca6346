using System.IO.Hashing;
using System.IO.Pipes;
using System.Net.Sockets;
using System.Text;

namespace Engine;

/// <summary>The one program that works on a data folder. Two would erase each other's work, and a child clicks an icon twice.</summary>
public sealed class OnlyInstance : IDisposable
{
    /// <summary>The other one may only just have been started, or be about to end.</summary>
    const int MostTries = 40, MillisecondsToCall = 250, MillisecondsToRead = 1000, MillisecondsToAnswer = 5000;

    /// <summary>No system hands over a longer argument, and half a link leads elsewhere.</summary>
    const int LongestMessage = 1 << 17;

    /// <summary>Ends a message, and answers it: on some systems a call may get lost in the moment in which the other one opens its door.</summary>
    const byte End = 0;

    /// <summary>The system lets go of it when the program ends, however that happens.</summary>
    readonly FileStream? claim;
    readonly string name;
    CancellationTokenSource end = new();

    OnlyInstance(string name, FileStream? claim) => (this.name, this.claim) = (name, claim);

    /// <param name="message">What another program hears if it works there already.</param>
    /// <returns>null in that case.</returns>
    public static OnlyInstance? Claim(string dataFolder, string message = "")
    {
        string name = $"data-{XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(RealPath(dataFolder))):X16}";      // a safe hash would load 5 MB of library
        for (int tries = 0; tries < MostTries; tries++)
        {
            try
            {
                // not in the folder itself: what lies there may be copied, locked and restored by others
                return new OnlyInstance(name,
                    new FileStream(Path.Combine(MeetingPlace, name + ".lock"), FileMode.OpenOrCreate,
                        FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose));
            }
            catch (Exception error) when (error is UnauthorizedAccessException || error is IOException && !IsHeld(error))
            {
                Log.Warning($"OnlyInstance::Claim - can't tell whether another one runs: {error.Message}");
                return new OnlyInstance(name, null);
            }
            catch (IOException)
            {
                if (Call(name, message))
                {
                    return null;
                }
            }
        }
        Log.Error("OnlyInstance::Claim - the program runs already, but doesn't answer");
        return null;
    }

    /// <summary>
    /// Where the programs of this user find each other: one place, whatever folder for temporary files each was started with. The names of doors
    /// have to be short, too.
    /// </summary>
    static string MeetingPlace => OperatingSystem.IsWindows() ? Path.GetTempPath() : "/tmp";

    /// <summary>Windows has a place of its own for them.</summary>
    static string DoorOf(string name) => OperatingSystem.IsWindows() ? name : Path.Combine(MeetingPlace, name);

    /// <summary>Whether another program has the file; each system has a number of its own for that.</summary>
    static bool IsHeld(Exception error) => error.HResult is unchecked((int)0x80070020) or 11 or 35;

    /// <summary>One folder has one name, whatever links lead there.</summary>
    static string RealPath(string folder)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        string real = Path.GetPathRoot(folder)!;
        foreach (string name in folder[real.Length..].Split(Path.DirectorySeparatorChar, StringSplitOptions.RemoveEmptyEntries))
        {
            real = Path.Combine(real, name);
            try
            {
                real = new DirectoryInfo(real).ResolveLinkTarget(returnFinalTarget: true) is { } target ? RealPath(target.FullName) : real;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // what isn't there yet is no link
            }
        }
        return real;
    }

    /// <summary>Waits for the calls of later starts.</summary>
    /// <param name="called">Hears their messages, on the main thread.</param>
    public async void Listen(Action<string> called)
    {
        var end = this.end = new CancellationTokenSource();
        try
        {
            while (true)
            {
                using var door = new NamedPipeServerStream(DoorOf(name), PipeDirection.InOut, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                string message;
                try
                {
                    await door.WaitForConnectionAsync(end.Token);
                    message = await Read(door);
                    door.WriteByte(End);
                }
                catch (Exception error) when (error is IOException || error is OperationCanceledException && !end.IsCancellationRequested)
                {
                    continue;       // whoever knocked has gone already, and knocks again
                }
                Log.Info("OnlyInstance::Listen - started again, so this one comes to the front");
                called(message);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException or SocketException or ArgumentException)
        {
            if (!end.IsCancellationRequested)
            {
                Log.Warning($"OnlyInstance::Listen - later starts won't be heard: {error.Message}");
            }
        }
    }

    /// <summary>From now on a later start waits until this program has ended, and then takes its place.</summary>
    public void StopListening() => end.Cancel();

    public void Dispose()
    {
        StopListening();
        claim?.Dispose();
    }

    /// <summary>A caller who doesn't finish is not waited for.</summary>
    static async Task<string> Read(Stream door)
    {
        using var patience = new CancellationTokenSource(MillisecondsToRead);
        byte[] message = new byte[LongestMessage];
        int length = 0;
        do
        {
            int read = length == message.Length ? 0 : await door.ReadAsync(message.AsMemory(length), patience.Token);
            length += read > 0 ? read : throw new EndOfStreamException();
        }
        while (message[length - 1] != End);
        return Encoding.UTF8.GetString(message, 0, length - 1);
    }

    /// <returns>Whether it was heard.</returns>
    static bool Call(string name, string message)
    {
        try
        {
            using var door = new NamedPipeClientStream(".", DoorOf(name), PipeDirection.InOut, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            door.Connect(MillisecondsToCall);
            door.Write([.. Encoding.UTF8.GetBytes(message).Take(LongestMessage - 1), End]);
            using var patience = new CancellationTokenSource(MillisecondsToAnswer);
            return door.ReadAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult() == 1;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            return false;
        }
    }
}
