namespace Wrenfield.Logs;

/// <summary>Sends support the log of this run, if a parent asks for help.</summary>
public interface IFileSystemService
{
    string Uuid { get; }
    bool IsEnabled { get; set; }
    bool IsSandbox { get; set; }
    string baseUri { get; set; }

    /// <summary>Begins when somebody subscribes: true when it has arrived, or an error that says why not.</summary>
    IObservable<bool> UploadBugReport();
}
