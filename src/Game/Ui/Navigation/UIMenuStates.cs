namespace Orvane.UI;

/// <summary>The places that a scene can show. Scenes tell each other where to go on by them.</summary>
public static class UIMenuStates
{
    /// <summary>15 to 19 are free.</summary>
    public enum MenuState
    {
        Invalid = -1,

        /// <summary>Colouring: the tools.</summary>
        ColorMenu = 0,

        /// <summary>Colouring: the reward for a finished page.</summary>
        ColorStickerMenu = 1,
        PlaysetMenu = 2,

        /// <summary>Playset: the stickers are out.</summary>
        PlaysetStickerSelectMenu = 3,
        IntroPlayScreen = 4,

        /// <summary>Home: where colouring begins.</summary>
        MainMenu = 5,
        MainPlaysetSelectMenu = 6,
        MainColoringPageSelectMenu = 7,
        MainDressUpSelectMenu = 8,
        MainDressUpClothesSelectMenu = 9,

        /// <summary>Shows the same as <see cref="MainDressUpSelectMenu"/>, and so does the next one.</summary>
        MainHivernDressUpSelectMenu = 10,
        MainZorboDressUpSelectMenu = 11,
        MainIpCategoriesMenu = 12,
        MainPackCategoriesMenu = 13,
        MainGalleryMenu = 14,
        SettingsMenuScreen = 20,
        TutorialScreen = 21,
        CreditsScreen = 22,

        /// <summary>Colouring: keeping the picture.</summary>
        ShareMenu = 23,

        /// <summary>Between two places, until the controller's next step.</summary>
        Transitioning = 24,
        ScanningMenu = 25,

        /// <summary>Colouring: the reward for a page with a style of its own.</summary>
        ColorStylizedPageMenu = 26,
        FreeContentMenu = 27,
    }

    /// <summary>The side tabs of the home screen.</summary>
    public enum PanelState { Invalid = -1, ColorPanel, DressUpPanel, PlayPanel, Transition }
}
