namespace Arvenhold.Client.UI;

/// <summary>A sheet of frames that can also play for one pass only. For scripts only.</summary>
public sealed class uvzouge_new : uvzouge_fromjs
{
    /// <summary>After one pass the whole object is destroyed.</summary>
    public bool isOnce;

    private float _startTime;

    protected override void OnStart()
    {
        _startTime = Clock.Time;
        base.OnStart();
    }

    protected override void OnUpdate()
    {
        if (isOnce && Clock.Time - _startTime >= FrameCount / framesPerSecond)
            SceneObject.Destroy();
        else
            base.OnUpdate();
    }
}
