namespace Arvenhold.Engine;

public enum CameraClear
{
    Color,

    /// <summary>A gradient of the <see cref="Lighting"/>'s ambient colours.</summary>
    Sky,

    /// <summary>Keeps what earlier cameras drew.</summary>
    DepthOnly,
}

/// <summary>
/// Looks along its object's forward axis. Screen points are logical units from the bottom left (pixels of the target
/// texture when it has one); their Z is the depth in front of the camera.
/// </summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>The vertical angle of view in degrees.</summary>
    public float FieldOfView = 60;

    /// <summary>When above 0 the camera has no perspective and sees this far up and down from its centre.</summary>
    public float OrthographicSize;

    public float Near = 0.3f;
    public float Far = 1000;

    /// <summary>One bit for each layer that is drawn.</summary>
    public int LayerMask = ~0;

    public CameraClear Clear = CameraClear.Color;
    public Color Background = new(0.055f, 0.078f, 0.125f, 1);

    /// <summary>Where the picture goes instead of the screen.</summary>
    public RenderTexture? TargetTexture;

    /// <summary>Raised every frame after the camera has drawn, also without a window.</summary>
    public event Action? Drawn;

    /// <summary>The cameras that are switched on, in drawing order.</summary>
    public static IReadOnlyList<Camera> All => Stage.Current.Cameras;

    /// <summary>The first camera that is switched on and tagged "MainCamera".</summary>
    public static Camera? Main => Stage.Current.Cameras.Find(static camera => camera.SceneObject.Tag == MainTag);

    /// <summary>Cameras of a higher order draw later.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (Stage.Current.Cameras.Remove(this))
                Stage.Current.Add(this);
        }
    }

    public Vector2 ScreenSize => TargetTexture == null ? Screen.Size : TargetTexture.Size;

    public float Aspect => ScreenSize.X / ScreenSize.Y;

    internal bool IsOrthographic => OrthographicSize > 0;

    public bool Sees(int layer) => (LayerMask & (1 << layer)) != 0;

    public Vector3 WorldToScreen(Vector3 world)
    {
        var local = Vector3.Transform(world - Transform.Position, Quaternion.Conjugate(Transform.Rotation));
        var extent = HalfExtentAt(local.Z);
        var centred = extent.Y == 0 ? Vector2.Zero : new Vector2(local.X, local.Y) / extent;
        return new Vector3((centred + Vector2.One) / 2 * ScreenSize, local.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var centred = new Vector2(screen.X, screen.Y) / ScreenSize * 2 - Vector2.One;
        var local = new Vector3(centred * HalfExtentAt(screen.Z), screen.Z);
        return Transform.Position + Vector3.Transform(local, Transform.Rotation);
    }

    /// <summary>The ray through a screen point, starting on the near plane.</summary>
    public Ray ScreenPointToRay(Vector2 screen)
    {
        var centred = screen / ScreenSize * 2 - Vector2.One;
        var direction = IsOrthographic ? Vector3.UnitZ : Vector3.Normalize(new Vector3(centred * HalfExtentAt(1), 1));
        return new Ray(ScreenToWorld(new Vector3(screen, Near)), Vector3.Transform(direction, Transform.Rotation));
    }

    /// <summary>Half the width and height of what is seen at a depth.</summary>
    public Vector2 HalfExtentAt(float depth) =>
        new Vector2(Aspect, 1) * (IsOrthographic ? OrthographicSize : depth * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2));

    internal void RaiseDrawn() => Listeners.Raise(Drawn);

    protected override void OnEnabled() => Stage.Current.Add(this);

    protected override void OnDisabled() => Stage.Current.Cameras.Remove(this);
}
