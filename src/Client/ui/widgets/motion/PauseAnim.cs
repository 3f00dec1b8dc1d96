namespace Arvenhold.Client.UI;

/// <summary>Lets the clips below its object run at their own speed again after a script has held them.</summary>
public sealed class PauseAnim : Component
{
    private List<ClipPlayer> _anims = [];
    private bool _isPause;

    public static void AttachTo(SceneObject go) => go.GetOrAdd<PauseAnim>();

    public static void SetSpeed(ClipPlayer? anim, float speed) => anim.OrNull()?.Speed = speed;

    protected override void OnEnabled() => (_isPause, _anims) = (false, SceneObject.GetAllInChildren<ClipPlayer>());

    protected override void OnFixedStep()
    {
        if (!_isPause)
            return;
        _isPause = false;
        _anims.ForEach(static anim => SetSpeed(anim, 1));
    }
}
