using System.Runtime.InteropServices;

namespace Wrenfield.Core;

/// <summary>What the machine says about itself, as far as it says anything.</summary>
public static class Device
{
    public static string Model => FirstLineOf("/sys/class/dmi/id/product_name", "") ?? $"{RuntimeInformation.OSArchitecture} computer";

    public static string Processor => FirstLineOf("/proc/cpuinfo", "model name") is { } line ? line[(line.IndexOf(':') + 1)..].Trim()
        : Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? $"{RuntimeInformation.ProcessArchitecture}";

    /// <param name="start">How the line begins that is wanted.</param>
    static string? FirstLineOf(string file, string start)
    {
        try
        {
            return File.Exists(file) ? File.ReadLines(file).FirstOrDefault(line => line.StartsWith(start) && line.Trim() != "")?.Trim() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
