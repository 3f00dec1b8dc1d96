namespace Arvenhold.Engine;

/// <summary>
/// Where the logical screen lies in a window, in pixels from the top left. Drawing and pointer both go through this one
/// conversion, so clicks land where they point.
/// </summary>
public readonly record struct Letterbox(int X, int Y, int Width, int Height)
{
    public float Scale => (float)Height / Screen.Height;

    public static Letterbox Fit(Resolution window)
    {
        var scale = Math.Min((float)window.Width / Screen.Width, (float)window.Height / Screen.Height);
        var width = Math.Max((int)MathF.Round(Screen.Width * scale), 1);
        var height = Math.Max((int)MathF.Round(Screen.Height * scale), 1);
        return new Letterbox((window.Width - width) / 2, (window.Height - height) / 2, width, height);
    }

    public Vector2 ToLogical(Vector2 pixel) => new Vector2((pixel.X - X) / Width, 1 - (pixel.Y - Y) / Height) * Screen.Size;

    public Vector2 ToPixel(Vector2 logical) =>
        new(X + logical.X / Screen.Width * Width, Y + (1 - logical.Y / Screen.Height) * Height);
}
