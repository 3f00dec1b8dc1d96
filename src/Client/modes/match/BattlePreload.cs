/*
 * Collects the asset paths a battle will need and starts loading them before the fight. The
 * constructor fills one list from fixed paths, race effects, units and skills; the Add methods
 * expand each name and pass it to AddPathToPreLoad, which drops blanks and repeats. Start is the
 * entry point: it reads the card and skill pools, adds the map's scenery, runs the army factory in
 * preload mode and then requests each path. The pools must be filled before Start is called, since
 * cards missing then are not preloaded. Start does not wait for the loads to finish.
 */
using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>Everything that a battle would otherwise load in the middle of the fight, each path once.</summary>
public sealed class BattlePreload
{
    /// <summary>
    /// This path and CardIcon carry no ending; AddTemplates appends ".prefab" when they are taken
    /// from the Always list.
    /// </summary>
    public const string BloodBar = "BuildOut/BattlePrefabs/Phalanx/BloodBarHero";
    public const string CardIcon = "BuildOut/SceneTemplates/cardEdit/CardIconForBattle";

    private const string Effects = "BuildOut/Art/Effect_Q38/";

    private static readonly string[] Always =
    [
        Effects + "ef_ui_kaizhan", BloodBar, "BuildOut/BattlePrefabs/Indicator/RedIndicator",
        "BuildOut/BattlePrefabs/Indicator/BlueIndicator", CardIcon, Effects + "ef_ui_feiyong", Effects + "ef_ui_neutralbuff",
        "BuildOut/BattlePrefabs/SkillEffect",
        "BuildOut/BattleTemplates/BattleFieldUI", "BuildOut/BattlePrefabs/BattleChatUI", "BuildOut/BattlePrefabs/CostScale",
        "BuildOut/ModelPrefabs/scence/parts/table",
        "BuildOut/BattleTemplates/KillInfo", "BuildOut/BattleTemplates/PlayerCardInfo", "BuildOut/SceneTemplates/yingzi",
        "BuildOut/SceneTemplates/main/DamageTip", "BuildOut/BattlePrefabs/Indicator/SelectIndicator2",
    ];

    private static readonly string[] OfTheCranes =
        [Effects + "ef_rail_fengx", Effects + "ef_buff_fengx", Effects + "ef_buff_fengxkp", Effects + "ef_buff_qianhhf"];

    /// <summary>
    /// Keeps the order of first appearance, which is also the order in which Start requests the
    /// loads.
    /// </summary>
    private readonly List<string> _resPaths = [];

    public BattlePreload(IEnumerable<CardBaseModel> cards, IEnumerable<SkillInfo> skills, bool hasCranes)
    {
        AddTemplates(Always);
        // Runs over every CardRace value, not just the races in this battle, so a new enum value
        // must be one that GetSummonSkillEffectPath can handle.
        AddTemplates([.. Enum.GetValues<CardRace>().Select(LogicUtils.GetSummonSkillEffectPath)]);
        if (hasCranes)
            AddTemplates(OfTheCranes);
        // IsUnit removes skills and commands by card type; OfType then drops any remaining card
        // that is not an ArmyCardModel.
        foreach (var unit in cards.Where(IsUnit).OfType<ArmyCardModel>())
            AddUnit(unit);
        foreach (var skill in skills)
            AddSkill(skill);
    }

    /// <summary>With their endings.</summary>
    public IReadOnlyList<string> Paths => _resPaths;

    /// <summary>Starts all loads of the battle whose cards are in the pools, together.</summary>
    public static void Start(FinishMatchData match, params CardRace[] peoples)
    {
        var pools = BattleCardManager.inst;
        // A missing skill pool counts as empty. DicAllCards has no such fallback and must exist.
        var skills = pools.DicSkillPool?.Values.SelectMany(levels => levels.Values) ?? [];
        var list = new BattlePreload(pools.DicAllCards.Values, skills, peoples.Contains(CardRace.Thousands));
        // Must come before the loop over Paths below, or the scenery would be listed but never
        // requested.
        list.AddTemplates([.. BattleFieldController.SceneryOf(match.battleMapConfig).Select(piece => piece.Path)]);

        // Cards sharing a CardId are handled once, so ten copies of one unit cause one factory
        // call.
        foreach (var card in pools.DicAllCards.Values.Where(IsUnit).DistinctBy(card => card.CardId))
        {
            // Crystals are tested first because AddUnit shows that a crystal is also an
            // ArmyCardModel; in the other order it would go to CreateCardObject.
            if (card is CrystalCardModel crystal)
                ArmyFactory.CreateCrystal(crystal, isPreLoadRes: true);
            else if (card is ArmyCardModel unit)
                ArmyFactory.CreateCardObject(unit, isPreLoadRes: true, isPreview: false);
        }
        // The callback accepts a null asset, so one that yields nothing is passed over without
        // stopping the rest.
        foreach (string path in list.Paths)
            ZrResources.LoadAsync(path, asset => asset?.LoadAhead());
    }

    private static bool IsUnit(CardBaseModel card) => card.Type is not (CardType.Skill or CardType.Command);

    private void AddUnit(ArmyCardModel unit)
    {
        AddTemplates(unit.BornEffect);
        if (unit is PropCardModel building)
            AddTemplates(building.BuildEffect, building.DeadEffect, building.HitedEffect);
        if (unit is CrystalCardModel crystal)
            AddTemplates(crystal.IdleEffect);
        AddTemplates(unit.AttackEffect, unit.HitEffect);
        AddSounds(unit.BornSound, unit.SoundBirth, unit.SoundAttack, unit.SoundRun, unit.SoundDead, unit.SoundIdle,
            unit.SoundRepel);
    }

    private void AddSkill(SkillInfo skill)
    {
        // A skill without base data skips this block, but the effects of its affects are still
        // collected below.
        if (skill.skBase is { } data)
        {
            AddTemplates(data.sIssueEffect, data.sRailEffect, data.sSufferEffect);
            AddSounds(data.sIssueSound, data.sRailSound);
        }

        // An event may name one for each of its outcomes.
        AddTemplates([.. skill.SkillAffects.SelectMany(affect => affect.suffer_effect_path.Split(';'))
            .Where(path => path.StartsWith("BuildOut", StringComparison.Ordinal))]);
    }

    /// <summary>A "#" in a name stands for either side's colour.</summary>
    private void AddTemplates(params string[] names)
    {
        foreach (string name in names)
        {
            // "x#" yields xlan.prefab and xhong.prefab. A name without "#" gives the same path
            // twice, and the second is dropped as a repeat. Names must not be null here.
            AddPathToPreLoad(name.Replace("#", "lan"), ".prefab");
            AddPathToPreLoad(name.Replace("#", "hong"), ".prefab");
        }
    }

    private void AddSounds(params string[] names) => Array.ForEach(names, name => AddPathToPreLoad(name, ".asset"));

    private void AddPathToPreLoad(string name, string ending)
    {
        // An empty name or "0" means no asset. The test needs the bare name, before the ending is
        // added, while the repeat check compares the full path, so equal names with different
        // endings both stay.
        if (name is not ("" or "0") && !_resPaths.Contains(name + ending))
            _resPaths.Add(name + ending);
    }
}
