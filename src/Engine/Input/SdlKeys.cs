/*
 * Translates SDL's mouse buttons and keycodes into PointerButton and KeyCode by plain lookup, with
 * no state. Keycodes follow the user's keyboard layout, not the key's place on the board.
 */
using SDL;

namespace Arvenhold.Engine.Windowing;

/// <summary>The system's keys and buttons as the game's; null for those that the game has no name for.</summary>
internal static class SdlKeys
{
    public static PointerButton? ButtonOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
        SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
        SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
        _ => null,
    };

    /// <summary>
    /// Keys up to Delete (127) are cast, so KeyCode must share SDL's numbers there: the A key is 97
    /// in both. Function keys go by distance, so F1 to F12 must be consecutive in KeyCode: F3 is F1
    /// + 2. Zero, SDL's unknown key, falls through to null.
    /// </summary>
    public static KeyCode? KeyOf(SDL_Keycode key) => key switch
    {
        > 0 and <= SDL_Keycode.SDLK_DELETE => (KeyCode)key,
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => KeyCode.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        SDL_Keycode.SDLK_KP_ENTER => KeyCode.KeypadEnter,
        SDL_Keycode.SDLK_UP => KeyCode.Up,
        SDL_Keycode.SDLK_DOWN => KeyCode.Down,
        SDL_Keycode.SDLK_RIGHT => KeyCode.Right,
        SDL_Keycode.SDLK_LEFT => KeyCode.Left,
        SDL_Keycode.SDLK_INSERT => KeyCode.Insert,
        SDL_Keycode.SDLK_HOME => KeyCode.Home,
        SDL_Keycode.SDLK_END => KeyCode.End,
        SDL_Keycode.SDLK_PAGEUP => KeyCode.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => KeyCode.PageDown,
        SDL_Keycode.SDLK_RSHIFT => KeyCode.RightShift,
        SDL_Keycode.SDLK_LSHIFT => KeyCode.LeftShift,
        SDL_Keycode.SDLK_RCTRL => KeyCode.RightControl,
        SDL_Keycode.SDLK_LCTRL => KeyCode.LeftControl,
        SDL_Keycode.SDLK_RALT => KeyCode.RightAlt,
        SDL_Keycode.SDLK_LALT => KeyCode.LeftAlt,
        SDL_Keycode.SDLK_RGUI => KeyCode.RightCommand,
        SDL_Keycode.SDLK_LGUI => KeyCode.LeftCommand,
        _ => null,
    };
}
