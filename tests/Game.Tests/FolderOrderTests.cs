/*
 * Checks that the source folders under src/Game use each other in one direction, and that the
 * engine's sources hold none of the game's words. The sources are read once into files; the
 * declarations in them map each type name to its folder and world. Reflection over the game's
 * assembly then tells which types a type uses, and a second pass over the text finds uses of
 * constants. Both passes report through Compare into one sorted set, whose content is the failure
 * message.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using ContentTool;

namespace Game.Tests;

/// <summary>The program stays simple while its folders use each other in one direction only.</summary>
public partial class FolderOrderTests
{
    /// <summary>The folders of the game. Each uses only those before it; what lies beside them ties everything together.</summary>
    static readonly string[] folders =
        ["Core", "Services", "Catalogue", "Ui", "Colouring", "Playset", "Content",
            "Menus", "StickerBook", "DressUp", "Playsets", "Outreach", "Debug", Top];

    /// <summary>
    /// Top stands for files directly in Game and comes last in the order, so they may use all the
    /// rest. Worlds is the one folder whose subfolders are also kept apart from each other.
    /// </summary>
    const string Top = "GameTypes.cs and its neighbours", Worlds = "Playsets";

    /// <summary>
    /// The compiler fills in this file's path, so src is found from the source tree and not from
    /// the output folder. The number of steps up depends on where this file lies.
    /// </summary>
    static string Source([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../src"));

    static readonly (string Folder, string World, string Text)[] files =
        [.. Directory.EnumerateFiles(Path.Combine(Source(), "Game"), "*.cs", SearchOption.AllDirectories).Select(Read)];

    /// <summary>
    /// Compare looks folders up by index, and an unlisted one gives -1, which is never later than
    /// its user. Without this test, uses of a new folder would go unreported.
    /// </summary>
    [Fact]
    public void Every_folder_has_its_place_in_the_order() => Assert.Empty(files.Select(file => file.Folder).Distinct().Except(folders));

    [Fact]
    public void A_subsystem_uses_only_those_before_it_and_a_world_no_other_world()
    {
        // Keys are namespace and name without generic arity, so Box and Box<T> share one entry,
        // and the file read last decides the home of a partial type.
        var homes = new Dictionary<string, (string Folder, string World)>();
        foreach (var (folder, world, text) in files)
        {
            string space = Namespace().Match(text).Groups[1].Value;
            foreach (Match type in Declaration().Matches(text))
            {
                homes[$"{space}.{type.Groups[1].Value}"] = (folder, world);
            }
        }
        // Types are matched by their outermost type, so closures and iterator classes count for
        // the type around them, while generated top-level types with no declaration in the sources
        // drop out.
        var types = typeof(GameTypes).Assembly.GetTypes().Where(type => homes.ContainsKey(NameOf(type))).ToArray();
        var wrong = new SortedSet<string>();
        foreach (var user in types)
        {
            foreach (var used in UsedBy(user).Where(type => homes.ContainsKey(NameOf(type))))
            {
                Compare(homes[NameOf(user)], homes[NameOf(used)], $"{Outermost(user).Name} names {Outermost(used).Name}");
            }
        }

        // the compiler leaves no trace of a constant's home
        var constants = types.SelectMany(type => type.GetFields(own).Where(f => f.IsLiteral && !type.IsEnum).Select(f => (type, f.Name)))
            .ToLookup(constant => $"{constant.type.Name}.{constant.Name}", constant => constant.type);
        foreach (var (folder, world, text) in files)
        {
            string[] imported = [.. StaticUsing().Matches(text).Select(match => match.Groups[1].Value)];
            // The lookahead makes words overlap: "A.B.C" gives "A.B", "B.C" and "C". For each type
            // imported with using static, a bare word is also tried as its member.
            foreach (string name in Words().Matches(text)
                .SelectMany(word => imported.Select(type => $"{type}.{word.Value}").Append(word.Value + word.Groups[1].Value)).Distinct())
            {
                // A lookup gives an empty sequence for an unknown key, so ordinary words fail this
                // pattern as well.
                if (constants[name].ToArray() is [var type])        // two of one name can't be told apart here
                {
                    Compare((folder, world), homes[NameOf(type)], $"{Declaration().Match(text).Groups[1].Value} names {name}");
                }
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        // Core (0) using Ui (3) is reported because 3 > 0. Within Playsets, a world may use files
        // directly in the folder, whose world is "", but neither another world nor those shared
        // files may use a world.
        void Compare((string Folder, string World) from, (string Folder, string World) to, string how)
        {
            if (Array.IndexOf(folders, to.Folder) > Array.IndexOf(folders, from.Folder) || from.Folder == to.Folder && to.World != "" && from.World != to.World)
            {
                wrong.Add($"{from.Folder}/{from.World} uses {to.Folder}/{to.World}: {how}");
            }
        }
    }

    /// <summary>The window's own list has fingers that nobody sees: the wheel's, and those of the further mouse buttons.</summary>
    [Fact]
    public void Props_ask_for_fingers_where_only_real_ones_are() =>
        Assert.DoesNotContain(files, file => file.Folder == Worlds && file.Text.Contains("App.Touches"));

    [Fact]
    public void The_engine_has_no_word_of_the_game()
    {
        var told = Directory.EnumerateFiles(Path.Combine(Source(), "Engine"), "*.cs", SearchOption.AllDirectories)
            .Where(f => GameWords().IsMatch(File.ReadAllText(f))).Select(Path.GetFileName);
        Assert.Empty(told);
    }

    /// <summary>
    /// Playsets/Forest/Tree.cs gives folder "Playsets" and world "Forest". The pattern needs three
    /// pieces, so a file directly in Playsets has no world.
    /// </summary>
    static (string, string, string) Read(string file)
    {
        string[] path = Path.GetRelativePath(Path.Combine(Source(), "Game"), file).Split(Path.DirectorySeparatorChar);
        return (path.Length == 1 ? Top : path[0], path is [Worlds, var world, _, ..] ? world : "", File.ReadAllText(file));
    }

    static Type Outermost(Type type) => type.DeclaringType == null ? type : Outermost(type.DeclaringType);

    static string NameOf(Type type) => Outermost(type) is var outer ? $"{outer.Namespace}.{outer.Name.Split('`')[0]}" : "";

    const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Types of the game in the bases, fields, signatures and code of a type.</summary>
    static IEnumerable<Type> UsedBy(Type user)
    {
        // Methods and constructors are joined as MethodBase so that parameters and code are
        // gathered in the same way; return types exist for methods alone.
        var methods = user.GetMethods(own).Cast<MethodBase>().Concat(user.GetConstructors(own)).ToArray();
        // OfType drops the nulls, such as the base of an interface, before Parts takes the types
        // apart.
        return new[] { user.BaseType }.Concat(user.GetInterfaces()).Concat(user.GetFields(own).Select(f => f.FieldType))
            .Concat(methods.SelectMany(m => m.GetParameters()).Select(p => p.ParameterType))
            .Concat(methods.OfType<MethodInfo>().Select(m => m.ReturnType))
            .Concat(methods.SelectMany(Instructions.Of).SelectMany(i => NamedBy(i.Operand)))
            .OfType<Type>().SelectMany(Parts).Where(t => t.Assembly == user.Assembly);
    }

    /// <summary>
    /// A member stands for its declaring type, a type for itself; a generic call adds its type
    /// arguments. Operands that are no members, such as strings, give nothing.
    /// </summary>
    static IEnumerable<Type?> NamedBy(object? operand) => operand is not MemberInfo member ? []
        : [member as Type ?? member.DeclaringType, .. member is MethodInfo { IsGenericMethod: true } generic ? generic.GetGenericArguments() : []];

    /// <summary>
    /// Arrays, pointers and references are unwrapped, generics split: Dictionary&lt;string,
    /// Foo[]&gt; gives string, Foo and Dictionary&lt;,&gt;.
    /// </summary>
    static IEnumerable<Type> Parts(Type type) => type.HasElementType ? Parts(type.GetElementType()!)
        : type.IsGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type.GetGenericTypeDefinition()) : [type];

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    /// <summary>
    /// The return type of a delegate is skipped to reach its name. Leading blanks are allowed, so
    /// nested types match too.
    /// </summary>
    [GeneratedRegex(@"^[\w ]*\b(?:class|struct|interface|enum|record|delegate [\w<>?]+)(?: struct| class)? (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>
    /// The lazy prefix leaves the last piece of the name in the group, which is how constants are
    /// keyed.
    /// </summary>
    [GeneratedRegex(@"^using static [\w.]*?(\w+);", RegexOptions.Multiline)]
    private static partial Regex StaticUsing();

    [GeneratedRegex(@"\w+(?=(\.\w+)?)")]
    private static partial Regex Words();

    [GeneratedRegex("orvane|wrenfield|sticker|playset|colouring", RegexOptions.IgnoreCase)]
    private static partial Regex GameWords();
}
