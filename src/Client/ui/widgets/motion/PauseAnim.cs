namespace Arvenhold.Client.UI;

/// <summary>
/// Holds the clips below its object through a pause of the game, also those that run on real time.
/// For scripts only.
/// </summary>
public sealed class PauseAnim : Component
{
    private List<ClipPlayer> _anims = [];
    private bool _isPause;

    public static void AttachTo(SceneObject go) => go.GetOrAdd<PauseAnim>();

    public static void SetSpeed(ClipPlayer? anim, float speed) => anim.OrNull()?.Speed = speed;

    /// <summary>The clips go on with the game's next fixed step.</summary>
    public void Pause()
    {
        _isPause = true;
        _anims.ForEach(static anim => SetSpeed(anim, 0));
    }

    protected override void OnEnabled() => _anims = SceneObject.GetAllInChildren<ClipPlayer>();

    protected override void OnFixedStep() => GoOn();

    protected override void OnDisabled() => GoOn();

    private void GoOn()
    {
        if (!_isPause)
            return;
        _isPause = false;
        _anims.ForEach(static anim => SetSpeed(anim, 1));
    }
}
