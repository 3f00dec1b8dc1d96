namespace Arvenhold.Engine;

/// <summary>The keys as they stand in this frame.</summary>
public static class Keyboard
{
    /// <summary>
    /// Whether an input field has the focus, so that keys are text and no shortcuts. It stays true through the frame whose
    /// Enter or Escape ended the edit.
    /// </summary>
    public static bool IsTyping => InputState.Current.WasTyping || Selection.Current.OrNull()?.Get<InputField>() != null;

    public static bool AnyWentDown => InputState.Current.Keys.WentDown.Count > 0;

    public static bool Shift => IsHeld(KeyCode.LeftShift) || IsHeld(KeyCode.RightShift);

    /// <summary>Control, or Command on a Mac keyboard.</summary>
    public static bool Control =>
        IsHeld(KeyCode.LeftControl) || IsHeld(KeyCode.RightControl)
        || IsHeld(KeyCode.LeftCommand) || IsHeld(KeyCode.RightCommand);

    public static bool Alt => IsHeld(KeyCode.LeftAlt) || IsHeld(KeyCode.RightAlt);

    public static bool WentDown(KeyCode key) => InputState.Current.Keys.WentDown.Contains(key);

    public static bool IsHeld(KeyCode key) => InputState.Current.Keys.Held.Contains(key);
}
