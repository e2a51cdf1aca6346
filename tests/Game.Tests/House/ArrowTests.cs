/*
 * Checks that the listed folders of src/Game use only those before them, and that the engine's
 * sources hold none of the game's words. The source text tells which folder declares a type;
 * reflection and the method bodies tell which types it uses. NamedIn walks the raw IL with the
 * opCodes table and resolves each member token, UsedBy joins that with bases, fields and
 * signatures, and the test compares the two positions in rooms.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Orvane.Tests.House;

/// <summary>The house stays simple while the arrows between its rooms point one way.</summary>
public partial class ArrowTests
{
    /// <summary>Each uses only those before it.</summary>
    static readonly string[] rooms =
        ["Core", "Services", "Catalogue", "Ui", "Colouring", "Playset", "Content", "Menus", "StickerBook", "DressUp", "Playsets", "Outreach", "Debug"];

    /// <summary>
    /// Keyed by the signed 16-bit value, so two-byte codes have negative keys: 0xFE01 is -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(o => o.Value);

    /// <summary>
    /// The compiler fills in this file's path; three steps up from its folder lead to the root that
    /// holds src.
    /// </summary>
    static string Source([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../../src"));

    [Fact]
    public void A_subsystem_uses_only_those_before_it()
    {
        var roomOf = new Dictionary<string, string>();
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Source(), "Game"), "*.cs", SearchOption.AllDirectories))
        {
            string text = File.ReadAllText(file), space = Namespace().Match(text).Groups[1].Value;
            foreach (Match type in Declaration().Matches(text))
            {
                // The first piece of the relative path is the room. For a file directly in Game
                // that is its file name, which is not in rooms.
                roomOf[$"{space}.{type.Groups[1].Value}"] = Path.GetRelativePath(Path.Combine(Source(), "Game"), file).Split(Path.DirectorySeparatorChar)[0];
            }
        }
        var wrong = new SortedSet<string>();
        foreach (var user in typeof(GameTypes).Assembly.GetTypes())
        {
            foreach (var used in UsedBy(user))
            {
                int from = RoomOf(user), to = RoomOf(used);
                // Types outside the rooms have -1: as users they are skipped here, and as used
                // types they are never greater than from. Core (0) using Ui (3) is reported.
                if (from >= 0 && to > from)
                {
                    wrong.Add($"{rooms[from]} uses {rooms[to]}: {Outermost(user).Name} names {Outermost(used).Name}");
                }
            }
        }
        Assert.Empty(wrong);

        // Going by the outermost type gives nested and generated classes the room of the type that
        // holds them.
        int RoomOf(Type type) => Array.IndexOf(rooms, roomOf.GetValueOrDefault(NameOf(Outermost(type)), ""));
    }

    [Fact]
    public void The_engine_has_no_word_of_the_game()
    {
        // The whole text is searched, so comments and strings count as well as code.
        var told = Directory.EnumerateFiles(Path.Combine(Source(), "Engine"), "*.cs", SearchOption.AllDirectories)
            .Where(f => GameWords().IsMatch(File.ReadAllText(f))).Select(Path.GetFileName);
        Assert.Empty(told);
    }

    static Type Outermost(Type type) => type.DeclaringType == null ? type : Outermost(type.DeclaringType);

    /// <summary>
    /// Cuts the arity mark, so Box`1 becomes Box and matches the name found in the source.
    /// </summary>
    static string NameOf(Type type) => $"{type.Namespace}.{type.Name.Split('`')[0]}";

    /// <summary>Types of the game in the bases, fields, signatures and code of a type.</summary>
    static IEnumerable<Type> UsedBy(Type user)
    {
        const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var methods = user.GetMethods(own).Cast<MethodBase>().Concat(user.GetConstructors(own)).ToArray();
        // Null entries, such as the base of an interface, are dropped before Parts; types of other
        // assemblies are dropped after it, so List<Foo> still yields Foo.
        return new[] { user.BaseType }.Concat(user.GetInterfaces()).Concat(user.GetFields(own).Select(f => f.FieldType))
            .Concat(methods.SelectMany(m => m.GetParameters()).Select(p => p.ParameterType))
            .Concat(methods.OfType<MethodInfo>().Select(m => m.ReturnType))
            .Concat(methods.SelectMany(NamedIn))
            .OfType<Type>().SelectMany(Parts).Where(t => t.Assembly == user.Assembly);
    }

    static IEnumerable<Type> Parts(Type type) => type.HasElementType ? Parts(type.GetElementType()!)
        : type.IsGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type.GetGenericTypeDefinition()) : [type];

    static IEnumerable<Type?> NamedIn(MethodBase method)
    {
        // Abstract methods have no body and give an empty array, so the loop does not run.
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Tokens in generic code may refer to type parameters, which can be resolved only with the
        // arguments of the type and the method.
        var typeArguments = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        // The position must land exactly on the next instruction each time; one wrong operand size
        // would make operand bytes be read as codes.
        for (int at = 0; at < code.Length;)
        {
            // 0xFE opens a two-byte code: FE 01 becomes 0xFE01, cast to short to match the table's
            // keys.
            var opCode = opCodes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += opCode.Size;
            // These four kinds carry a token of a type, field or method. Other operands are only
            // stepped over.
            if (opCode.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, methodArguments);
                yield return member as Type ?? member!.DeclaringType;
                foreach (var argument in member is MethodInfo { IsGenericMethod: true } generic ? generic.GetGenericArguments() : [])
                {
                    yield return argument;
                }
            }
            // A switch holds a count and then four bytes for each target, so three targets take 4
            // + 4 * 3 = 16 bytes. The default covers tokens, 32-bit numbers and long branches.
            at += opCode.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    /// <summary>
    /// The greedy prefix runs to the last keyword on the line, so "public record struct Foo" gives
    /// Foo and not struct.
    /// </summary>
    [GeneratedRegex(@"^[\w ]*\b(?:class|struct|interface|enum|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex("orvane|wrenfield|sticker|playset|colouring", RegexOptions.IgnoreCase)]
    private static partial Regex GameWords();
}
