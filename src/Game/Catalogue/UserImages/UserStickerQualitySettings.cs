namespace Orvane.Data;

/// <summary>How large the child's pictures are kept, by the memory of the machine.</summary>
public static class UserStickerQualitySettings
{
    const long highQualityCutOff = 1400, mediumQualityCuttOff = 900;

    public enum Quality { Low, Medium, High }

    public static int TextureWidth => CalculateQualitySetting() == Quality.High ? 1024 : 512;
    public static int TextureHeight => CalculateQualitySetting() == Quality.Low ? 512 : 1024;
    public static bool UseMipMaps => CalculateQualitySetting() == Quality.High;

    public static Quality CalculateQualitySetting() => QualityFor(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <param name="megabytes">The machine's memory.</param>
    public static Quality QualityFor(long megabytes) =>
        megabytes > highQualityCutOff ? Quality.High : megabytes > mediumQualityCuttOff ? Quality.Medium : Quality.Low;
}
