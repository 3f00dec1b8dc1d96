namespace BattleLogic;

/// <summary>
/// Shows an effect inside a panel, in place of the one before.
/// For scripts only.
/// </summary>
public sealed class EffectController : Component
{
    public Template? Effect;

    /// <summary>The pace of the effect's clip.</summary>
    public float speed = 1;

    /// <summary>By default the first child of the first child.</summary>
    public SceneObject? panel;

    /// <param name="isPlay">Also starts a clip that does not play by itself.</param>
    public void Play(bool isPlay)
    {
        panel ??= Transform.Children[0].Children[0].SceneObject;
        LogicUtils.ClearAllOldContents(panel.Transform);
        if (Effect?.Instantiate(panel.Transform) is not { } effect)
            return;

        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalScale = Vector3.One;
        if (effect.Get<ClipPlayer>() is not { Clip: not null } player)
            return;
        player.Speed = speed;
        if (isPlay)
            player.Play();
    }

    public void SetEffectLocalPos(Vector3 localPos, Transform parent)
    {
        Transform.SetParent(parent);
        Transform.LocalPosition = localPos;
    }
}
