namespace Arvenhold.Client.Shell;

/// <summary>One tile of the <see cref="ModeSelectController"/>'s ring.</summary>
public sealed class BattleModeController : LinkedItem
{
    public int Index { get; set; }

    public BattleMode Mode { get; private set; }

    /// <param name="data">The tile's <see cref="BattleMode"/>.</param>
    public void InitWithData(object data)
    {
        Mode = (BattleMode)data;
        ZrResourcesHelper.LoadTextureToRawImage(SceneObject.Get<RawImage>(), $"OtherTextures/BattleMode_{(int)Mode:00}.png");
    }
}
