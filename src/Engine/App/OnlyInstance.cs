using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>The one program that works on a data folder. Two would erase each other's work, and a child clicks an icon twice.</summary>
public sealed class OnlyInstance : IDisposable
{
    /// <summary>The other one may only just have been started, or be about to end.</summary>
    const int MostTries = 40, MillisecondsToCall = 250;

    /// <summary>The system lets go of it when the program ends, however that happens.</summary>
    readonly FileStream? claim;
    readonly string name;
    readonly CancellationTokenSource end = new();

    OnlyInstance(string name, FileStream? claim) => (this.name, this.claim) = (name, claim);

    /// <returns>null when another program works there already. Its window then comes to the front.</returns>
    public static OnlyInstance? Claim(string dataFolder)
    {
        string name = "data-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(dataFolder))), 0, 8);
        for (int tries = 0; tries < MostTries; tries++)
        {
            try
            {
                // not in the folder itself: what lies there may be copied, locked and restored by others
                return new OnlyInstance(name, new FileStream(Path.Combine(Path.GetTempPath(), name + ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose));
            }
            catch (UnauthorizedAccessException error)
            {
                Log.Warning($"OnlyInstance::Claim - can't tell whether another one runs: {error.Message}");
                return new OnlyInstance(name, null);
            }
            catch (IOException)
            {
                if (Call(name))
                {
                    return null;
                }
            }
        }
        Log.Error("OnlyInstance::Claim - the program runs already, but doesn't answer");
        return null;
    }

    /// <summary>Waits for the calls of later starts.</summary>
    /// <param name="called">Runs on the main thread.</param>
    public async void Listen(Action called)
    {
        try
        {
            while (true)
            {
                using var door = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await door.WaitForConnectionAsync(end.Token);
                Log.Info("OnlyInstance::Listen - started again, so this one comes to the front");
                called();
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException)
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

    static bool Call(string name)
    {
        try
        {
            using var door = new NamedPipeClientStream(".", name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            door.Connect(MillisecondsToCall);
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
