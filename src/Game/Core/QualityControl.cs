using System.Runtime.InteropServices;

namespace Wrenfield.Core;

/// <summary>
/// Finds out how finely this machine can draw a stage: one level down when it is clearly slow, one up when it is fast,
/// until nothing has changed for long enough. Then the level stays; but one that a busy spell of the machine has lowered is tried higher again,
/// a little later each time.
/// </summary>
public sealed class QualityControl : Component
{
    public enum QualityLevels { Low, Medium, High }

    const string LevelKey = "QualityLevel", LockKey = "LockQuality";
    const float timeBetweenGarbageCollections = 30;

    /// <summary>A computer that slept has drawn nothing slowly.</summary>
    const float LongestFrame = 1;
    const int highTargetFPS = 45, lowTargetFPS = 25, switchThreshold = 60, lockInFrameTarget = 600;

    /// <summary>Seconds until the periodic collector has its turn, if it runs.</summary>
    static float timeToNextGarbage = timeBetweenGarbageCollections;

    float deltaTime;
    int frameScore, stableFrames, fastFrames, patience = lockInFrameTarget;
    bool lockQuality, staysForGood;

    [ShowInDebugWindow, ShowAsString, UpdateEverySecond]
    public static QualityLevels QualityLevel { get; private set; } = QualityLevels.High;

    public static bool CanShowParticles => QualityLevel > QualityLevels.Low;

    /// <summary>The periodic collector comes soon.</summary>
    public static void ForceGarbageCollection(string message)
    {
        Log.Detail("[GarbageCollector Info] ForceGarbageCollection " + message);
        timeToNextGarbage = MathF.Min(timeToNextGarbage, 3);
    }

    /// <summary>The periodic collector comes at its next look.</summary>
    public static void ForceGarbageCollectionImmediate(string message)
    {
        Log.Detail("[GarbageCollector Info] ForceGarbageCollectionImmediate " + message);
        timeToNextGarbage = 0;
    }

    public static QualityControl Create()
    {
        var holder = new SceneObject("QualityControl");
        holder.KeepAcrossScenes();
        return holder.Add<QualityControl>();
    }

    protected override void OnCreate()
    {
        Log.Detail($"Quality Control Device information: OS {RuntimeInformation.OSDescription} Device Model {Device.Model}");     // its name often is the family's
        lockQuality = App.Settings.GetInt(LockKey) > 0;
        staysForGood = App.Settings.GetInt(LockKey) > 1;        // for tests, and for families that know better
        var level = App.Settings.Has(LevelKey) ? (QualityLevels)App.Settings.GetInt(LevelKey) : Guess(RuntimeInformation.OSDescription, Device.Model);
        SetQuality(Enum.IsDefined(level) ? level : QualityLevels.High);
    }

    /// <summary>
    /// For the first start, when nothing has been measured: by the machines
    /// that the build's configuration names, else by the age of the system.
    /// </summary>
    public static QualityLevels Guess(string system, string model)
    {
        return IsNamed("Quality.LowModels") ? QualityLevels.Low
            : IsNamed("Quality.HighModels") ? QualityLevels.High
            : ApiLevel() switch { <= 20 => QualityLevels.Low, <= 22 => QualityLevels.Medium, _ => QualityLevels.High };

        bool IsNamed(string key) => ConfigurationService.Instance.TryGetValue(key, out string? names)
            && names.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Any(name => model.Contains(name, StringComparison.OrdinalIgnoreCase));

        // few systems count themselves like this; the others are new enough
        int ApiLevel() => system.Split("API-") is [_, var rest, ..] && int.TryParse(rest.Split(' ')[0], out int level) ? level : int.MaxValue;
    }

    [ShowInDebugWindow]
    public void SetLowQuality() => SetQuality(QualityLevels.Low);

    [ShowInDebugWindow]
    public void SetMediumQuality() => SetQuality(QualityLevels.Medium);

    [ShowInDebugWindow]
    public void SetHighQuality() => SetQuality(QualityLevels.High);

    /// <summary>For systems that tell when memory runs short.</summary>
    public void DidReceiveMemoryWarning(string message)
    {
        Log.Detail(message);
        timeToNextGarbage = 0;
        CleanUpMemory();
    }

    /// <summary>For programs that stay in one scene for long. Ours tidy up whenever the scene changes.</summary>
    public IEnumerator CollectPeriodically()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            timeToNextGarbage--;
            if (timeToNextGarbage <= 0)
            {
                double start = App.Clock.RealTime;
                Log.Detail("[GarbageCollector Info] Collecting garbage...");
                Log.Detail($"[GarbageCollector Info] Unloading Unused Assets at time: {start}");
                CleanUpMemory();
                Log.Detail($"[GarbageCollector Info] Completed Unloading assets, took: {App.Clock.RealTime - start}");
                timeToNextGarbage = timeBetweenGarbageCollections;
            }
        }
    }

    /// <summary>Only stages count. Flat screens are quick everywhere, and would lock the level before the first stage is seen.</summary>
    protected override void OnTick()
    {
        if (!staysForGood && Camera.Main is { Orthographic: false, Target: null })
        {
            deltaTime += (MathF.Min(App.Clock.FrameSeconds, LongestFrame) - deltaTime) * 0.1f;
            if (lockQuality)
            {
                Recover(1 / deltaTime);
            }
            else
            {
                Adapt(1 / deltaTime);
            }
        }
    }

    /// <summary>Gives back what no scene uses any more.</summary>
    public static void CleanUpMemory()
    {
        Log.Detail($" Memory cleanup starting - GC Total memory {Megabytes} MB");
        App.Current.Assets.ReleaseUnused();
        Log.Detail($" Memory cleanup done - GC Total memory {Megabytes} MB");
    }

    static float Megabytes => GC.GetTotalMemory(false) / (float)(1 << 20);

    void Recover(float fps)
    {
        fastFrames = fps >= highTargetFPS && QualityLevel < QualityLevels.High ? fastFrames + 1 : 0;
        if (fastFrames > patience)
        {
            (lockQuality, fastFrames, stableFrames, patience) = (false, 0, 0, patience * 2);
            SetQuality(QualityLevel + 1);
        }
    }

    void Adapt(float fps)
    {
        frameScore += fps >= highTargetFPS && QualityLevel < QualityLevels.High ? 1
            : fps <= lowTargetFPS && QualityLevel > QualityLevels.Low ? -1
            : -Math.Sign(frameScore);
        stableFrames = frameScore == 0 ? stableFrames + 1 : 0;
        if (stableFrames >= lockInFrameTarget)
        {
            lockQuality = true;
            App.Settings.Set(LockKey, 1);
        }
        else if (Math.Abs(frameScore) >= switchThreshold)
        {
            SetQuality(QualityLevel + Math.Sign(frameScore));
        }
    }

    void SetQuality(QualityLevels level)
    {
        Log.Detail($"Quality Level set to {level}");
        frameScore = 0;
        QualityLevel = level;
        App.Settings.Set(LevelKey, (int)level);
        App.Screen.Detail = level switch { QualityLevels.Low => 0.5f, QualityLevels.Medium => 0.75f, _ => 1 };
        Log.Detail($"The default renderer is the built-in renderer{(App.HasWindow ? $": {App.Gpu.Name}, {App.Gpu.Api}" : "")}");
        Log.Detail("No override renderer exists for the current quality level");
        Log.Detail("The active renderer is the built-in renderer");
    }
}
