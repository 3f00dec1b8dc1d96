namespace BattleLogic;

/// <summary>The part of an effect that lies on the ground, however high the effect bursts.</summary>
public sealed class OnGround : Component
{
    private const float Height = 0.5f;

    protected override void OnAwake() => Transform.Position = Transform.Position.WithY(Height);
}
