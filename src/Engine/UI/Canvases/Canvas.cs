namespace Arvenhold.Engine;

/// <summary>
/// The surface that interface objects are drawn on. A root canvas on the screen always covers the whole logical screen;
/// one inside another canvas belongs to that one, unless it overrides the order.
/// </summary>
public sealed class Canvas : UIComponent
{
    /// <summary>How far in front of its camera a canvas stands.</summary>
    public const float PlaneDistance = 100;

    private CanvasDrawing? _drawing;

    /// <summary>Counts on a root canvas only.</summary>
    public CanvasMode Mode
    {
        get;
        set
        {
            field = value;
            FitScreen();
        }
    }

    /// <summary>Counts on a root canvas only. A camera canvas without one is laid over the screen.</summary>
    public Camera? Camera
    {
        get;
        set
        {
            field = value;
            FitScreen();
        }
    }

    /// <summary>Higher lies on top; among equals the later one in the tree.</summary>
    public int Order { get; set; }

    /// <summary>
    /// Sorts a nested canvas by its own order. It then takes hits only with a <see cref="HitTester"/> beside it.
    /// </summary>
    public bool OverrideOrder { get; set; }

    /// <summary>In the world, it is drawn over meshes even where they stand in front of it.</summary>
    public bool IgnoresDepth { get; set; }

    public Canvas Root => Of(Transform.Parent?.SceneObject)?.Root ?? this;

    public bool IsRoot => Of(Transform.Parent?.SceneObject) == null;

    public bool IsInWorld => Root.Mode == CanvasMode.World;

    /// <summary>The camera through which screen points meet this canvas; none when world positions are pixels.</summary>
    public Camera? EventCamera => Root switch
    {
        { Mode: CanvasMode.Overlay } => null,
        { Mode: CanvasMode.World } root => root.Camera.OrNull() ?? Camera.Main,
        var root => root.Camera.OrNull(),
    };

    internal CanvasDrawing Drawing => _drawing ??= new CanvasDrawing(this);

    internal bool TakesHits =>
        (IsRoot && !IsInWorld) || (SceneObject.Get<HitTester>() is { Enabled: true } && (!IsInWorld || EventCamera != null));

    /// <summary>The nearest canvas on an object or above it, active or not.</summary>
    public static Canvas? Of(SceneObject? sceneObject)
    {
        for (var at = sceneObject?.Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.Get<Canvas>() is { } canvas)
                return canvas;
        }
        return null;
    }

    /// <summary>The camera of an object's nearest canvas, which may be none.</summary>
    public static Camera? CameraOf(SceneObject sceneObject) => Of(sceneObject)?.EventCamera;

    protected override void OnAwake() => Cover();

    protected override void OnEnabled()
    {
        CanvasStack.Current.Add(this);
        Cover();
    }

    protected override void OnDisabled() => CanvasStack.Current.Remove(this);

    internal override void LetGo() => _drawing = null;

    internal void FitScreen()
    {
        if (SceneObject is not null && IsActiveAndEnabled)
            Cover();
    }

    private void Cover()
    {
        if (Mode == CanvasMode.World || !IsRoot)
            return;

        var centre = new Vector2(0.5f);
        if (Rect.Size != Screen.Size || Rect.Pivot != centre)
        {
            Rect.AnchorMin = Rect.AnchorMax = Rect.Pivot = centre;
            Rect.SizeDelta = Screen.Size;
        }

        if (EventCamera is not { } camera)
        {
            Place(new Vector3(Screen.Size / 2, 0), Quaternion.Identity, 1);
            return;
        }

        var eye = camera.Transform;
        float planeHeight = 2 * camera.HalfExtentAt(PlaneDistance).Y;
        var ahead = Vector3.Transform(Vector3.UnitZ * PlaneDistance, eye.Rotation);
        Place(eye.Position + ahead, eye.Rotation, planeHeight / Screen.Height);
    }

    /// <summary>Writes only what differs, since every write makes the whole tree work out its placement again.</summary>
    private void Place(Vector3 position, Quaternion rotation, float scale)
    {
        if (Vector3.DistanceSquared(Transform.Position, position) > 1e-7f)
            Transform.Position = position;
        if ((Transform.Rotation - rotation).LengthSquared() > 1e-11f)
            Transform.Rotation = rotation;
        if (Transform.LocalScale != new Vector3(scale))
            Transform.LocalScale = new Vector3(scale);
    }
}

public enum CanvasMode
{
    /// <summary>Laid over everything; world positions are logical pixels.</summary>
    Overlay,

    /// <summary>Fills the view of its camera, in perspective.</summary>
    Camera,

    /// <summary>Stands where its transform puts it.</summary>
    World,
}

/// <summary>Lets a canvas in the world, or a nested one with its own order, take pointer hits.</summary>
public sealed class HitTester : Component;
