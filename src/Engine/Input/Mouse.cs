namespace Arvenhold.Engine;

/// <summary>
/// The pointer as it stands in this frame. The first finger on a touch screen moves it and holds its left button.
/// </summary>
public static class Mouse
{
    /// <summary>Logical pixels from the screen's bottom left corner.</summary>
    public static Vector2 Position => InputState.Current.Position;

    /// <summary>Whether a control or picture that catches the pointer lies under it.</summary>
    public static bool IsOverUI => HitTest.At(Position) != null;

    public static bool WentDown(PointerButton button) => InputState.Current.Buttons.WentDown.Contains(button);

    public static bool WentUp(PointerButton button) => InputState.Current.Buttons.WentUp.Contains(button);
}

public enum PointerButton { Left, Right, Middle }
