namespace BattleLogic;

/// <summary>
/// Translucent copies of a figure's present pose that grow, slide back and fade. They move along with the figure.
/// </summary>
public sealed class BattleCryFX : Component
{
    public int imageCount = 1;
    public float interval = 0.1f;
    public float fadeoutTime = 1.6f;
    public float startAlpha = 0.8f;
    public float startScale = 1;
    public float endScale = 2.3f;

    /// <summary>How far a ghost ends in front of the figure; below 0, behind it.</summary>
    public float frontBackTranslate = -8;

    /// <summary>The powers to which a ghost's progress is raised: below 1 it starts fast, above 1 slowly.</summary>
    public float alphaTween = 2, scaleTween = 0.11f, translateTween = 0.21f;

    public Material? material;

    private readonly List<GhostImage> _imageList = [];

    public IReadOnlyList<GhostImage> Images => _imageList;

    public void Play() => Play(imageCount, interval, fadeoutTime, null);

    /// <param name="rootNodes">Parts of the names of the limbs to copy; none copies the whole figure.</param>
    public void Play(int imageCount, float interval, float fadeoutTime, string[]? rootNodes) =>
        StartTask(DoEffect(imageCount, interval, fadeoutTime, rootNodes));

    protected override void OnLateUpdate()
    {
        for (int i = 0; i < _imageList.Count; i++)
        {
            var ghost = _imageList[i];
            float progress = (ghost.lifetime += Clock.Delta) / ghost.fadeoutTime;
            if (progress > 1)
            {
                ghost.Dispose();
                _imageList.RemoveAt(i--);
                continue;
            }
            ghost.Draw(
                Transform.Forward * frontBackTranslate * MathF.Pow(progress, translateTween),
                float.Lerp(startScale, endScale, MathF.Pow(progress, scaleTween)),
                Math.Max(0, startAlpha - MathF.Pow(progress, alphaTween)));
        }
    }

    protected override void OnDestroyed() => _imageList.ForEach(ghost => ghost.Dispose());

    private IEnumerator DoEffect(int count, float pause, float seconds, string[]? rootNodes)
    {
        for (int i = 0; i < count; i++)
        {
            AddImage(seconds, rootNodes);
            yield return Wait.Seconds(pause);
        }
    }

    private void AddImage(float seconds, string[]? rootNodes)
    {
        var roots = rootNodes?.Select(Transform.FindChildContainsNameRecursive).OfType<Transform>() ?? [Transform];
        var parts = roots.SelectMany(root => root.SceneObject.GetAllInChildren<MeshRenderer>())
            .Where(part => part is { Enabled: true, Mesh: not null }).ToList();
        if (parts.Count > 0)
            _imageList.Add(
                new GhostImage(material ??= new Material("Legacy Shaders/Transparent/Diffuse"), parts, Transform, seconds));
    }
}

/// <summary>One pose, baked into a mesh with a sub-mesh and a material for each part, and drawn without an object.</summary>
public sealed class GhostImage : IDisposable
{
    public readonly Mesh combinedMesh = new();
    public readonly List<Material> materials;
    public readonly float fadeoutTime;
    public float lifetime;

    private readonly Transform _trans;

    public GhostImage(Material material, List<MeshRenderer> parts, Transform trans, float fadeoutTime)
    {
        _trans = trans;
        this.fadeoutTime = fadeoutTime;
        var toFigure = trans.WorldToLocal;
        combinedMesh.Combine([.. parts.Select(part => new MeshPart(part.Mesh!, 0, part.Transform.LocalToWorld * toFigure))],
            false);
        materials = parts.ConvertAll(part => new Material(material) { MainTexture = part.Texture });
    }

    public void Draw(Vector3 translate, float scale, float alpha)
    {
        var toWorld = Matrix4x4.CreateScale(scale) * _trans.LocalToWorld * Matrix4x4.CreateTranslation(translate);
        for (int i = 0; i < materials.Count; i++)
        {
            materials[i].Color = materials[i].Color.WithAlpha(alpha);
            Graphics.DrawMesh(combinedMesh, toWorld, materials[i], _trans.SceneObject.Layer, i);
        }
    }

    public void Dispose()
    {
        combinedMesh.Destroy();
        materials.ForEach(material => material.Destroy());
    }
}
