using System.Diagnostics.CodeAnalysis;

namespace BattleLogic;

/// <summary>
/// Shows the statuses of one owner: a looping effect on a unit, an icon on a player's panel. Statuses with the same effect share
/// one object, which goes soon after the last of them. Nothing here changes the battle.
/// </summary>
public sealed partial class ArmyStatusEffectManager(ArmyStatusBaseModel model)
{
    private const string IconFlight = "BuildOut/Art/Effect_Q38/ef_ui_neutralbuff.prefab";

    /// <summary>A status that is renewed begins a few steps after the old one's end, and takes up its effect.</summary>
    private const float LingerSeconds = 0.1f;

    private readonly Dictionary<string, (EffectCreateResult Effect, int Users)> _effects = [];
    private readonly List<(EffectCreateResult Effect, float Until)> _unused = [];
    private readonly StatusOrbit _orbit = new();
    private bool _isDestroyed;

    public EffectCreateResult? CreateEffect(ArmyStatus status)
    {
        if (status.durationType == SkillDurationType.Permanent)
        {
            Log.Error("ERROR! 立即型技能，不需要持续型效果!");
            return null;
        }

        string? key = GetEffectKey(status.casterData, status.effectPath, status.buffAnchor);
        if (IsNoEffect(key))
            return null;
        if (Share(key) is { } shared)
            return shared;
        if (TryCreate(status) is not { } effect)
            return null;
        if (status.buffAnchor == BuffAnchor.Surround && model.Type == StatusModelType.Army)
            _orbit.Add(effect, status.casterData);
        return Keep(effect, key, status.buffAnchor);
    }

    public EffectCreateResult? CreateEarlyWarningEffect(NetCasterData casterData, string effectPath, BuffAnchor anchor)
    {
        string? key = GetEffectKey(casterData, effectPath, anchor);
        if (IsNoEffect(key))
            return null;
        return Share(key) ?? (CreateArmyEffect(effectPath, anchor) is { } effect ? Keep(effect, key, anchor) : null);
    }

    /// <summary>Gives up one use of an effect.</summary>
    public void DestroyEffect(EffectCreateResult? effectResult)
    {
        if (effectResult == null || _isDestroyed)
            return;
        if (!_effects.TryGetValue(effectResult.effectKey, out var entry) || entry.Users == 0)
        {
            Log.Error("断言失败，此状态有特效，但是确没有在容器中找到");
            return;
        }

        _effects[effectResult.effectKey] = (entry.Effect, entry.Users - 1);
        if (entry.Users > 1)
            return;
        if (model is ArmyBaseModel)
            _unused.Add((entry.Effect, Clock.Time + LingerSeconds));
        else
            Remove(entry.Effect);
    }

    public void LocalUpdateEffects()
    {
        while (_unused is [var (effect, until), ..] && Clock.Time >= until)
        {
            _unused.RemoveAt(0);
            Remove(effect);
        }
        if (!_orbit.IsEmpty && model is ArmyBaseModel unit)
            _orbit.Step(unit);
    }

    /// <summary>The objects themselves go with the owner's view.</summary>
    public void Destroy()
    {
        _unused.ForEach(unused => Remove(unused.Effect));
        _unused.Clear();
        _effects.Clear();
        _isDestroyed = true;
    }

    private static bool IsNoEffect([NotNullWhen(false)] string? name) => name is null or "" or "0";

    private static Vector3? PlaceOn(ArmyBaseView view, BuffAnchor anchor)
    {
        const float GoldenSection = 0.382f, Sag = 1.5f;
        var (foot, head) = (view.BuffFootAnchor.Position, view.BuffHeadAnchor.Position);
        return anchor switch
        {
            BuffAnchor.Foot => foot,
            BuffAnchor.Head => head,
            BuffAnchor.Surround => view.Transform.Position,
            BuffAnchor.BodyCenter => ((foot + head) / 2).WithY(float.Lerp(foot.Y, head.Y, GoldenSection) - Sag),
            _ => null,
        };
    }

