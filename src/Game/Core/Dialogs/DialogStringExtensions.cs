/*
 * Turns a dialog code into words in two steps: a fixed switch gives the key of its message, and
 * the shared Localisation instance looks that key up. Nothing is kept between calls, so each one
 * asks Localisation again.
 */
using static Orvane.LocalisedTerms.LocalizationKey;

namespace Orvane;

public static class DialogStringExtensions
{
    /// <summary>
    /// A code without an arm of its own gets the unspecified error and doesn't throw. So a new
    /// DialogString value still compiles when it is forgotten here, but shows that message until it
    /// has its arm.
    /// </summary>
    public static string GetLocalisedKey(this DialogString code) => code switch
    {
        DialogString.InfoProcessing => Messages.ms_info_processing,
        DialogString.ErrorDownloading => Messages.ms_error_downloading,
        DialogString.ErrorNoInternetConnection => Messages.ms_error_no_internet_connection,
        DialogString.ErrorNoWifi => Messages.ms_error_no_wifi,
        DialogString.ErrorInsufficientDiskSpace_Download => Messages.ms_error_insufficient_disk_space_download,
        DialogString.ErrorInsufficientDiskSpace_Save => Messages.ms_error_insufficient_disk_space_save,
        DialogString.ErrorConnectionTimeout => Messages.ms_error_connection_timeout,
        DialogString.ErrorGenericDownload => Messages.ms_error_generic_download,
        DialogString.ErrorParentsOnly => Messages.ms_error_parents_only,
        DialogString.WifiWarning => Messages.ms_error_wifi_warning,
        DialogString.AreYouEnjoyingThisApp => Messages.ms_are_you_enjoying_this_app,
        DialogString.RequestUserDownloadPermission => Messages.ms_pellimor_download_confirmation,
        DialogString.WarningAppOutOfDate => Messages.ms_warning_app_out_of_date,
        DialogString.Yes => Messages.ms_yes,
        DialogString.No => Messages.ms_no,
        DialogString.WritePermissionRequired => Messages.ms_write_permission_required,
        DialogString.PleaseEmailSupport => Messages.ms_please_email_support,
        DialogString.SupportEmailAddress => Messages.ms_support_email_address,
        _ => Messages.ms_error_unspecified,
    };

    /// <summary>
    /// A lookup that gives null becomes an empty text, so callers need no null check.
    /// </summary>
    public static string GetLocalisedString(this DialogString code) => Localisation.Instance.GetLocalization(code.GetLocalisedKey()) ?? "";
}
