/*
 * Puts the reward overlay and the gallery popup into a running program, and tests the printable
 * sheet and the picture size as plain functions. The constructor opens the PaintingPlayground
 * scene first; Make then instantiates a template and hands back the component that a test steers.
 * Tests let time pass with Step, Seconds or Until, then look at the scene, the album folder under
 * test.Folder or the encoded bytes.
 */
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;

namespace Game.Tests.Colouring;

/// <summary>The overlay, the gallery's popup and the album, from their real templates.</summary>
public sealed class RewardTests : ProgramTests
{
    const string Page = "princess_quellin.Pack1.quellin";

    public RewardTests() => test.Open("PaintingPlayground");

    /// <summary>
    /// Searched afresh at each use, so it follows what the scene holds at that moment; null means
    /// that no mesh renderer was found, which the late picture's test expects.
    /// </summary>
    MeshRenderer? Card => test.App.Scenes.Find<MeshRenderer>();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_a_playset_the_sticker_shows_the_painting_or_its_own_picture_and_goes_by_itself(bool isPainted)
    {
        if (isPainted)
        {
            // The saved composite is 24 pixels wide and the sticker's own picture 512, so the
            // width alone tells later which of the two is shown.
            test.Wait(OrvaneDataService.Instance.SaveLocally(new Texture(24, 24), Page, StickerImageType.UserComposite));
        }
        var overlay = Make<StickerUnlockedMenuController>("PlaysetRewardOverlay");
        int hidden = 0;
        overlay.onAfterHide = () => hidden++;
        overlay.SetMesh(Page, colored: true);
        // The mesh is awaited before ShowMenu, while the overlay may still be inactive, so the
        // search has to include inactive objects.
        test.Until(() => overlay.meshContainer.Object.GetBelow<MeshRenderer>(inactive: true)!.Texture != null);
        overlay.ShowMenu(0);
        test.Seconds(1);
        Assert.Equal(isPainted ? 24 : 512, Card!.Texture!.Width);

        test.Seconds(2);
        overlay.HideMenu(0);
        // Hides are counted, not flagged: after three seconds and an explicit HideMenu the
        // callback must have run exactly once, and the mesh must be gone from its container.
        Assert.Equal((1, false, 0), (hidden, overlay.IsActive, overlay.meshContainer.Object.Children.Count));
    }

    [Fact]
    public void A_picture_that_comes_too_late_leaves_the_popup_empty()
    {
        var popup = Make<GalleryStickerPopup>("GalleryStickerPopup");
        popup.ShowMenu(0);
        // Going back before the texture and the mesh are set makes both of them late, so the
        // second ShowMenu must start again with the loading icon and no picture.
        popup.OnBack();
        popup.SetTexture(new Texture(8, 8), showInFrame: true);
        popup.SetMesh(Page, colored: true);
        test.Step(2);
        popup.ShowMenu(0);
        Assert.Equal((true, false, null), (popup.loadingIcon.IsActive, popup.pictureParent.IsActive, Card));
    }

    [Fact]
    public void The_album_gets_one_picture_for_a_double_tap_however_early_and_keeps_the_earlier_one()
    {
        string album = Path.Combine(test.Folder, "Pictures", "Wrenfield"), earlier = Path.Combine(album, "princess_quellin_Pack1_quellin.png");
        // The album already holds the name made from the page's ID, with dots turned into
        // underscores, so the new picture has to take " (2)".
        AtomicFile.Write(earlier, "earlier");
        var popup = Make<GalleryStickerPopup>("GalleryStickerPopup");
        popup.stickerData = OrvaneDataService.Instance.GetStickerData(Page);
        popup.ShowMenu(0);
        // The first tap comes before there is a texture and the second after it; together they may
        // add just one file to the earlier one, hence the count of two.
        popup.SaveToDevice();
        test.Step(2);
        popup.SetTexture(new Texture(1, 1, [228, 87, 46, 255]), showInFrame: true);
        popup.SaveToDevice();
        test.Step();
        Assert.False(test.App.Scenes.Find<DialogView>()!.CanGoBack);
        test.Until(() => test.App.Scenes.FindAll<Text>().Any(text => text.Value == LocalisedTexts.Scanning.scan_save_to_gallery_success));
        test.App.Files.Finish();

        Assert.Equal((2, "earlier"), (Directory.GetFiles(album).Length, File.ReadAllText(earlier)));
        var picture = Texture.Decode(File.ReadAllBytes(earlier.Replace(".png", " (2).png")));
        // The single source pixel 228, 87, 46 is #E4572E in hex, and it must turn up at the centre
        // of the kept picture, 1436 / 2 by 1080 / 2.
        Assert.Equal((1436, 1080, "#E4572E"), (picture.Width, picture.Height, picture.GetPixel(718, 540).ToString()));
    }