    /// <summary>The anchor follows its unit a step late, so the place is measured from the unit itself.</summary>
    private static void Hang(SceneObject effect, ArmyBaseModel unit, Vector3 place)
    {
        effect.Transform.SetParent(unit.view.Anchor);
        effect.Transform.Position = unit.view.Anchor.Position + place - unit.Transform.Position;
    }

    /// <summary>
    /// Where the icon's flight begins: a spell's place on the field is carried over to the plane of the panels.
    /// </summary>
    private static Vector3 IconStart(NetCasterData caster, Vector3 begin) =>
        caster.prid != "" && BattleCardManager.inst.GetModelByPrId(caster.prid)?.Type == CardType.Skill
            ? BattleSpace.Covering(begin)
            : begin;

    private string? GetEffectKey(NetCasterData casterData, string effectPath, BuffAnchor anchor) => model.Type switch
    {
        StatusModelType.Army when anchor == BuffAnchor.Surround && !IsNoEffect(effectPath) => ZrUtils.UUID(),
        StatusModelType.Army => effectPath,
        StatusModelType.Player => CasterExtParamForRulSkill.Deserialize(casterData)?.skId.ToString(),
        _ => null,
    };

    private EffectCreateResult? Share(string key)
    {
        if (!_effects.TryGetValue(key, out var entry))
            return null;
        if (entry.Users == 0)
            _unused.RemoveAll(unused => unused.Effect == entry.Effect);
        _effects[key] = (entry.Effect, entry.Users + 1);
        return entry.Effect;
    }

    private void Remove(EffectCreateResult effect)
    {
        _effects.Remove(effect.effectKey);
        _orbit.Remove(effect.goEffect);
        ObjectPoolManager.DestroyPooled(effect.goEffect);
    }

    private EffectCreateResult Keep(SceneObject effect, string key, BuffAnchor anchor) =>
        (_effects[key] = (new EffectCreateResult(effect, key, anchor), 1)).Effect;

    private SceneObject? TryCreate(ArmyStatus status)
    {
        try
        {
            var effect = model is BattlePlayerModel player
                ? CreatePlayerEffect(status, player.Team)
                : CreateArmyEffect(status.effectPath, status.buffAnchor);
            if (effect == null)
                Log.Error("ERROR! 创建的受法特效为null!");
            return effect;
        }
        catch (Exception error)
        {
            Log.Error("ERROR! 创建受法特效失败：" + error.Message, error);
            return null;
        }
    }

    private SceneObject? CreateArmyEffect(string effectPath, BuffAnchor anchor)
    {
        if (model is not ArmyBaseModel unit || SkillController.LoadEffect(effectPath) is not { } template)
            return null;

        var place = PlaceOn(unit.view, anchor);
        var effect = ObjectPoolManager.CreatePooled(template, place ?? unit.Transform.Position, Quaternion.Identity);
        effect.Name = effectPath;
        if (place == null)
            Log.Error("ERROR anchor: " + anchor);
        else
            Hang(effect, unit, place.Value);
        effect.Transform.LocalScale = Vector3.One;
        effect.Transform.LocalRotation = Quaternion.Identity;
        effect.Get<InSideColor>()?.Dye(unit.Faction);
        return effect;
    }

    private static SceneObject? CreatePlayerEffect(ArmyStatus status, BattleTeam team)
    {
        if (CasterExtParamForRulSkill.Deserialize(status.casterData) is not { } skill
            || BattleFieldUIController.inst?.ShowSkillAffectBuffIcon(status, team) is not { } icon)
        {
            return null;
        }

        var start = IconStart(status.casterData, skill.effectBeginPos);
        if (ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(IconFlight), start, Quaternion.Identity) is { } flight)
        {
            LogicUtils.DestroyOldScriptsAndAddNew<NeutralBuffEffectCtrl>(flight)
                .ReStart(status.casterData, team, () => icon.OrNull()?.ShowAnim());
        }
        return icon.SceneObject;
    }
}
