namespace Arvenhold.Client.Core;

// Components that a developer puts on an object to see what the engine does. They speak at error level, to be noticed.

/// <summary>
/// Keeps the size of the box around its object's collider where a script or a debugger can read it.
/// For scripts only.
/// </summary>
public sealed class TempTestShapeBounds : Component
{
    public Collider col = null!;
    public float x, y, z;

    protected override void OnStart() => col = SceneObject.Get<Collider>()!;

    protected override void OnUpdate()
    {
        var size = col.Bounds.Size;
        x = size.X;
        y = size.Y;
        z = size.Z;
    }
}

/// <summary>
/// Shows whether an event at one second of the clip "issue" fires, when the clip goes on or is started anew.
/// For scripts only.
/// </summary>
public sealed class TestAnimation : Component
{
    private const string Clip = "issue";

    public bool PlayOnce;
    public bool StopCurrentAndPlayOnce;

    private ClipPlayer _anim = null!;

    public void DoEvent() => Log.Error("DoEvent");

    protected override void OnStart()
    {
        _anim = SceneObject.Get<ClipPlayer>()!;
        var clip = _anim.GetClip(Clip)!.Copy();
        clip.AddEvent(1, nameof(DoEvent));
        _anim.AddClip(clip);
        _anim.Play(Clip);
    }

    protected override void OnUpdate()
    {
        if (StopCurrentAndPlayOnce)
            _anim.Stop();
        if (PlayOnce || StopCurrentAndPlayOnce)
            _anim.Play(Clip);
        PlayOnce = StopCurrentAndPlayOnce = false;
    }
}

/// <summary>Makes every frame slow. For scripts only.</summary>
public sealed class TestFPS : Component
{
    public int sleepTimeMS;

    protected override void OnUpdate() => Thread.Sleep(Math.Max(0, sleepTimeMS));
}

/// <summary>Lets a clip's event or a button take an effect away. For scripts only.</summary>
public sealed class TestOpenBoxEff : Component
{
    public void Hide() => SceneObject.Destroy();
}

/// <summary>Logs every frame, which shows how long <see cref="Clear"/> holds the game up. For scripts only.</summary>
public sealed class TestAssetLoad : Component
{
    public void Clear()
    {
        Assets.UnloadUnused();
        GC.Collect();
    }

    protected override void OnStart() => StartTask(test());

    private static IEnumerator test()
    {
        while (true)
        {
            Log.Error("load");
            yield return null;
        }
    }
}

/// <summary>Looks up all the images below it, for a profiler to time. For scripts only.</summary>
public sealed class TestImageAtlas : Component
{
    protected override void OnStart() => SceneObject.GetAllInChildren<Image>(includeInactive: true);
}
