/*
 * Gives each stored setting one name in code, so that whoever writes a value and whoever reads it
 * meet at the same text. The attributes are only notes: they convert and check nothing, so the
 * code on both sides must keep to one type itself. A changed text no longer finds what was stored
 * under the old one. As constants, the values are copied into the code that uses them, so other
 * assemblies must be rebuilt after a change. The two bool constants at the top are switches fixed
 * at build time, not keys, and two of the texts are only beginnings from which callers build keys.
 */
namespace Orvane;

/// <summary>
/// Every key of the settings that outlive the program. The attribute says what a key is meant to hold; flags are stored as 0 and 1.
/// Some names have slips: the keys are on the disks of those who play, so they stay.
/// </summary>
public static class SettingsStoreKeys
{
    /// <summary>Colouring pages opens further ones.</summary>
    public const bool IsProgressionEnabled = true;

    /// <summary>Packs that don't ship with the program are downloaded.</summary>
    public const bool RemoteBuild = true;

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string RequestedNotificationsAuthorization = "Orvane.Settings.RequestedNotificationsAuthorization";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string AudioEnabledPrefString = "Orvane.Settings.AudioEnabled";

    /// <summary>Decibels.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Single)]
    public const string AudioMasterVolume = "Orvane.Settings.AudioMasterVolume";

    /// <summary>Decibels.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Single)]
    public const string AudioMusicVolume = "Orvane.Settings.AudioMusicVolume";

    /// <summary>Decibels.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Single)]
    public const string AudioSFXVolume = "Orvane.Settings.AudioSFXVolume";

    /// <summary>
    /// ReadOnly speaks to people who edit settings by hand; it doesn't keep code from writing the
    /// key. The text has neither the "Orvane." nor the "wrenfield." beginning of the others, so a
    /// search by prefix misses it.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.String, ReadOnly = true)]
    public const string CurrentLocale = "LocalePrefKey";

    /// <summary>
    /// Marked Int32, while AudioEnabledPrefString is marked Boolean. The mark changes nothing about
    /// how the value is stored.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string WifiDownloadsEnabled = "Orvane.Network.WifiDownloadsEnabled";

    /// <summary>
    /// Keys have two roots, "Orvane." and lower-case "wrenfield.", so code that gathers them by
    /// prefix needs both.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string UserReviewedAppPrefString = "wrenfield.in_app_review.user_reviewed_app";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string InAppReviewShownAtLeastOncePrefString = "wrenfield.in_app_review.shown_at_least_once";

    /// <summary>Kept as a float.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string SecondsInAppPrefString = "wrenfield.metrics.seconds_in_app";

    /// <summary>Kept as a float.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string SecondsInAppSinceLastRateRequestPrefString = "wrenfield.metrics.seconds_in_app_since_last_rate_request";

    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string SessionCountPrefString = "wrenfield.metrics.session_count";

    /// <summary>Kept as a text: the version that ran last.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string AppVersion = "Orvane.version";

    /// <summary>
    /// The mark says that this is text but not in which form, so compare the code that writes it
    /// with the code that reads it before changing either.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string KillSwitchNotificationTime = "wrenfield.killswitch.notification_time";

    /// <summary>A 64-bit date value as text.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string KillSwitchDownloadTime = "wrenfield.killswitch.download_time";

    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string ColoringPagesSinceUnlockKey = "Orvane.Progression.ColoringPagesSinceUnlock";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string NewPlaysetUnlocked = "Orvane.Progression.NewPlaysetUnlocked";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string NewColouringUnlocked = "Orvane.Progression.NewColouringUnlocked";

    /// <summary>
    /// Stored apart from the flag NewColouringUnlocked, so setting or clearing one leaves the other
    /// as it was.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string NewColouringUnlockedId = "Orvane.Progression.NewColouringUnlockedId";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string NewStickerUnlocked = "Orvane.Progression.NewStickerUnlocked";

    /// <summary>
    /// The constant spells "Color" and the stored text "colour", so a search for one spelling
    /// doesn't find the other.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string ColorInLinesShownAtLeastOncePrefString = "wrenfield.colour_in_lines.shown_at_least_once";

    /// <summary>The playset that the play menu comes back to.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string LastPlayset = "Orvane.Playset.LastPlayed";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string PlaysetGlimmerholtGatesOpened = "Orvane.Playset.Glimmerholt.GatesOpened";

    /// <summary>JSON of the garden.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string PlaysetGlimmerholtVegetablePatch = "Orvane.Playset.Glimmerholt.VegPatch";

