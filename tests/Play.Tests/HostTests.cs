using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Play.Tests;

/// <summary>Worlds and pages that come from a web server.</summary>
public class HostTests
{
    const string Sticker = "Base_Sticker_Template";

    [Fact]
    public void AWorldIsFetchedWhenItIsWantedAndOpensLaterWithoutTheServer()
    {
        using var play = new Play();
        string tree = Path.Combine(play.Folder, "www"), address;
        Publish(tree);
        using (var server = new WebServer(tree))
        {
            address = server.Address;
            play.Run("SCN_MainMenu", $"""
                0 wait PlayButton
                +2.5 click PlayButton
                +0 wait PlayTab
                +1.5 click PlayTab
                +1.5 wait Badge
                +0 click Theatre_kavuro
                +0 wait Slot
                +0 wait Card_kelvaru.Pack1.zebra
                +4.5 drag Card_kelvaru.Pack1.zebra 600,640 740,680 in 0.5
                +1 click BackButton
                +0 wait Theatre_kavuro
                """, host: address);
        }
        play.Run("SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +0 wait PlayTab
            +1.5 click PlayTab
            +1.5 click Theatre_kavuro
            +0 wait Slot
            +0 wait {Sticker}
            """, host: address, expected: "Error: [Asset Bundle Manager] Failed to download asset bundle version DB!");
        Assert.Equal(["playset_kavuro.tpa"], Directory.GetFiles(Path.Combine(play.Data, "assetbundlefolder"), "*.tpa").Select(Path.GetFileName));
    }

    static void Publish(string tree, [CallerFilePath] string here = "")
    {
        string tool = Path.Combine(Path.GetDirectoryName(here)!, "../../artifacts/bin/ContentTool/release/ContentTool.dll");
        using var publishing = Process.Start("dotnet", [tool, "publish", AppContext.BaseDirectory, tree]);
        publishing.WaitForExit();
        Assert.Equal(0, publishing.ExitCode);
    }
}
