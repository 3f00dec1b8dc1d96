namespace Arvenhold.Client.Res;

/// <summary>What "BuildOut/Sprite/atlas/name.asset" holds: one sprite of that atlas.</summary>
public sealed class ZrSpriteContainer(Sprite sprite) : Asset
{
    public Sprite sprite { get; } = sprite;
}
