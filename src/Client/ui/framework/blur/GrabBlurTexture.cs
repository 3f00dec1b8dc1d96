/*
 * Both grabs end in TakeScreenshotAndBlur, which hands BlurTexture to ScreenGrab.Lend;
 * GrabEndOfFrame gets there through a task that first waits for the frame's end. BlurTexture
 * shrinks the source in one pass, then blurs it by drawing back and forth between two textures of
 * the reduced size. Draw runs each pass with the one shared material, so it sets the spread anew
 * every time.
 */
namespace Arvenhold.Client.UI;

/// <summary>On the interface camera: turns the finished frame into a small blurred texture, which the caller owns.</summary>
public sealed class GrabBlurTexture : Component
{
    private const string Spread = "_Parameter";

    /// <summary>The blur works at the screen's size divided by two to this power.</summary>
    public int downsample = 1;

    public float blurSize = 2;
    public int blurIterations = 2;

    private readonly Material _blurMaterial = new("FastBlur");

    /// <summary>
    /// Draw casts these to the shader's pass index, so their order must match that of the passes in
    /// FastBlur.
    /// </summary>
    private enum Pass { Reduce, Vertical, Horizontal }

    public bool isSupport => _blurMaterial.HasProperty(Spread);

    /// <summary>Without support the callback gets none, at once.</summary>
    public void GrabEndOfFrame(Action<RenderTexture?>? callback)
    {
        if (callback == null)
        {
            Log.Error("null callback");
        }
        else if (isSupport)
        {
            StartTask(GrabWhenDrawn(callback));
        }
        else
        {
            Log.Warning("blur effect is not support");
            callback(null);
        }
    }

    /// <summary>For scripts only.</summary>
    public RenderTexture GrabImmediately()
    {
        if (!isSupport)
            Log.Warning("blur effect is not support");
        return TakeScreenshotAndBlur();
    }

    public RenderTexture TakeScreenshotAndBlur() => ScreenGrab.Lend(BlurTexture);

    public RenderTexture BlurTexture(Texture src)
    {
        var result = new RenderTexture(src.Width >> downsample, src.Height >> downsample) { Name = "Blurred screen" };
        var spare = RenderTexture.GetTemporary(result.Width, result.Height);
        // With blurSize 2 and downsample 1 this is 2 / 2 = 1, so the two rounds below use spreads
        // 1 and 2.
        float spread = blurSize / (1 << downsample);

        Draw(src, result, Pass.Reduce, spread);
        // Each round ends in result, which therefore holds the picture to return after any number
        // of rounds, even none.
        for (int i = 0; i < blurIterations; i++)
        {
            Draw(result, spare, Pass.Vertical, spread + i);
            Draw(spare, result, Pass.Horizontal, spread + i);
        }

        RenderTexture.ReleaseTemporary(spare);
        return result;
    }

    private IEnumerator GrabWhenDrawn(Action<RenderTexture?> callback)
    {
        yield return Wait.EndOfFrame;
        callback(TakeScreenshotAndBlur());
    }

    private void Draw(Texture source, RenderTexture target, Pass pass, float spread)
    {
        _blurMaterial.SetVector(Spread, new Vector4(spread, -spread, 0, 0));
        Graphics.Blit(source, target, _blurMaterial, (int)pass);
    }
}
