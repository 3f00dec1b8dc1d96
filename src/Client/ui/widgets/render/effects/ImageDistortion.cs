namespace Arvenhold.Client.UI;

/// <summary>
/// Gives a picture its own copy of its distorting material, fitted to its sprite and seeded by chance.
/// For scripts only.
/// </summary>
public sealed class ImageDistortion : Component
{
    /// <summary>Found beside it when neither is given.</summary>
    public Image? image;

    public RawImage? rawImage;

    private Material? _copiedMat;

    public void Initialize()
    {
        image ??= SceneObject.Get<Image>();
        rawImage ??= SceneObject.Get<RawImage>();
        if (((Graphic?)image ?? rawImage) is not { } picture)
            Log.Error($"{this} found neither an image nor a raw image.");
        else if (image is { Sprite: null })
            Log.Warning("none sprite");
        else if (picture.Material == null)
            Log.Error("not find material");
        else
            FitTo(picture, picture.Material = _copiedMat = new Material(picture.Material));
    }

    /// <summary>Tells the material where in its texture the picture lies, and gives it a seed.</summary>
    internal static void FitTo(Graphic? picture, Material material)
    {
        var area = (picture as Image)?.Sprite?.Uv ?? (picture as RawImage)?.Uv ?? new Rect(0, 0, 1, 1);
        material.SetVector(Distortion.Area, new Vector4(area.Min.X, area.Min.Y, area.Max.X, area.Max.Y));
        material.SetFloat(Distortion.Seed, Chance.Range(0f, 10f));
    }

    protected override void OnEnabled()
    {
        if (_copiedMat == null)
            Initialize();
    }

    protected override void OnStart() => OnEnabled();

    protected override void OnDestroyed() => _copiedMat?.Destroy();
}
