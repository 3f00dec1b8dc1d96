namespace Arvenhold.Engine;

/// <summary>The finished frame as a texture. The pixels never leave the graphics card.</summary>
public static class ScreenGrab
{
    /// <summary>
    /// Call after waiting for the end of the frame. Always answers, with a texture of the logical screen's size that the
    /// caller owns; without a window its picture is plain and takes no memory.
    /// </summary>
    public static RenderTexture Take()
    {
        var grab = new RenderTexture(Screen.Width, Screen.Height) { Name = "Screen grab" };
        Graphics.Device?.Grab(grab);
        return grab;
    }
}
