/*
 * Compares the stored time of the last check with the clock and, once the period is over, requests
 * the minimum version and logs it beside the running one. CheckMinimumVersion stores the new time
 * before AskForMinimumVersion starts, so a failed or declined request also waits for the next
 * period.
 */
using System.Globalization;

namespace Orvane;

/// <summary>Once an hour the log says which versions of the program its maker still looks after.</summary>
public sealed partial class AssetManager
{
    /// <summary>Testers don't want to wait for an hour.</summary>
    static TimeSpan CheckPeriod => TimeSpan.FromMinutes(Utility.DeploymentTarget.Equals("staging", StringComparison.OrdinalIgnoreCase) ? 3 : 60);

    void CheckMinimumVersion()
    {
        // Duration drops the sign: a stored time two hours in the future, after the clock was set
        // back, is due just like one two hours ago.
        if (!Utility.IsBuiltInFolderLoad && (App.Clock.UtcNow - LastCheck.ToUniversalTime()).Duration() >= CheckPeriod)
        {
            App.Settings.Set(SettingsStoreKeys.KillSwitchDownloadTime,
                App.Clock.UtcNow.ToLocalTime().ToBinary().ToString(CultureInfo.InvariantCulture));
            StartRoutine(AskForMinimumVersion());
        }
    }

    /// <summary>Long ago, when it was never or can't be read.</summary>
    DateTime LastCheck
    {
        get
        {
            try
            {
                return long.TryParse(App.Settings.GetText(SettingsStoreKeys.KillSwitchDownloadTime), CultureInfo.InvariantCulture, out long time)
                    ? DateTime.FromBinary(time) : default;
            }
            catch (ArgumentException)
            {
                // FromBinary throws this for a number whose ticks lie outside the range of
                // DateTime. The default is the year 1, which makes the check due.
                return default;
            }
        }
    }

    IEnumerator AskForMinimumVersion()
    {
        if (!AreDownloadsOptedIn)
        {
            yield break;
        }
        using var request = WebRequest.Get(Utility.GetKillSwitchServerURL());
        yield return request;
        if (request.Error != null)
        {
            Log.Error("MinVersion Request Failed! " + request.Error);
            yield break;
        }
        try
        {
            Log.Info($"MinVersion [{MinVersion.Parse(request.Bytes)}]  - Existing Version [{App.Product.Version}]");
        }
        catch (Exception error) when (error is System.Xml.XmlException or InvalidDataException or FormatException or OverflowException)
        {
            Log.Error("MinVersion Request Failed! " + error.Message);
        }
    }
}
