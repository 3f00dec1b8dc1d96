namespace Arvenhold.Engine;

internal readonly record struct LooseMesh(Mesh Mesh, int SubMesh, Matrix4x4 LocalToWorld, Material Material, int Layer);

/// <summary>Everything in the world that is switched on and has a say in the picture.</summary>
internal sealed class Stage
{
    private readonly List<LooseMesh> _looseMeshes = [];
    private readonly List<Camera> _notified = [];
    private int _looseFrame;

    /// <summary>Where nothing is drawn, a frame counts as drawn at that stage.</summary>
    private Stage() => World.Current.On(FrameStage.Drawing, () =>
    {
        if (Graphics.Device == null)
            NoticeDrawn();
    });

    public static Stage Current => World.Single<Stage>();

    /// <summary>In drawing order.</summary>
    public List<Camera> Cameras { get; } = [];

    public List<Renderer> Renderers { get; } = [];
    public List<Light> Lights { get; } = [];

    /// <summary>The meshes that were handed in for this frame.</summary>
    public List<LooseMesh> LooseMeshes
    {
        get
        {
            if (_looseFrame != Clock.Frame)
                _looseMeshes.Clear();
            _looseFrame = Clock.Frame;
            return _looseMeshes;
        }
    }

    public void AddLooseMesh(in LooseMesh mesh) => LooseMeshes.Add(mesh);

    public void Add(Camera camera)
    {
        var index = Cameras.Count;
        while (index > 0 && Cameras[index - 1].Order > camera.Order)
            index--;
        Cameras.Insert(index, camera);
    }

    public void Add(Renderer renderer)
    {
        renderer.StageIndex = Renderers.Count;
        Renderers.Add(renderer);
    }

    public void Remove(Renderer renderer)
    {
        if (renderer.StageIndex < 0)
            return;
        var last = Renderers[^1];
        Renderers[last.StageIndex = renderer.StageIndex] = last;
        Renderers.RemoveAt(Renderers.Count - 1);
        renderer.StageIndex = -1;
    }

    /// <summary>Tells the cameras' listeners that the frame is drawn; they may switch cameras meanwhile.</summary>
    public void NoticeDrawn()
    {
        _notified.AddRange(Cameras);
        foreach (var camera in _notified)
            camera.RaiseDrawn();
        _notified.Clear();
    }
}
