/*
 * Turns a card's texture names into paths, loads the textures asynchronously and puts them on a
 * figure's mesh renderers. LoadTextureToRenderer gives the parts a fresh material at once, and
 * FinishLoadRender adds the texture when it arrives. By then the figure may be gone, so the
 * callbacks check that their objects still exist.
 */
using Arvenhold.Client.Cards;
using ZrResourcesInternal;

namespace BattleLogic;

public static partial class ArmyCreator
{
    public const string CutoutShader = "Legacy Shaders/Transparent/Cutout/Diffuse";

    private const string UnitShader = "Q38/BattleUnitStandard";

    /// <summary>
    /// For example, "horse_#" becomes "horse_lan" for blue and "horse_hong" otherwise.
    /// </summary>
    public static string WithSideColor(string path, bool isBlue) => path.Replace("#", isBlue ? "lan" : "hong").Trim();

    /// <summary>Null for no texture. Only the player's own figures wear blue, not a teammate's.</summary>
    public static string? TexturePath(string name, CardFaction faction, bool isMax) =>
        IsNamed(name) ? $"{WithSideColor(name, faction == CardFaction.Local)}{(isMax ? Max : "")}.png" : null;

    public static void PreloadTexture(string? path)
    {
        if (path != null)
            ZrResourcesHelper.LoadTextureFromContainerAsync(path, null);
    }

    /// <summary>
    /// The parts are black until the texture arrives. With a <paramref name="tag"/>, only those named after it.
    /// </summary>
    public static void LoadTextureToRenderer(
        SceneObject? renderGo, string? imagePath, string shader, string tag = "", Action? onFinished = null)
    {
        // Without a model or a usable path this returns before anything is touched, and onFinished
        // is not called.
        if (renderGo == null || !ResourceLoading.IsValidPath(imagePath))
            return;

        // Effect parts, marked by "ef_" in their name, keep the material they came with.
        var parts = renderGo.GetAllInChildren<MeshRenderer>().FindAll(part =>
            !part.SceneObject.Name.Contains("ef_") && part.SceneObject.Name.Contains(tag, StringComparison.OrdinalIgnoreCase));
        foreach (var part in parts)
        {
            part.SharedMaterial = new Material(shader);
            part.Overrides.SetColor("_Color", Color.Black);
        }

        Load(imagePath);

        void Load(string path) => ZrResourcesHelper.LoadTextureFromContainerAsync(path, texture =>
        {
            // A missing "_max" texture is asked for once more without the suffix: "body_max.png"
            // becomes "body.png". That name no longer ends in it, so a second miss goes on to
            // FinishLoadRender.
            if (texture == null && Path.GetFileNameWithoutExtension(path).EndsWith(Max))
            {
                Load(path.Replace(Max, ""));
                return;
            }

            FinishLoadRender(parts, texture, onFinished);
        });
    }

    private static void FinishLoadRender(List<MeshRenderer> valideRenders, Texture? texture, Action? onFinished)
    {
        // A failed load leaves the parts black, yet onFinished still runs.
        foreach (var part in valideRenders.Where(part => part != null && texture != null))
        {
            part.Overrides.SetTexture(Material.MainTextureProperty, texture);
            part.Overrides.SetColor("_Color", Color.White);
        }

        onFinished?.Invoke();
    }

    /// <summary>A crystal names two textures, which are put on its parts instead.</summary>
    private static string? SkinPath(ArmyCardModel card, bool isMax) =>
        card.MatRolePath.Contains(';') ? null : TexturePath(card.MatRolePath, card.Faction, isMax);

    private static void LightGlow(SceneObject glow, string texture, CardFaction faction, float opponentRed) =>
        LoadTextureToRenderer(glow, texture, "Particles/Additive", onFinished: () =>
        {
            // Other factions keep the glow untinted. The tint goes only on the glow's own
            // renderer, not on its children.
            if (faction is CardFaction.Local or CardFaction.Opponent)
            {
                var tint = faction == CardFaction.Local ? new Color(0, 0.15f, 1, 1) : new Color(opponentRed, 0, 0, 1);
                glow.OrNull()?.Get<Renderer>()?.Overrides.SetColor("_TintColor", tint);
            }
        });
}
