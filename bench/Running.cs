using System.Collections.Concurrent;
using System.Diagnostics;

namespace Bench;

/// <summary>A program that is being measured: what it says, and what it has cost so far.</summary>
sealed class Running : IDisposable
{
    const double Megabyte = 1 << 20;

    readonly Process process;
    readonly BlockingCollection<string> said = [];

    public Running(Process process)
    {
        this.process = process;
        process.OutputDataReceived += (_, line) => (line.Data == null ? said.CompleteAdding : (Action)(() => said.Add(line.Data)))();
        process.ErrorDataReceived += (_, line) => Complain(line.Data);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    /// <summary>Of all its threads, since its start.</summary>
    public double ProcessorSeconds => Now.TotalProcessorTime.TotalSeconds;
    public double Megabytes => Now.WorkingSet64 / Megabyte;
    public double MostMegabytes => Now.PeakWorkingSet64 / Megabyte;

    /// <summary>Without the code of the runtime, the driver and other libraries, which lies in files and which all programs share.</summary>
    public double OwnMegabytes => double.Parse(File.ReadLines($"/proc/{process.Id}/status").First(line => line.StartsWith("RssAnon:"))[8..^2]) / 1024;

    Process Now
    {
        get
        {
            process.Refresh();
            return process;
        }
    }

    public void WaitUntilItSays(string words)
    {
        if (!said.GetConsumingEnumerable().Any(line => line.Contains(words)))
        {
            throw new InvalidOperationException($"the program ended before it said '{words}'");
        }
    }

    /// <summary>Closes it as the system would at a shutdown.</summary>
    public void End()
    {
        if (!process.HasExited)
        {
            Process.Start("kill", [process.Id.ToString()]).WaitForExit();
        }
        if (!process.WaitForExit(TimeSpan.FromSeconds(3)))
        {
            process.Kill();
        }
    }

    public void Dispose()
    {
        End();
        process.Dispose();
    }

    /// <summary>A figure of a play that went wrong is worth nothing.</summary>
    static void Complain(string? line)
    {
        if (line != null && (line.StartsWith("Error") || line.Contains("Exception")))
        {
            Console.Error.WriteLine(line);
        }
    }
}
