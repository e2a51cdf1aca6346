/*
 * Checks the model behind the debug window: which members of an object are listed, under what
 * names, and how their values are read, written and called. Oven offers a public field, a private
 * field, a read-only property and a method that can throw. Bad input is expected as a line in the
 * log rather than an exception, except for a wrong base type, which throws at once. The last two
 * tests cover the helpers that turn names into words and texts into values.
 */
using System.Globalization;
using static Wrenfield.DebugWindow.Models.MemberBindingFlags;

namespace Game.Tests.Debug;

public class MemberModelTests
{
    [Fact]
    public void An_object_shows_its_own_members_and_nothing_that_the_compiler_added()
    {
        // IsHot is listed among the fields, its getter is not listed as a method, and neither is
        // anything inherited from object.
        Assert.True(new InstanceDataProvider(new Oven(), null, null).TryGetMembers(out var groups));
        Assert.Equal(["Fields: heat, bread, IsHot", "Methods: Bake"],
            groups.Select(group => $"{group.Title}: {string.Join(", ", group.MemberInstances.Select(m => m.MemberDescriptor.Name))}"));
        var error = Assert.Throws<ArgumentException>(() => new InstanceDataProvider(new Oven(), typeof(Component), null));
        Assert.EndsWith("must inherit from Component!", error.Message);
    }

    [Fact]
    public void Annotated_members_bear_their_names_and_the_last_mark_counts()
    {
        // Only members with a debug mark are returned, so bread and Bake are missing. IsHot bears
        // two marks, and the later one, AppInfo, becomes its DebugInfo.
        var members = MemberDescriptorUtilities.GetDebugMemberDescriptors(typeof(Oven), AllBindingFlags);
        Assert.Equal(["Temperature", "Is Hot"], members.Select(member => member.GetUserFacingName()));
        Assert.IsType<AppInfoAttribute>(members[1].DebugInfo);
    }

    [Fact]
    public void What_does_not_fit_is_refused_with_a_line_in_the_log()
    {
        using var test = new TestApp();
        var oven = new Oven();
        // Keyed by name, which works only while no two members of Oven share one; an overload of
        // Bake would make this throw.
        var fields = MemberDescriptorUtilities.GetMembersDynamic(typeof(Oven), InstanceBindingFlags, null).ToDictionary(member => member.Name);
        var heat = (IFieldDescriptor)fields["heat"];
        heat.SetValue(200, oven);
        // Neither null nor "hot" fits an int. Both are logged and leave the 200 in place.
        heat.SetValue(null, oven);
        heat.SetValue("hot", oven);
        Assert.Null(heat.GetValue(null));
        ((IFieldDescriptor)fields["IsHot"]).SetValue(false, oven);
        ((IMethodDescriptor)fields["Bake"]).Invoke([-1], oven);
        // The complaint about Bake carries the message of its own exception, not that of the
        // wrapper reflection puts around it.
        Assert.Equal(200, oven.heat);
        Assert.Equal(
        [
            "Cannot set value type Int32 to null.", "Cannot convert from String to Int32",
            "Attempted to get non-static field heat without an object instance",
            "Attempted to set read only property IsHot", "Oven.Bake failed: no such number",
        ], test.Complaints);
    }

    /// <summary>
    /// A run of capitals stays together, but its last one starts the next word if small letters
    /// follow: "myURLValue" gives "My URL Value".
    /// </summary>
    [Theory]
    [InlineData("ReloadView", "Reload View")]
    [InlineData("targetFrameRate", "Target Frame Rate")]
    [InlineData("GPU", "GPU")]
    [InlineData("myURLValue", "My URL Value")]
    public void Names_become_words(string name, string words) => Assert.Equal(words, ParseUtilities.PretifyCamelCase(name));

    /// <summary>
    /// A null in the last column means that the text must be refused, as 12.5 is for an int and the
    /// three-digit colour.
    /// </summary>
    [Theory]
    [InlineData("12", typeof(int), "12")]
    [InlineData("12.5", typeof(int), null)]
    [InlineData("12.5", typeof(double), "12.5")]
    [InlineData("TRUE", typeof(bool), "True")]
    [InlineData("#FFF", typeof(Color), null)]
    public void Typed_texts_become_values(string text, Type type, string? value)
    {
        Assert.Equal(value != null, ParseUtilities.TryParseType(text, type, out object? parsed));
        // Written without regard to the machine's culture, or 12.5 could come out with a comma.
        Assert.Equal(value ?? "", value == null ? "" : Convert.ToString(parsed, CultureInfo.InvariantCulture));
    }

    sealed class Oven
    {
        [ShowInDebugWindow, CustomName("Temperature")]
        public int heat = 20;
        /// <summary>
        /// Private, but shown in the listing all the same.
        /// </summary>
        string bread = "";

        [ShowInDebugWindow, AppInfo]
        public bool IsHot => heat > 100;

        /// <summary>
        /// The throw comes before the assignment, so a refused call leaves bread as it was.
        /// </summary>
        public string Bake(int loaves) => bread = loaves < 0 ? throw new ArgumentException("no such number") : $"{loaves} loaves";
    }
}
