using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace ContentTool;

/// <summary>
/// All code that makes an importer's results, as a hash: they are made anew when it changes, and only then. That is what the importer can reach
/// in its own assembly, with closures and iterators; the engine's methods that it calls; and the versions of the libraries.
/// </summary>
sealed class ImporterCode
{
    readonly Assembly own;
    readonly StringBuilder text = new();
    readonly Dictionary<MemberInfo, int> met = [];
    readonly Queue<MethodBase> unread = [];

    ImporterCode(Delegate make)
    {
        own = make.Method.Module.Assembly;
        foreach (var captured in make.Target?.GetType().GetFields() ?? [])
        {
            text.Append(captured.GetValue(make.Target)).Append('\n');
        }
        text.Append(NameOf(make.Method));
        while (unread.TryDequeue(out var method))
        {
            text.Append('\n');
            foreach (var (code, operand) in Instructions.Of(method))
            {
                text.Append(code.Name).Append(' ').Append(operand is MemberInfo member ? NameOf(member) : operand).Append('\n');
            }
        }
    }

    public static string HashOf(Delegate make) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(new ImporterCode(make).text.ToString())));

    string NameOf(MemberInfo member)
    {
        var type = member as Type ?? member.DeclaringType!;
        if (type.Assembly != own)
        {
            // of the engine's methods only those count that are called directly, or every change of the engine would make all content anew
            bool isEngine = type.Assembly == typeof(AssetPack).Assembly, isNew = met.TryAdd(member, 0);
            return $"{VersionOf(type.Assembly)} {type} {member}" + (isEngine && isNew && member is MethodBase called ? CodeOf(called) : "");
        }
        if (type.Name.StartsWith("<PrivateImplementationDetails>"))
        {
            return member.Name;     // constant data is named by its own hash
        }
        Meet(type);
        return $"#{Meet(member)}";
    }

    /// <summary>Numbers what is our own in the order in which it is met: names that the compiler makes up change with their neighbours.</summary>
    int Meet(MemberInfo member)
    {
        if (member is MethodInfo { IsGenericMethod: true, IsGenericMethodDefinition: false } made)
        {
            return Meet(made.GetGenericMethodDefinition());
        }
        if (met.TryGetValue(member, out int number))
        {
            return number;
        }
        met[member] = number = met.Count;
        if (member is MethodBase method)
        {
            unread.Enqueue(method);
        }
        if (member is Type type)
        {
            // whoever has an object can call what its type overrides, and never names the static constructor
            const BindingFlags all = BindingFlags.DeclaredOnly | BindingFlags.Instance
                | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
            Array.ForEach([.. type.GetMethods(all).Where(m => m.IsVirtual), .. type.GetConstructors(all).Where(c => c.IsStatic)],
                (MethodBase m) => Meet(m));
        }
        return number;
    }

    static string CodeOf(MethodBase method) =>
        string.Join('\n', Instructions.Of(method)
            .Select(i => $"{i.Code.Name} {(i.Operand is MemberInfo member ? $"{member.DeclaringType} {member}" : i.Operand)}"));

    static string VersionOf(Assembly library) => library == typeof(AssetPack).Assembly
        || library.GetName().Name!.StartsWith("System.") ? library.GetName().Name!
        : library.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? library.FullName!;
}
