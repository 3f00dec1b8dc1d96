namespace Arvenhold.Engine;

/// <summary>Draws a mesh where its object is.</summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh;
    public bool CastsShadows = true;

    /// <summary>Multiplies the faces that a model marks as its side's: cloth, banners, the base ring.</summary>
    public Color TeamColor = Color.White;

    /// <summary>Gives the renderer one of the built-in meshes.</summary>
    [NotCopied]
    public Shape Shape
    {
        get;
        set => Mesh = Shapes.Get(field = value);
    }

    public Box LocalBounds => Mesh == null ? default : Mesh.Bounds;

    public override Box Bounds => LocalBounds.Transformed(Transform.LocalToWorld);

    private protected override string DefaultShader => "Standard";

    /// <summary>Gives every part of a model its side's colour.</summary>
    public static void SetTeamColor(SceneObject model, Color color)
    {
        foreach (var part in model.GetAllInChildren<MeshRenderer>(includeInactive: true))
            part.TeamColor = color;
    }
}

/// <summary>A part of a figure's body, as opposed to its weapon and to plain meshes hung on it.</summary>
public sealed class BodyRenderer : MeshRenderer
{
    private protected override string DefaultShader => "Q38/BattleUnitStandard";
}
