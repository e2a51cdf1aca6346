/*
 * Opens the cheat panel by its button and runs a command from it as a tester would. Register sets
 * the deployment and hands a Bakery to CheatConsoleService, which builds the controls that the
 * tests then find by name in the scene. The result shows in Bakery.Baked or as a complaint in the
 * log.
 */
namespace Game.Tests.Debug;

public sealed class CheatConsoleTests : IDisposable
{
    readonly TestApp test = new(_ => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);

    public void Dispose()
    {
        // The deployment is static and would otherwise carry over into the next test.
        ConfigurationService.Deployment = null;
        test.Dispose();
    }

    /// <summary>
    /// The first two rows both end at 3 seconds, so the gap between presses decides and not the
    /// total: 1.5 seconds is quick enough, 2.5 is not. The third row shows that the name of the
    /// deployment is matched by case.
    /// </summary>
    [Theory]
    [InlineData("staging", new[] { 0, 1.5, 3 }, true)]
    [InlineData("staging", new[] { 0, 2.5, 3 }, false)]
    [InlineData("Staging", new[] { 0, 0.5, 1 }, false)]
    public void Three_quick_presses_open_the_panel_of_a_staging_build(string deployment, double[] presses, bool opens)
    {
        Register(deployment);
        var button = test.App.Scenes.FindObject("OpenCommands")?.Get<Button>();
        foreach (double time in presses)
        {
            // The times are points on the app's clock, so the wait is the difference: from 1.5 to
            // 3 it is 1.5 seconds.
            test.Seconds(time - test.App.Clock.Time);
            button?.Clicked.Call();
        }
        Assert.Equal("", string.Join('\n', test.Complaints));
        Assert.Equal(opens, test.App.Scenes.FindObject("CheatButton_Bakery") != null);
    }

    /// <summary>
    /// An empty amount is left out of the count, hence 2 of 3. The long number is beyond the range
    /// of an int, so the command fails before Bake runs and Baked stays empty.
    /// </summary>
    [Theory]
    [InlineData("5", "abc", "5 abc True", null)]
    [InlineData("", "abc", "", "Parameters count doesn't match 2 of 3")]
    [InlineData("99999999999", "abc", "", "Bake failed")]
    public void A_command_gets_what_was_typed_and_a_wrong_value_only_a_message(string amount, string label, string baked, string? complaint)
    {
        var bakery = Register("staging");
        var button = test.App.Scenes.FindObject("OpenCommands")!.Get<Button>()!;
        // Three presses with no time between them open the panel.
        button.Clicked.Call();
        button.Clicked.Call();
        button.Clicked.Call();
        test.App.Scenes.FindObject("CheatButton_Bakery")!.Get<Button>()!.Clicked.Call();
        test.App.Scenes.FindObject("amount")!.Get<TextInput>()!.Value = amount;
        test.App.Scenes.FindObject("label")!.Get<TextInput>()!.Value = label;
        test.App.Scenes.FindObject("crisp")!.Get<TextInput>()!.Value = "true";
        test.App.Scenes.FindObject("Bake/Run")!.Get<Button>()!.Clicked.Call();
        Assert.Equal(baked, bakery.Baked);
        Assert.Equal(complaint != null, test.Complaints.Any(line => complaint != null && line.Contains(complaint)));
    }

    Bakery Register(string deployment)
    {
        // Set before registering, so that the service already sees the deployment when it takes
        // the commands.
        ConfigurationService.Deployment = deployment;
        var bakery = new Bakery();
        CheatConsoleService.Register(bakery);
        Assert.Empty(test.Complaints);
        return bakery;
    }

    sealed class Bakery
    {
        public string Baked = "";

        /// <summary>
        /// Private, yet found through its attribute. The parameter names matter, as the input
        /// fields are looked up by them.
        /// </summary>
        [CheatCommand("Bakery")]
        void Bake(int amount, string label, bool crisp) => Baked = $"{amount} {label} {crisp}";
    }
}