    /// <summary>
    /// Built from the key above, it comes to "Orvane.Playset.Glimmerholt.VegPatch_Halloween". A
    /// change to the base text would move this patch and the winter one as well, and leave all
    /// three stored gardens behind.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string PlaysetGlimmerholtHalloweenPatch = PlaysetGlimmerholtVegetablePatch + "_Halloween";

    /// <summary>
    /// Comes to "Orvane.Playset.Glimmerholt.VegPatch_winter_wonderland". The suffix is lower case,
    /// unlike "_Halloween", so it can't be derived by one rule for both.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.String)]
    public const string PlaysetGlimmerholtWinterPatch = PlaysetGlimmerholtVegetablePatch + "_winter_wonderland";

    /// <summary>Day of the year.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string PlaysetGlimmerholtLastDayPlayed = "Orvane.Playset.Glimmerholt.LastDayPlayed";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string ArePellimorDownloadsOptedIn = "Orvane.Pellimor.AreDownloadsOptedIn";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string CommercialCrossPromoDisplay = "Orvane.Commercial.CrossPromoDisplay";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string CommercialAnnouncementDisplay = "Orvane.Commercial.AnnouncementDisplay";

    /// <summary>A key for each recipe begins with this, then "." and each ingredient in order.</summary>
    public const string PlaysetGlimmerholtRecipeCooked = "Orvane.Playset.Glimmerholt.RecipeCooked";

    /// <summary>A key for each sheet begins with this, then ".page" and its number.</summary>
    public const string PlaysetGlimmerholtMusicSheet = "Orvane.Playset.Glimmerholt.MusicSheet";

    /// <summary>
    /// "LasPage" is one of the slips that must stay. The text begins like the keys of the sheets
    /// but can't equal one, since those go on with ".page". Without an attribute, nothing here
    /// tells the type of the value.
    /// </summary>
    public const string PlaysetGlimmerholtMusicSheetLastPage = "Orvane.Playset.Glimmerholt.MusicSheetLasPage";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string PellimorTobbitComingSeen = "Orvane.Pellimor.PellimorTobbitComingSeen";

    /// <summary>
    /// Has no attribute, unlike the keys before and after it, so don't take it for a flag without
    /// looking at its use.
    /// </summary>
    public const string PellimorTobbitLeavingSoon = "Orvane.Pellimor.PellimorTobbitLeavingSoon";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string PellimorTobbitGoneSeen = "Orvane.Pellimor.PellimorTobbitGoneSeen";

    /// <summary>The step; above 12 the tutorial is finished.</summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string TutotialState = "wrenfield.tutorial.state";

    /// <summary>
    /// A separate entry from TutotialState, whose limit of 12 is not stated for this one.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string StickerBookTutorialState = "Orvane.StickerBook.Tutorial.State";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string StickerBookGalleryTip = "Orvane.StickerBook.Gallery.Tip";

    /// <summary>
    /// A whole key, and also the beginning of the next one, which adds ".Saved". Removing or
    /// listing keys by this prefix would catch both.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Boolean, ReadOnly = true)]
    public const string StickerBookFirstTime = "Orvane.StickerBook.FirstTime";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string StickerBookFirstTimeSave = "Orvane.StickerBook.FirstTime.Saved";

    /// <summary>
    /// The stored text says "FavouritesSave" where the constant says only "Save"; the textures have
    /// a flag of their own below.
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string StickerBookSaveUpdatedFromXmlToAssetAndJson = "Orvane.StickerBook.FavouritesSaveUpdatedFromXmlToAssetAndJson";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean)]
    public const string StickerBookTexturesSaveUpdatedFromTextToJson = "Orvane.StickerBook.TexturesSaveUpdatedFromTextToJson";

    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string StickerBookCurrentFTUEStep = "Orvane.StickerBook.StickerBookCurrentFTUEStep";

    /// <summary>
    /// Marked Int32, although the name sounds like a flag, and stored under "Orvane.StickerBook."
    /// rather than "Orvane.Painting.".
    /// </summary>
    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string ColoringFtueCompleteKey = "Orvane.StickerBook.ColoringFtueCompleteKey";

    [SettingsStoreKey(SettingsStoreKeyType.Boolean, ReadOnly = true)]
    public const string PortraitModePopupDisplayed = "Orvane.Painting.PortraitModePopupDisplayed";

    [SettingsStoreKey(SettingsStoreKeyType.Int32)]
    public const string PaintingCurrentFTUEStep = "Orvane.Painting.PaintingCurrentFTUEStep";
}
