/*
 * Checks how QualityControl lowers and raises the screen's detail with the frame rate, and which
 * level it guesses for a machine. The first test is one long run in which each Play builds on the
 * state the earlier ones left, so their order cannot be changed.
 */
using static Wrenfield.Core.QualityControl;

namespace Game.Tests.Start;

public class QualityTests
{
    [Fact]
    public void A_slow_stage_gets_fewer_pixels_until_the_pace_has_held_and_recovers_later()
    {
        using var app = new TestApp();
        QualityControl.Create();
        // Without a camera even 700 slow frames leave the detail at 1.
        Play(fps: 15, frames: 700, expected: 1);       // flat screens say nothing
        new SceneObject("Camera").Add<Camera>();
        Play(fps: 15, frames: 80, expected: 0.75f);
        Play(fps: 15, frames: 80, expected: 0.5f);
        Play(fps: 60, frames: 100, expected: 0.75f);
        // Twenty seconds at 35 frames settle the level: the slow spell after it no longer lowers
        // the detail.
        Play(fps: 35, frames: 700, expected: 0.75f);
        Play(fps: 15, frames: 200, expected: 0.75f);
        // 500 fast frames, about 8.3 seconds, are not enough to recover; 150 more, about 10.8 in
        // all, are.
        Play(fps: 60, frames: 500, expected: 0.75f);
        Play(fps: 60, frames: 150, expected: 1);       // it was only a busy spell
        Play(fps: 15, frames: 80, expected: 0.75f);
        Play(fps: 35, frames: 700, expected: 0.75f);
        // After the second drop has held, even 18 fast seconds do not raise it, and the level and
        // its lock are in the settings.
        Play(fps: 60, frames: 1100, expected: 0.75f);
        Assert.Equal((1, 1), (app.App.Settings.GetInt("QualityLevel"), app.App.Settings.GetInt("LockQuality")));

        void Play(int fps, int frames, float expected)
        {
            // The frame length turns frames into time: 80 frames at 15 a second are about 5.3
            // seconds.
            app.App.Clock.FrameSeconds = 1f / fps;
            app.Step(frames);
            Assert.Equal(expected, app.App.Screen.Detail);
        }
    }

    /// <summary>
    /// The same model can end differently by its system alone: Notebook is Medium with API-22 and
    /// Low with API-20.
    /// </summary>
    [Theory]
    [InlineData("Debian 12", "X64 computer", QualityLevels.High)]
    [InlineData("API-30 ", "DVTMM", QualityLevels.Low)]
    [InlineData("API-19 ", "DVTN", QualityLevels.High)]
    [InlineData("API-22 ", "Notebook", QualityLevels.Medium)]
    [InlineData("API-20", "Notebook", QualityLevels.Low)]
    public void The_first_start_goes_by_the_machine(string system, string model, QualityLevels expected)
    {
        using var app = new TestApp(types => types.AddCore(), null, TestApp.BuiltInWith());
        Assert.Equal(expected, QualityControl.Guess(system, model));
    }
}
