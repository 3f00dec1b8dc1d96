/*
 * Stands ten figures on the board, then changes light, quality and camera step by step. The steps
 * share the scene's light and the current lighting, and each builds on the one before: the quality
 * step puts out the fog that the dusk step lit, and the sky is seen at the lowered quality.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Figures under the settings of light and quality that a battle map and the player can choose.</summary>
public sealed class LightPage : BoardPage
{
    private static readonly string[] Models =
        ["watchtower", "lancer", "colossus", "catapult", "obelisk", "footman", "archer", "aldith", "odo", "aurex"];

    protected override void Furnish()
    {
        BoardCamera.Transform.Position = new Vector3(0, 142, -135);
        // Five figures to a row, centred on x = 0. Index 8 gives (8 % 5 - 2) * 32 = 32 and, being
        // over 4, z = -22; being even, it passes "own".
        foreach (var (index, model) in Models.Index())
            Place(model, (index % 5 - 2) * 32, index < 5 ? 18 : -22, index % 2 == 0 ? "own" : "other");

        var (lighting, lantern) = (Lighting.Current, Board.SceneObject.GetInChildren<Light>()!);
        Step("dusk and fog", () =>
        {
            lantern.Color = Theme.Color("lantern");
            lantern.Transform.Rotation = Quaternion.Euler(new Vector3(24, 70, 0));
            lighting.AmbientIntensity = 0.9f;
            lighting.HasFog = true;
            lighting.FogDensity = 0.0025f;
        });
        Step("lowest quality", () =>
        {
            lantern.CastsShadows = false;
            lighting.HasFog = false;
            lighting.Samples = 0;
            lighting.RenderScale = 0.8f;
        });
        Step("sky", () =>
        {
            BoardCamera.Clear = CameraClear.Sky;
            BoardCamera.Transform.Position = new Vector3(0, 24, -150);
            BoardCamera.Transform.Rotation = Quaternion.Identity;
        });
    }
}
