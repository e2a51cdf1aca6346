namespace Orvane.Menus;

/// <summary>Shows a text that depends on more than the language, and reads it anew when another language is chosen.</summary>
public interface IForceLocalizable
{
    void ForceLocalize();
}
