/*
 * Builds the visible figure of a card and can preload the assets for it. Create makes the body
 * first, because the weapon hangs from its hand and the mount from its root, and hands the
 * finished parts to ArmyAnimator last. Models are instantiated at once, while textures arrive
 * later through LoadTextureToRenderer. A missing body ends the build with null; a missing weapon
 * or mount is logged and the figure goes on without it. Preload must name the same paths as the
 * building methods, or the load is wasted.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// Puts a figure together from what its card names: body, weapon, mount, textures and clips. A name that is empty or "0"
/// means that there is no such part; the carved figures have everything in their body.
/// </summary>
public static partial class ArmyCreator
{
    private const string Figures = "BuildOut/ArmyAnimator/auto/";
    private const string Max = "_max";
    private const float WeaponScale = 0.01f;
    private const float FoilFootScale = 0.08f;

    /// <summary>
    /// Keeps the path up to its last slash: "a/b/c" gives the folder "a/b/" below Figures. Without
    /// a slash, LastIndexOf returns -1, the length becomes 0 and the result is Figures itself.
    /// </summary>
    public static string ClipFolderOf(ArmyCardModel card) =>
        Figures + card.ModelRolePath[..(card.ModelRolePath.LastIndexOf('/') + 1)];

    public static SceneObject? Create(ArmyCardModel card, bool isMax, bool isPreview)
    {
        if (CreateCharacter(card, isMax) is not { } character)
            return null;

        CreateWeapon(card, character);
        var horse = CreateGeneralHorse(card, character, isMax);
        CreateHorseMat(card, character, isMax);
        CreateAnim(card, character, horse, isMax, isPreview);
        return character;
    }

    /// <summary>Starts loading what the figure needs in a battle, so that its first arrival does not stall the fight.</summary>
    public static void Preload(ArmyCardModel card)
    {
        // GearPath gives null for a weapon or mount that the card lacks; OfType drops those
        // entries below.
        string?[] templates = [$"{Figures}{card.ModelRolePath}.prefab", GearPath(card.ModelWeapon), GearPath(card.ModelHorse)];
        foreach (string path in templates.OfType<string>().Concat(HasFoil(card) ? [FoilHand(card), FoilFoot(card)] : []))
            ZrResources.LoadAsync<Template>(path);

        PreloadTexture(SkinPath(card, isMax: false));
        PreloadTexture(TexturePath(card.MatWeapon, card.Faction, isMax: false));
        PreloadTexture(TexturePath(card.MatHorse, card.Faction, isMax: false));
        // Only the plain clips are preloaded, in line with the textures above, since "_max" assets
        // are for use outside a battle.
        foreach (string path in ClipsOf(card, isMax: false, isPreview: false).ClipPaths.Values.OfType<string>())
            ZrResources.LoadAsync<AnimationClip>(path + ".anim");
    }

    public static SceneObject? Instantiate(string path, Transform? parent = null) =>
        ZrResources.Load<Template>(path)?.Instantiate(parent);

    public static SceneObject? PartOf(SceneObject? model, string name) =>
        model == null ? null : ArmyBaseController.GetAnchorByName(name, model)?.SceneObject;

    private static bool IsNamed(string name) => name.Trim() is not ("" or "0");

    private static string? GearPath(string name) => IsNamed(name) ? $"BuildOut/ModelPrefabs/{name}.prefab" : null;

    /// <summary>
    /// Tries the "_max" body first when it is wanted and falls back to the plain one. The error is
    /// logged only when neither can be had, and it names the path tried first.
    /// </summary>
    private static SceneObject? CreateCharacter(ArmyCardModel card, bool isMax)
    {
        string plain = Figures + card.ModelRolePath, wanted = isMax ? plain + Max : plain;
        if ((Instantiate(wanted + ".prefab") ?? (isMax ? Instantiate(plain + ".prefab") : null)) is not { } character)
        {
            Log.Error("ERROR! 加载人物模型失败:" + wanted);
            return null;
        }

        character.Name = $"{card.Name}({card.Faction} : {Path.GetFileName(wanted)})";
        // The clips are played through the ArmyAnimator that CreateAnim sets up, not through the
        // template's own player.
        character.DestroyComponent<ClipPlayer>();
        LoadTextureToRenderer(character, SkinPath(card, isMax), UnitShader);
        // The condition also assigns: the glow is switched off for a "_max" figure, and its
        // texture is loaded only when it stays on.
        if (PartOf(character, "glow") is { } glow && (glow.Active = !isMax))
            LightGlow(glow, "BattleHero/txt_role_flow.png", card.Faction, opponentRed: 0.35f);
        CreateFlashCardEff(character, card);
        return character;
    }

    private static void CreateWeapon(ArmyCardModel card, SceneObject character)
    {
        if (GearPath(card.ModelWeapon) is not { } path)
            return;
        // The card gives the prefix of the hand, so "R" looks for "R_Hand".
        if (PartOf(character, card.WeaponHand + "_Hand") is not { } hand)
        {
            Log.Error($"没有这个手:{card.WeaponHand}_Hand");
            return;
        }

        if (Hang(path, hand, WeaponScale) is not { } weapon)
        {
            Log.Error("没有此武器模型的预置：" + path);
            return;
        }

        // The glow waits for the weapon's texture, by which time the weapon may have been
        // destroyed. A card without a weapon texture never gets here, so its glow stays as the
        // template has it.
        LoadTextureToRenderer(weapon, TexturePath(card.MatWeapon, card.Faction, isMax: false), CutoutShader, onFinished: () =>
        {
            if (weapon == null || weapon.Child("glow") is not { } glow)
                return;
            glow.Active = true;
            LightGlow(glow, "BattleWeapon/txt_weapon_flow.png", card.Faction, opponentRed: 0.55f);
        });
    }

    private static SceneObject? CreateGeneralHorse(ArmyCardModel card, SceneObject character, bool isMax)
    {
        if (GearPath(card.ModelHorse) is not { } path)
            return null;
        var horse = Hang(path, character, 1);
        if (horse == null)
            Log.Error("没有此坐骑模型的预置:" + path);
        // A mount that failed to load is null here, which LoadTextureToRenderer ignores. The tag
        // limits the texture to parts with "horse" in their name, in any case.
        LoadTextureToRenderer(horse, TexturePath(card.MatHorse, card.Faction, isMax), UnitShader, tag: "horse");
        return horse;
    }

    /// <summary>For a mount that is part of the body.</summary>
    private static void CreateHorseMat(ArmyCardModel card, SceneObject character, bool isMax) =>
        LoadTextureToRenderer(PartOf(character, "Horse"), TexturePath(card.MatHorse, card.Faction, isMax), UnitShader);

    /// <summary>
    /// The part "ignore_small_anim" serves as a marker: only its presence is passed on.
    /// </summary>
    private static void CreateAnim(ArmyCardModel card, SceneObject character, SceneObject? horse, bool isMax, bool isPreview) =>
        character.GetOrAdd<ArmyAnimator>().Init(
            ClipsOf(card, isMax, isPreview), null, horse, PartOf(character, "ignore_small_anim") != null);

    /// <summary>
    /// A preview keeps only the idle clip, so the other paths are null. Clips are sought in the
    /// folder of the body's model.
    /// </summary>
    private static ArmyAnimPreloadInfo ClipsOf(ArmyCardModel card, bool isMax, bool isPreview)
    {
        string folder = ClipFolderOf(card);
        return new ArmyAnimPreloadInfo(
            Real(card.AnimBuild), Real(card.AnimBirth), GetMaxAnimPath(folder, isMax, card.AnimIdle), Real(card.AnimAttack),
            Real(card.AnimIssue), Real(card.AnimRepel), Real(card.AnimRun), Real(card.AnimDead), Real(card.AnimWin));

        string? Real(string name) => isPreview ? null : GetMaxAnimPath(folder, isMax, name);
    }

    /// <summary>
    /// Of several names separated by ';' only the first counts: "run1;run2" gives "run1", or
    /// "run1_max" at full quality. The extension is left for the loader to add, as Preload does.
    /// </summary>
    private static string? GetMaxAnimPath(string dirPath, bool isMax, string animPath) =>
        IsNamed(animPath) ? dirPath + animPath.Split(';')[0] + (isMax ? Max : "") : null;

    /// <summary>
    /// Props get no foil effects even when their card is a flash card.
    /// </summary>
    private static bool HasFoil(ArmyCardModel card) => card.IsFlashCard && card.Type != CardType.Prop;

    private static string FoilHand(ArmyCardModel card) => $"BuildOut/Art/Effect_Q38/ef_rail_shanka_{card.Race}.prefab";

    private static string FoilFoot(ArmyCardModel card) => $"BuildOut/Art/Effect_Q38/ef_buff_shanka_{card.Race}.prefab";

    private static void CreateFlashCardEff(SceneObject character, ArmyCardModel card)
    {
        if (!HasFoil(card))
            return;
        LoadFlashCardEff(PartOf(character, "L_Hand"), FoilHand(card), 1);
        LoadFlashCardEff(PartOf(character, "R_Hand"), FoilHand(card), 1);
        LoadFlashCardEff(PartOf(character, "buff_foot"), FoilFoot(card), FoilFootScale);
    }

    /// <summary>
    /// The right side is evaluated only if Hang returned a part, which it does only for a parent
    /// that exists; hence the "!" holds.
    /// </summary>
    private static void LoadFlashCardEff(SceneObject? parent, string path, float scale) =>
        Hang(path, parent, scale)?.Transform.LocalRotation = parent!.Transform.LocalRotation;

    private static SceneObject? Hang(string path, SceneObject? holder, float scale)
    {
        // The holder is checked before instantiating, so that no stray part appears at top level.
        if (holder == null || Instantiate(path, holder.Transform) is not { } part)
            return null;
        var place = part.Transform;
        // Replaces whatever placement the template has, so the part sits exactly at its holder's
        // origin.
        place.LocalPosition = Vector3.Zero;
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = new Vector3(scale);
        return part;
    }
}
