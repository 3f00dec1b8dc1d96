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
        CopyFrameTo(grab);
        return grab;
    }

    /// <summary>Makes something of what <see cref="Take"/> would give, sparing the copy where the frame has that size.</summary>
    public static T Lend<T>(Func<Texture, T> make)
    {
        if (Graphics.Device?.Picture is { } frame && (frame.Width, frame.Height) == (Screen.Width, Screen.Height))
            return make(frame);

        var grab = RenderTexture.GetTemporary(Screen.Width, Screen.Height);
        CopyFrameTo(grab);
        var made = make(grab);
        RenderTexture.ReleaseTemporary(grab);
        return made;
    }

    private static void CopyFrameTo(RenderTexture grab)
    {
        if (Graphics.Device is { } device)
            Graphics.Blit(device.Picture, grab);
    }
}
