using SDL;

namespace Arvenhold.Engine.Windowing;

/// <summary>In the invariant culture .NET cannot tell the user's language: the window library does.</summary>
internal static class SdlLocale
{
    /// <summary>The locale that the user likes best, as "zh_TW"; empty when the system names none.</summary>
    public static unsafe string Preferred()
    {
        int count;
        SDL_Locale** locales = SDL3.SDL_GetPreferredLocales(&count);
        string locale = count == 0
            ? ""
            : $"{SDL3.PtrToStringUTF8(locales[0]->language)}_{SDL3.PtrToStringUTF8(locales[0]->country)}";
        SDL3.SDL_free(locales);
        return locale;
    }
}
