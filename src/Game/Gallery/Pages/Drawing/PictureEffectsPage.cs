/*
 * Shows cells of picture effects and tints one of them. The sample's renderers get the mask tint
 * shader before the MaskTint component is added, and a later step recolours through that same
 * component.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Waves in texts, distortions, frame animations, the mask tint and the vignette.</summary>
public sealed class PictureEffectsPage : CellsPage
{
    protected override void Build()
    {
        ShowCells("Gallery/Drawing/PictureEffects");
        foreach (var part in Sample("MaskTint").GetAllInChildren<Renderer>())
            part.Shader = Shader.Find("Mobile/Diffuse Mask Tint");
        var tint = Sample("MaskTint").Add<MaskTint>();
        tint.SetColor(Theme.Color("good"));

        Step("another tint", () => tint.SetColor(Theme.Color("bad")));
        Step("a second later", () => Pilot.Wait(0.4));
    }
}
