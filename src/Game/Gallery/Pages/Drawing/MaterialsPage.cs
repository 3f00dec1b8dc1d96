/*
 * Places the same model eight times, each with its own shader and tint, and captions it with the
 * name of the look. The table of looks drives the loop in Furnish, so a new row there brings a new
 * figure. The last step leaves the board for the backdrop and shows models among controls instead.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>One figure in each look that a unit can take on.</summary>
public sealed class MaterialsPage : BoardPage
{
    /// <summary>
    /// Property names the shader colour that Value overrides, so it has to be one that the shader
    /// in the same row reads.
    /// </summary>
    private static readonly (string Label, string Shader, string Property, Color Value)[] Looks =
    [
        ("unit", "Q38/BattleUnitStandard", "_Color", Color.White),
        ("chosen", "Q38/BattleUnitStandard", "_RimColor", Color.Green),
        ("aimed at", "Hidden/RimLightSpce", "_RimColor", Color.Red),
        ("plain", "Legacy Shaders/Transparent/Cutout/Diffuse", "_Color", Color.White),
        ("translucent", "Legacy Shaders/Transparent/Diffuse", "_Color", Color.White.WithAlpha(0.5f)),
        ("ghost", "Effect/Additive", "_TintColor", Color.FromBytes(16, 70, 103)),
        ("last words", "Effect/Additive", "_TintColor", Color.FromBytes(24, 74, 940)),
        ("grey", "UI/Default Gray", "_Color", Color.White),
    ];

    protected override void Furnish()
    {
        BoardCamera.Transform.Position = new Vector3(0, 132, -125);
        foreach (var (index, (label, shader, property, value)) in Looks.Index())
        {
            // Four figures to a row, centred by the 1.5: index 5 stands at x = (1 - 1.5) * 36 =
            // -18 and z = -24.
            var figure = Place("aldith", (index % 4 - 1.5f) * 36, index < 4 ? 18 : -24);
            var material = new Material(shader);
            material.SetKeyword(Material.RimLightKeyword, true);
            foreach (var part in figure.GetAllInChildren<MeshRenderer>())
            {
                // The parts of a figure share one material, while the colour goes into the
                // overrides of each renderer and not into the material.
                part.SharedMaterial = material;
                part.Overrides.SetColor(property, value);
            }
            var caption = new SceneObject(label, Board).Add<TextRenderer>();
            caption.Value = label;
            caption.CharacterSize = 2.8f;
            caption.FacesViewer = true;
            caption.Transform.Position = figure.Transform.Position + new Vector3(0, 2, -12);
        }

        Step("on a screen", ShowOnScreen);
    }

    /// <summary>
    /// The two ways of showing a model among controls: straight in the canvas, and through a camera of its own.
    /// </summary>
    private void ShowOnScreen()
    {
        // The board makes way for the backdrop, before which the canvas models stand.
        Board.SceneObject.Active = false;
        Backdrop.Active = true;
        var inCanvas = Instantiate("BuildOut/ArmyAnimator/auto/lancer/lancer", Stage).Transform;
        inCanvas.LocalPosition = new Vector3(-400, -280, 0);
        inCanvas.LocalScale = new Vector3(180);
        inCanvas.LocalRotation = Quaternion.Euler(new Vector3(0, 130, 0));
        MeshRenderer.SetTeamColor(inCanvas.SceneObject, Theme.Color("own"));

        var preview = Show("Gallery/Drawing/Preview");
        // One texture joins the two ends: the preview's camera draws into it and the raw image
        // shows it.
        preview.Get<RawImage>()!.Texture = preview.GetInChildren<Camera>()!.TargetTexture = new RenderTexture(640, 640);
    }
}
