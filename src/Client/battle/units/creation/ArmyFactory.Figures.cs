/*
 * Makes the bodies that units wear on the field, with their colliders, and the things around them:
 * crystals, banners, shadows and effects in a side's colour. CreateCardObject is the common path
 * and leaves the assembly to ArmyCreator; CreateCrystal builds on it and then textures the
 * crystal's parts itself. The preload branches have to use the same paths as the real ones, so
 * both are derived from the same card.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Shell;

namespace BattleLogic;

// The figures, and what stands around them. With isPreLoadRes, a method only starts loading what it would use.
public static partial class ArmyFactory
{
    private const string ShadowPath = "BuildOut/SceneTemplates/yingzi.prefab";
    private const string FlagShader = "Effect/Unlit/TransparentCullOff";
    /// <summary>
    /// In world terms before scaling, a card's radius of 0.1 becomes 0.3, while 0.5 stays as it is.
    /// </summary>
    private const float LeastRadius = 0.3f;
    private const float ShadowShare = 1 / 6f;

    /// <summary>
    /// The opponent's banner stands at the same place with Z negated, at -70.
    /// </summary>
    private static readonly Vector3 OwnFlagPlace = new(90, 0, 70);

    /// <summary>Outside a battle there is room for the more detailed "_max" assets.</summary>
    private static bool IsFullQuality =>
        ZrSceneManager.inst.CurSceneData?.cmd is { } screen && !screen.Contains("Map_") && !screen.Contains("BattleLoading");

    /// <summary>
    /// The card's figure at top level, with its <see cref="ArmyAnimator"/> and collider; null when it has none.
    /// </summary>
    public static SceneObject? CreateCardObject(ArmyCardModel cardModel, bool isPreLoadRes, bool isPreview)
    {
        // Null is the normal result here, not a failure, so callers must check the flag before
        // they treat null as an error.
        if (isPreLoadRes)
        {
            ArmyCreator.Preload(cardModel);
            return null;
        }

        var character = ArmyCreator.Create(cardModel, IsFullQuality, isPreview);
        if (character != null)
            AddCollider(character, cardModel.ColliderCenter, cardModel.ColliderRadius, cardModel.ColliderHeight);
        return character;
    }

    public static SceneObject? CreateCrystal(CrystalCardModel model, bool isPreLoadRes)
    {
        var crystal = CreateCardObject(model, isPreLoadRes, isPreview: false);
        // The opponent's crystal is turned half round. While preloading there is no crystal, and
        // the assignment is skipped.
        if (model.Faction == CardFaction.Opponent)
            crystal?.Transform.LocalEulerAngles = new Vector3(0, 180, 0);

        // Pairs parts with names by position: "a;b" puts a on "crystal02" and b on "RZT". Zip
        // stops at the shorter list, so with a single name "RZT" gets no texture and a third name
        // is ignored.
        foreach (var (part, texture) in ((string[])["crystal02", "RZT"]).Zip(model.MatRolePath.Split(';')))
        {
            // Null when the name is empty or "0"; both calls below then do nothing.
            string? path = ArmyCreator.TexturePath(texture, model.Faction, isMax: false);
            if (isPreLoadRes)
                ArmyCreator.PreloadTexture(path);
            else
                ArmyCreator.LoadTextureToRenderer(ArmyCreator.PartOf(crystal, part), path, ArmyCreator.CutoutShader);
        }

        return crystal;
    }

    /// <summary>Raises the banner of the side's deck beside the field.</summary>
    public static void CreateFlag(CardBaseModel model, bool isPreLoadRes)
    {
        // The banner shows the flag of the side's main player, whichever player the card belongs
        // to. Every faction but the opponent counts as the local side.
        var players = BattlePlayerManager.inst;
        bool isOpponent = model.Faction == CardFaction.Opponent;
        var player = players.GetModelByPid(isOpponent ? players.MainOpponentPlayerId : players.MainLocalPlayerId);
        string template = $"BuildOut/ModelPrefabs/Flag/Flag_{(int)model.Race}.prefab";
        string staff = $"BattleFlag/Flag_staff/Flag_staff_{(int)model.Race}.png";
        string cloth = $"ResIcon/Res_256/Flag_{player?.CorpsFlagId}.png";
        if (isPreLoadRes)
        {
            ZrResources.LoadAsync<Template>(template);
            ArmyCreator.PreloadTexture(staff);
            ArmyCreator.PreloadTexture(cloth);
            return;
        }

        // Without a template for this race there is simply no banner.
        if (ArmyCreator.Instantiate(template) is not { } flag)
            return;
        flag.Transform.Position = isOpponent ? OwnFlagPlace.WithZ(-OwnFlagPlace.Z) : OwnFlagPlace;
        flag.Transform.EulerAngles = new Vector3(0, 90, 0);
        ArmyCreator.LoadTextureToRenderer(ArmyCreator.PartOf(flag, "Flag_staff"), staff, FlagShader);
        ArmyCreator.LoadTextureToRenderer(ArmyCreator.PartOf(flag, "Flag"), cloth, FlagShader);
        // The template's badge is hidden, as only staff and cloth are given textures.
        ArmyCreator.PartOf(flag, "badge")?.Active = false;
    }

    /// <summary>A dark blot under the unit; null while real shadows are drawn.</summary>
    public static SceneObject? AddShadow(SceneObject parent)
    {
        // The setting is tested first, so that no blot is instantiated while real shadows are on.
        if (BattleSetting.IsRealtimeShadow || ArmyCreator.Instantiate(ShadowPath, parent.Transform) is not { } shadow)
            return null;
        var scale = parent.Transform.WorldScale;
        shadow.Transform.LocalPosition = new Vector3(0, 0.1f, 0);
        // A parent at world scale 1.2 gives the blot a local scale of 0.2 on each axis.
        shadow.Transform.LocalScale = new Vector3(scale.X, scale.Z, scale.Z) * ShadowShare;
        if (shadow.GetInChildren<MeshRenderer>() is { } blot)
            ZrMeshCombineManager.CombineRenderer(blot, parent.Transform);
        return shadow;
    }

    /// <summary>In the path, '#' stands for the side's colour. Here a teammate's is one's own.</summary>
    public static SceneObject? CreateFactionEffect(string effectPath, CardFaction faction)
    {
        // Callers give the path without its extension; the effect is then named after the coloured
        // path, so "ring_#" yields an object called "ring_lan" for one's own side.
        string path = ArmyCreator.WithSideColor(effectPath, ArmyHelper.IsOwnSide(faction));
        var effect = ArmyCreator.Instantiate(path + ".prefab");
        effect?.Name = path;
        return effect;
    }

    private static void AddCollider(SceneObject character, float center, float radius, float height)
    {
        var body = character.Add<CapsuleCollider>();
        body.Center = new Vector3(0, center, 0);
        // Keeps thin figures from getting a collider narrower than LeastRadius.
        body.Radius = Math.Max(radius, LeastRadius);
        body.Height = height;
        character.Layer = Layers.BattleCardCollider;
    }
}
