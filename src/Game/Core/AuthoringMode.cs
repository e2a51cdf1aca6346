namespace Wrenfield.Core;

/// <summary>On while somebody looks at the program who makes its content: some tools work only for them. The show room switches it on.</summary>
public static class AuthoringMode
{
    static App? program;

    public static bool IsOn
    {
        get => program != null && program == App.Current;
        set => program = value ? App.Current : null;
    }
}
