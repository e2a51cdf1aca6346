/*
 * Checks the validation of component fields through the deliberately faulty Shelf. The same rules
 * are reached in three ways: over the active scene, over the content in a build check, and by the
 * validator that runs in authoring mode. Errors come back as lists or as text in the log, and the
 * tests compare their wording and order. Separate cases put ImplementsAttribute to work on the
 * field of a Box.
 */
using System.Reflection;

namespace Game.Tests.Core;

public sealed class ValidationTests : IDisposable
{
    /// <summary>
    /// The template gives everything but the lamp a usable value, and its Shelf element stands on
    /// the second line, which is the line the build check must name.
    /// </summary>
    readonly TestApp test = new(types => types.Add<Shelf>(), null,
        ("Templates/Shelf.xml", "<Object>\n  <Shelf Wall=\".\" label=\"Fairy tales\" boards=\"2\" vases=\".\" />\n</Object>"));

    public void Dispose() => test.Dispose();

    [Fact]
    public void The_scene_is_told_object_by_object_what_is_missing()
    {
        var shelf = new SceneObject("Shelf").Add<Shelf>();
        var invalid = new List<Component>();
        Assert.False(Wrenfield.AssetValidation.Utilities.IsActiveSceneValid(invalid, logErrors: true));
        Assert.Equal([shelf], invalid);
        // All seven errors come in one complaint. The line without a field name belongs to Wall,
        // which bears no attribute; "anything" is null as well but is not reported.
        Assert.Equal("""
            <b>Shelf:Shelf</b> has 7 error(s):
            Field not assigned
            lamp: Field not assigned
            label: Must be a non-zero length string.
            boards: 0 is not greater than zero
            vases: Contains null values
            books: AllNonNullAttribute cannot be used with value type collections
            owner: Int32 must inherit from one of the following: String
            """.ReplaceLineEndings("\n"), test.Complaints.Single());
        // Mends what can be mended. Empty lists pass, even the list of numbers that was refused
        // while it held one; owner remains, since no number satisfies a rule meant for strings.
        shelf.lamp = shelf.Object;
        shelf.Wall = shelf.Transform;
        (shelf.label, shelf.boards, shelf.vases, shelf.books) = ("Fairy tales", 2, [], []);
        Wrenfield.AssetValidation.Utilities.TryValidate(shelf, out var errors);
        Assert.Equal(["owner: Int32 must inherit from one of the following: String"], errors);
    }

    [Fact]
    public void The_build_names_file_and_line() =>
        Assert.Equal(["Templates/Shelf.xml:2: Shelf: lamp: Field not assigned"],
            ContentCheck.RunAll(test.App).Select(problem => problem.Message).Where(text => text.Contains("lamp")));

    [Theory]
    [InlineData(typeof(IDisposable), "does not implement interface")]
    [InlineData(typeof(Shelf), "is not an interface")]
    [InlineData(typeof(IValidatableBase), "")]
    public void What_a_field_holds_must_be_able_to_do_what_is_asked(Type wanted, string problem)
    {
        // The field is declared as object, so the rule has to look at the value in it, here a
        // Shelf.
        var box = new Box { Content = new Shelf() };
        Assert.Equal(problem == "", new ImplementsAttribute(wanted)
            .ExecuteValidationStrategy(box, typeof(Box).GetField("Content", BindingFlags.Instance | BindingFlags.Public)!, out string error));
        // An empty text is part of every string, so in the good case the result checked above is
        // what decides.
        Assert.Contains(problem, error);
    }

    [Fact]
    public void The_validator_works_only_for_authors_and_there_is_one()
    {
        var validator = (Component)RuntimeSceneValidator.Create();
        test.Step();
        Assert.False(validator.IsAlive);
        // Up to here authoring is off, and the validator was gone after one step. From here the
        // first stays and the second has to go.
        AuthoringMode.IsOn = true;
        new SceneObject("Shelf").Add<Shelf>();
        var first = RuntimeSceneValidator.Create();
        var second = (Component)RuntimeSceneValidator.Create();
        test.Step();
        Assert.False(second.IsAlive);
        Assert.Equal("1 Invalid items", first.LastValidationResult);
    }

    sealed class Box { public object? Content; }

    public sealed class Shelf : Component, IValidatableSerializedFields
    {
        /// <summary>
        /// Checked without an attribute, unlike the field below it, whose type is plain object.
        /// </summary>
        public Transform? Wall;
        public object? anything;
        [Required] public SceneObject? lamp;
        [NonEmptyString] public string label = "";
        [GreaterThanZero] public int boards;
        [AllNonNull] public List<SceneObject?> vases = [null];
        [AllNonNull] public List<int> books = [1];
        [NonEmptyString] public int owner;
    }
}
