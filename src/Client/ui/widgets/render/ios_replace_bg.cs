namespace Arvenhold.Client.UI;

/// <summary>
/// Shows a built-in background until the server's switches are known, and during a store review.
/// For scripts only.
/// </summary>
public sealed class ios_replace_bg : Component
{
    public RawImage bgImage = null!;

    /// <summary>Below "BuildIn/".</summary>
    public string replacePath = "";

    protected override void OnAwake()
    {
        if (ConfigSystem.GetInstance().loaded && !LogicUtils.IsOpenIOSVerifying())
            return;

        bgImage.Texture = Assets.Load<Texture>("BuildIn/" + replacePath);
        if (bgImage.Texture == null)
            Log.Error("纹理加载失败：" + replacePath);
    }
}
