using static SDL.SDL3;

namespace Engine;

/// <summary>What the system's user reads.</summary>
public static unsafe class SystemLanguages
{
    /// <summary>Codes, the dearest first: "de-AT", "en".</summary>
    public static string[] Read()
    {
        int count = 0;
        var locales = SDL_GetPreferredLocales(&count);
        var codes = new string[count];
        for (int i = 0; i < count; i++)
        {
            codes[i] = $"{PtrToStringUTF8(locales[i]->language)}-{PtrToStringUTF8(locales[i]->country)}".TrimEnd('-');
        }
        SDL_free(locales);
        return codes;
    }
}
