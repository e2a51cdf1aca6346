/*
 * Fills one side of the cloud conflict dialog from a recorded version, and owns the texture it
 * reads for the preview until the next one replaces it or the view is torn down.
 */
using System.Globalization;

namespace Orvane.UI;

/// <summary>One version of a picture: how it looks, when it was changed and where it is kept.</summary>
public sealed class CloudValueView : Component
{
    public const string DateFormat = "MMM dd, yyyy hh:mm tt";

    public Text? dateText;
    public Texture? localIcon, cloudIcon;
    public Image? icon, preview;

    Texture? loadedPreview;

    public void SetValue(RecordedValue<Uri>? version)
    {
        if (version == null)
        {
            return;
        }
        // ToLocalTime leaves a time marked as local unchanged, so the value is marked as UTC
        // first.
        dateText?.Value = DateTime.SpecifyKind(version.LastModificationDateUTC, DateTimeKind.Utc)
            .ToLocalTime().ToString(DateFormat, CultureInfo.CurrentCulture);
        icon?.Texture = version.IsInTheCloud ? cloudIcon : localIcon;
        // Without an address or a readable picture the preview keeps what it had.
        if (version.Value is { } address && UserImageFile.Read(address.LocalPath) is { } picture)
        {
            loadedPreview?.Dispose();
            loadedPreview = picture;
            preview?.Texture = picture;
        }
    }

    protected override void OnTeardown() => loadedPreview?.Dispose();
}
