/*
 * Offers facts as static properties, grouped into nested classes by topic. DebugAttributeMapping
 * names these classes in its constructor and reads their marked members by reflection, so a new
 * group must be added there as well. The getters work out their values when they are read; nothing
 * is cached here.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>Facts about the program and the machine.</summary>
public sealed class AppDetailsMemberProvider : StaticClassMemberProviderBase<AppInfoAttribute>
{
    public override string Title => "App Info";

    /// <summary>
    /// A shift by 20 divides by 1,048,576 and drops the rest: 5,000,000 bytes become "4 MB".
    /// </summary>
    static string Megabytes(long bytes) => $"{bytes >> 20} MB";

    public static class AppOverview
    {
        [AppInfo] public static string AppIdentifier => App.Current.Product.Identifier;
        [AppInfo] public static string Version => App.Current.Product.Version;
        [AppInfo] public static string EngineVersion => typeof(App).Assembly.GetName().Version?.ToString() ?? "";
    }

    public static class Timing
    {
        /// <summary>All logic counts on it, so it can't be changed.</summary>
        [AppInfo, UpdateEverySecond] public static int TargetFrameRate => Clock.StepsPerSecond;
        /// <summary>
        /// Has a setter, unlike its neighbours. Values are held between 0 and 1, so 2 becomes 1 and
        /// -1 becomes 0.
        /// </summary>
        [AppInfo, UpdateEverySecond] public static float TimeScale { get => App.Current.Clock.Pace; set => App.Current.Clock.Pace = Math.Clamp(value, 0, 1); }
    }

    public static class Memory
    {
        /// <summary>
        /// False means that no collection is forced just to read the number. The second figure is
        /// the memory the collector may use, not what the program has taken.
        /// </summary>
        [AppInfo, UpdateEverySecond]
        public static string ManagedHeap =>
            $"{Megabytes(GC.GetTotalMemory(false))} used of {Megabytes(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes)}";
        [AppInfo, UpdateEverySecond] public static string Gpu => TotalAllocated;
        [AppInfo, UpdateEverySecond] public static string TotalAllocated => Megabytes(Environment.WorkingSet);

        [AppInfo, UpdateEverySecond]
        public static string TotalReserved
        {
            get
            {
                // The process object holds a system handle, and this is read again and again, so
                // it is released each time.
                using var process = Process.GetCurrentProcess();
                return Megabytes(process.PrivateMemorySize64);
            }
        }
    }

    public static class DeviceDetails
    {
        [AppInfo] public static string OS => RuntimeInformation.OSDescription;
        [AppInfo] public static string DeviceModel => Device.Model;
        [AppInfo, UpdateEverySecond] public static string InternetReachability => Network.Reachability.ToString();
        /// <summary>
        /// An empty list gives an empty text.
        /// </summary>
        [AppInfo] public static string SystemLanguage => App.Current.SystemLanguages.FirstOrDefault("");
        [AppInfo] public static string CPU => Device.Processor;
    }

    public static class GraphicsDetails
    {
        [AppInfo] public static string Screen => $"{App.Current.Screen.Width} x {App.Current.Screen.Height} @ {Clock.StepsPerSecond}Hz";
        /// <summary>
        /// The graphics device is asked only when there is a window; without one the text stays
        /// empty.
        /// </summary>
        [AppInfo] public static string GraphicsApi => App.Current.HasWindow ? $"OpenGL {App.Current.Gpu.Api}" : "";
        [AppInfo] public static string GPU => App.Current.HasWindow ? App.Current.Gpu.Name : "";
        [AppInfo] public static string SupportsInstancing => $"{App.Current.HasWindow}";
    }
}
