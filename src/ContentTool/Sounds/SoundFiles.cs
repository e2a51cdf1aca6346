/*
 * Turns a recipe file into finished clips, one for each take of each sound. Make reads the shared
 * instruments before the recipes that refer to them, and Render checks the score, records it,
 * encodes it and checks the result.
 */
using System.Text;

namespace ContentTool.Sounds;

/// <summary>"sounds/FOLDER/*.txt" holds recipes; each sound in it becomes the clip "Audio/FOLDER/NAME", its further takes NAME_2 and so on.</summary>
static class SoundFiles
{
    public const string Instruments = "sounds/instruments.txt";

    public static IEnumerable<Product> Make(Source source, string root)
    {
        if (source.Path == Instruments)
        {
            yield break;
        }
        var book = new RecipeBook();
        book.Read(Instruments, Encoding.UTF8.GetString(source.With[Instruments]));
        book.Read(source.Path, source.Text);
        string folder = root + "/" + Path.GetDirectoryName(source.Name)!.Replace('\\', '/');
        foreach (var recipe in book.Recipes)
        {
            for (int take = 1; take <= recipe.Takes; take++)
            {
                string name = take == 1 ? recipe.Name : $"{recipe.Name}_{take}";
                yield return new Product($"{folder}/{name}.ogg", Render(source, recipe, take - 1));
            }
        }
    }

    static byte[] Render(Source source, Recipe recipe, int take)
    {
        try
        {
            // Clashing tones show in the score alone, so they are refused before the costly
            // recording.
            SoundCheck.Check(new Score(recipe, take));
            byte[] file = OggFile.Write(Studio.Record(recipe, take), recipe.Loops);
            // The encoded file is read back, so the check hears what encoding did to the sound.
            SoundCheck.Check(OggFile.Read(file), Studio.LoudnessOf(recipe), recipe.IsMusic, recipe.Loops);
            return file;
        }
        catch (Exception error) when (error.GetBaseException() is FormatException problem)
        {
            // Mistakes in notes surface only when they are played, so they are reported at the
            // line that opens the sound.
            throw source.Error(recipe.Line, $"{recipe.Name}: {problem.Message}");
        }
    }
}