    [Fact]
    public void Who_cannot_read_sees_that_a_picture_was_not_kept()
    {
        // A plain file takes the album folder's path, so the folder can't be made there and saving
        // has to fail.
        AtomicFile.Write(Path.Combine(test.Folder, "Pictures", "Wrenfield"), "in the way of the album");
        var popup = Make<GalleryStickerPopup>("GalleryStickerPopup");
        popup.ShowMenu(0);
        popup.SetTexture(new Texture(1, 1), showInFrame: true);
        popup.SaveToDevice();
        test.Until(() => test.App.Scenes.FindAll<Text>().Any(text => text.Value == LocalisedTexts.Scanning.scan_save_to_gallery_failure));
        Assert.Equal(test.App.Assets.Load<Texture>("Pictures/Dialogs/torn-page"), test.App.Scenes.Find<DialogPicture>()!.Object.Get<Image>()!.Texture);
    }

    [Fact]
    public void A_page_to_print_is_a_whole_pdf_with_its_top_at_the_top()
    {
        byte[] file = PrintableSheet.Encode(new Texture(1, 2, [1, 2, 3, 255, 4, 5, 6, 255]));
        // Latin1 turns each byte into one character, so the byte offsets written in the PDF can be
        // used as indexes into this string.
        string text = Encoding.Latin1.GetString(file);
        int table = int.Parse(Regex.Match(text, @"startxref\n(\d+)").Groups[1].Value);
        // Only entries in use end in "n", so the free entry of the table is passed over; each
        // offset left must point at the seven characters of its "1 0 obj" heading.
        int[] places = [.. Regex.Matches(text[table..], @"(\d{10}) 00000 n ").Select(place => int.Parse(place.Groups[1].Value))];
        Assert.Equal(["1 0 obj", "2 0 obj", "3 0 obj", "4 0 obj", "5 0 obj"], places.Select(place => text.Substring(place, 7)));

        // The matrix sends a height y to 842 - 842 * y, so the first stored row, which PDF puts at
        // y = 1, lands at 0, the foot of the sheet.
        Assert.Contains("595 0 0 -842 0 842 cm", text);        // turned over, as the bottom row comes first
        // "\nstream\n" is eight characters long, so adding 8 gives the first compressed byte; the
        // last such mark in the file is taken as the picture's.
        using var picture = new ZLibStream(new MemoryStream(file, text.LastIndexOf("\nstream\n") + 8, file.Length - text.LastIndexOf("\nstream\n") - 8), CompressionMode.Decompress);
        // Two pixels of three bytes each: the alpha values of 255 are not expected in the sheet.
        byte[] colours = new byte[6];
        picture.ReadExactly(colours);
        Assert.Equal([1, 2, 3, 4, 5, 6], colours);
    }

    /// <summary>
    /// The first two rows keep the window's height and hold the width to about 1.33 times it (1436
    /// / 1080, 2042 / 1536); the square window of 1024 is raised to 1080 on both sides.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 1436, 1080)]
    [InlineData(2048, 1536, 2042, 1536)]
    [InlineData(1024, 1024, 1080, 1080)]
    public void A_kept_picture_is_never_much_wider_than_high(int windowWidth, int windowHeight, int width, int height) =>
        Assert.Equal((width, height), ColouringSaveController.PictureSizeFor(new Vector2(windowWidth, windowHeight)));

    T Make<T>(string template) where T : class => test.App.Assets.Load<Template>("Templates/Reward/" + template)!.Instantiate().Get<T>()!;
}
