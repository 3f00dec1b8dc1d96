namespace BattleLogic;

/// <summary>Shows one of two pictures in the image beside it. For scripts only.</summary>
public sealed class BattleResultTexture : Component
{
    public Texture? DefeatTexture, VictoryTexture;

    /// <summary>True for a victory.</summary>
    public bool Result
    {
        set => SceneObject.Get<RawImage>()!.Texture = value ? VictoryTexture : DefeatTexture;
    }
}
