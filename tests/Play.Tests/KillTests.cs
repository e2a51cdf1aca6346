using System.Diagnostics;
using System.Xml.Linq;
using Orvane;
using Orvane.Data;
using Tests;

namespace Play.Tests;

/// <summary>A process of its own saves pictures, outfits and a playset without pause, and is killed at any moment.</summary>
public class KillTests
{
    const string Page = "kelvaru.Pack1.zebra", Playset = "kelvaru.Pack1.Playsets.kavuro", Done = "done ";

    [Fact]
    public void Whenever_the_program_is_killed_every_finished_work_is_whole() => Parallel.For(0, 8, seed =>
    {
        using var play = new Play();
        var random = new Random(seed);
        for (int kills = 0; kills < 25; kills++)
        {
            int finished = KillWhileSaving(play.Data, TimeSpan.FromMilliseconds(random.NextDouble() * 30));
            Assert.InRange(Count("Data/DressupManifest.xml", "DressupData"), finished, finished + 1);
            Assert.InRange(Count($"PlaysetSaves/{Playset}.xml", "SaveUnit"), finished, finished + 1);
            Assert.Equal(256, Texture.Decode(File.ReadAllBytes(Path.Combine(play.Data, $"Data/UserStickers/{Page}_UserColor.jpg"))).Width);
            Assert.Empty(Directory.GetFiles(play.Data, "*.damaged*", SearchOption.AllDirectories));
        }

        int Count(string file, string element) => XElement.Load(Path.Combine(play.Data, file)).Descendants(element).Count();
    });

    /// <returns>How many works the process had finished.</returns>
    static int KillWhileSaving(string folder, TimeSpan afterTheFirst)
    {
        using var saver = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, folder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        int finished = 0;
        while (saver.StandardOutput.ReadLine() is { } line)
        {
            if (!line.StartsWith(Done))
            {
                continue;
            }
            if (finished == 0)
            {
                Thread.Sleep(afterTheFirst);
                saver.Kill();
            }
            finished = int.Parse(line[Done.Length..]);
        }
        Assert.True(finished > 0, saver.StandardError.ReadToEnd());
        return finished;
    }

    /// <summary>The process that is killed. It goes on with what the one before has left.</summary>
    static void Main(string[] arguments)
    {
        var app = new TestApp(_ => GameTypes.Register(new TypeRegistry()), arguments[0], TestApp.BuiltIn);
        var (data, playsets, picture) = (OrvaneDataService.Instance, PlaysetSaveManager.Instance, new Texture(256, 256));
        Random.Shared.NextBytes(picture.Pixels);
        for (int work = playsets.StartPlayset(Playset).Length + 1; ; work++)
        {
            _ = data.SaveLocally(picture, Page, StickerImageType.UserColor);
            data.UnlockDressupSticker(Page, work, null, 0, null, 0, null, 0, null, 0);
            playsets.AddStickerToCurrent(Page, isProp: true);
            app.App.Settings.Set("works", work);
            app.App.Settings.Save();
            app.Wait(playsets.SaveCurrentPlayset());
            Console.WriteLine(Done + work);
        }
    }
}
