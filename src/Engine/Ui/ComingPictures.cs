using System.Collections;

namespace Engine;

/// <summary>
/// The pictures of a screen that has just come, on their way to the GPU: some in each frame, as workers have unpacked them. All else goes on
/// meanwhile, and the screen appears whole. Those of a new scene go at once: a curtain hides it, and opens when it was drawn.
/// </summary>
sealed class ComingPictures(App app)
{
    /// <summary>So many of new pictures reach the GPU in a third of a frame, or in one while the machine is busy with other things.</summary>
    const int PixelsInFrame = 3 << 17;

    /// <summary>A new screen waits no longer than this for the workers, and a new scene not at all.</summary>
    const int MostFramesLate = 8, FramesBehindCurtain = 4;

    readonly List<Graphic> coming = [];
    int scene, framesOfScene, framesLate;

    /// <summary>It is still behind its curtain: whatever takes time is done at once. Only in its first step nothing waits for the workers, for much still changes.</summary>
    public bool IsSceneNew => app.Scenes.HasBegun && (framesOfScene < FramesBehindCurtain || scene != app.Scenes.Replacements);

    /// <summary>It shows a picture that the GPU doesn't have yet.</summary>
    public void Expect(Graphic graphic)
    {
        if (app.Display != null)
        {
            foreach (var picture in graphic.Pictures)
            {
                picture.UnpackAhead();
            }
            coming.Add(graphic);
        }
    }

    /// <summary>A window out of sight doesn't take them, and each would keep its scene.</summary>
    public void ForgetGone() => coming.RemoveAll(static graphic => !graphic.IsAlive);

    /// <summary>Once a frame.</summary>
    /// <returns>Whether the screen can be drawn now.</returns>
    public bool Send()
    {
        if (!app.Scenes.HasBegun)
        {
            return false;
        }
        framesOfScene = scene == app.Scenes.Replacements ? framesOfScene + 1 : 0;
        scene = app.Scenes.Replacements;
        bool atOnce = framesLate == MostFramesLate || IsSceneNew;
        float pixels = 0;
        int waiting = 0;
        for (int i = 0; i < coming.Count; i++)
        {
            var graphic = coming[i];
            if (!atOnce && (pixels >= PixelsInFrame || graphic.IsComing))
            {
                coming[waiting++] = graphic;
            }
            else if (graphic.IsAlive)
            {
                pixels += graphic.Prepare();
            }
        }
        coming.RemoveRange(waiting, coming.Count - waiting);
        framesLate = waiting == 0 && pixels < PixelsInFrame || atOnce ? 0 : framesLate + 1;
        return framesLate == 0;
    }

    /// <summary>The same for parts that are still out of sight.</summary>
    public IEnumerator Prepare(SceneObject[] parts)
    {
        var graphics = parts.SelectMany(part => part.GetAllBelow<Graphic>(inactive: true)).Where(graphic => graphic.Pictures.Any()).ToList();
        foreach (var picture in graphics.SelectMany(graphic => graphic.Pictures))
        {
            picture.UnpackAhead();
        }
        for (int late = 0; late == 0 || late < MostFramesLate && graphics.Exists(graphic => graphic.IsComing); late++)
        {
            yield return null;
        }
        float pixels = 0;
        foreach (var graphic in graphics.Where(graphic => graphic.IsAlive))
        {
            pixels += graphic.Prepare();
            if (pixels > PixelsInFrame)
            {
                pixels = 0;
                yield return NextFrame();
            }
        }

        // a frame that is late makes several steps
        IEnumerator NextFrame()
        {
            const int mostSteps = 4;
            long? frame = app.Display?.Gpu.FrameNumber;
            for (int step = 0; step < mostSteps && (step == 0 || app.Display?.Gpu.FrameNumber == frame); step++)
            {
                yield return null;
            }
        }
    }
}
