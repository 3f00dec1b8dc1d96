namespace Arvenhold.Client.UI;

/// <summary>Shows textures one after another, dwells on the last, and begins again. For scripts only.</summary>
public sealed class TextureFrameAni : Component
{
    public RawImage AniImg = null!;
    public float NextTexTime = 0.1f, ResetWaitTime = 2;
    public Texture[] AniTextures = [];

    protected override void OnStart() => StartTask(Play());

    private IEnumerator Play()
    {
        var (next, reset) = (Wait.Seconds(NextTexTime), Wait.Seconds(ResetWaitTime));
        while (AniTextures.Length > 0)
        {
            foreach (var texture in AniTextures)
            {
                AniImg.Texture = texture;
                yield return next;
            }
            yield return reset;
        }
    }
}
