/*
 * Checks whom a skill picks from one fixed scene of six units around a caster. The constructor
 * places them and gives them short names, Skill builds a skill from a line of rules, and Targets
 * runs the search and joins the names in the order returned. A unit without a name is printed as
 * "camp", which is how the crystal appears. Positions, life and attributes set in the constructor
 * decide the expected texts, so changing one of them affects several tests.
 */
namespace Arvenhold.Client.Tests;

public sealed class SkillTargetingTests : UnitTest
{
    private const string Foes = "FriendsOrEnmies=1 IsContainsBoss=0 ";

    private readonly Dictionary<ArmyBaseModel, string> _names = [];
    private readonly ArmyBaseModel _caster;

    /// <summary>The caster looks towards negative z.</summary>
    public SkillTargetingTests()
    {
        Truce();
        // Later tests hurt the caster and change its attributes, so it is kept in a field as well
        // as among the names.
        _names[_caster = Stand(Us, Maren)] = "me";
        _names[Stand(Us, Footmen, 20, 0)] = "friend";
        _names[Stand(Them, Aldith, 0, -20, "Hp=1500 MaxHp=2000 Flag=1")] = "queen";
        _names[Stand(Them, Footmen, 0, 25, "Hp=100 MaxHp=220")] = "foot";
        _names[Stand(Them, Owl, 30, -35, "IsInBurn=1")] = "owl";
        _names[Stand(Them, Golem, 0, -60, "Hp=3290 MaxHp=3300")] = "golem";
        // Units still being born are not chosen as targets, so the scene is complete only after
        // this.
        AwaitBirths();
    }

    /// <summary>
    /// None wins over Self, and Self or Boss over FriendsOrEnmies. With Radius 40 the owl counts at
    /// about 46, but not the golem at 60. The sector 2:60 loses the owl, which is about 41 degrees
    /// off the line of sight, and the lane 3:70:10 reaches the golem. Health=100 wants less than
    /// full life: the golem's 3290 of 3300 is enough. An unknown comparison such as "?" drops
    /// nobody.
    /// </summary>
    [Fact]
    public void Rules_narrow_the_candidates()
    {
        (string Rules, string Targets)[] cases =
        [
            ("None=0 Self=0", ""),
            ("Self=0 FriendsOrEnmies=1", "me"),
            ("FriendsOrEnmies=0 IsContainsBoss=0", "me friend"),
            ("FriendsOrEnmies=0 IsContainsBoss=0 IsContainsSelf=0", "friend"),
            ("Boss=0 FriendsOrEnmies=1", "camp"),
            ("IsAlive=0", ""),
            ("PawnGroup=0", ""),
            (Foes + "SkillRange=0", "queen foot owl"),
            (Foes + "SkillRange=1", "queen foot owl golem"),
            (Foes + "SkillRange=2:60", "queen"),
            (Foes + "SkillRange=3:70:10", "queen golem"),
            (Foes + "ArmyTypes=0", "queen"),
            (Foes + "ArmyServices=3,4", "owl"),
            (Foes + "ArmyRaces=99", "owl golem"),
            (Foes + "ArmyGender=1", "queen"),
            (Foes + "ArmyCost=<=,2", "foot owl"),
            (Foes + "ArmyCost=?,2", "queen foot owl golem"),
            (Foes + "SelectArmySubTypes=60,70", "golem"),
            (Foes + "FilterArmySubTypes=60 FilterAttributes=214", "queen foot"),
            (Foes + "SelectAttributes=214", "owl"),
            (Foes + "HadFlag=0", "queen"),
            (Foes + "IsSummonUnit=1", ""),
            (Foes + "Health=100", "queen foot golem"),
            (Foes + "Health=50", "foot"),
            (Foes + "Atk=62", "queen golem"),
            (Foes + "HighestAttackArmy=0", "queen"),
        ];

        Assert.All(cases, c => Assert.Equal(c.Targets, Targets(Skill(c.Rules))));
    }

    /// <summary>
    /// A cap of 0 means no limit and leaves the order alone. OrderByDamagedDesc returns three
    /// although nine are allowed, because the owl is unhurt.
    /// </summary>
    [Fact]
    public void A_cap_takes_the_first_by_priority()
    {
        (TargetPriority Priority, int Cap, string Targets)[] cases =
        [
            (TargetPriority.OrderByHpDesc, 0, "queen foot owl golem"),
            (TargetPriority.OrderByHpDesc, 2, "golem queen"),
            (TargetPriority.OrderByHpAsc, 2, "foot owl"),
            (TargetPriority.OrderByStrenghDesc, 1, "queen"),
            (TargetPriority.OrderByStrenghAsc, 1, "foot"),
            (TargetPriority.OrderByDistanceAsc, 3, "queen foot owl"),
            (TargetPriority.OrderByDamagedDesc, 9, "queen foot golem"),
            (TargetPriority.OrderByHpDesc, -1, ""),
        ];
        Assert.All(cases, c => Assert.Equal(c.Targets, Targets(Skill(Foes, c.Priority, c.Cap))));

        // A cap of -1 is taken from the caster's Flag: nobody at 0 above, one target at 1 here.
        Set(_caster, "Flag=1");
        Assert.Equal("golem", Targets(Skill(Foes, TargetPriority.OrderByHpDesc, -1)));
    }

    [Fact]
    public void Chance_chooses_among_equals_and_may_spare_anyone()
    {
        foreach (var unit in _names.Keys.Where(unit => _names[unit] is "foot" or "owl"))
            Set(unit, "ImmuneRatioForAny=100");
        var sparing = Skill(Foes);
        // Sparing three of the four foes leaves a single target per search.
        sparing.LeaveArmyNumber = 3;

        // This priority is expected to draw from the two units whose ratio was set to 100 above.
        Assert.Equal(["foot", "owl"], Outcomes(Skill(Foes, TargetPriority.WithImmuneRatioForAnyLessThan100, 1)));
        Assert.Equal(["foot", "golem", "owl", "queen"], Outcomes(sparing));

        // If the draw is even, 60 searches miss one of four names less than once in seven million
        // runs.
        IEnumerable<string> Outcomes(SkillBase skill) => Enumerable.Range(0, 60).Select(_ => Targets(skill)).Distinct().Order();
    }

    [Fact]
    public void An_attacker_is_used_up_but_all_who_ever_hurt_the_caster_are_remembered()
    {
        foreach (var unit in _names.Keys.Where(unit => _names[unit] is "foot" or "owl"))
            Hit(_caster, unit.ConvertToCasterData(), 1, DamageType.AttackDamage);

        // Asking for the attacker yields the latest one and uses it up, so this check and the next
        // cannot change places.
        Assert.Equal("owl", Targets(Skill("Attacker=0")));
        Assert.Equal("", Targets(Skill("Attacker=0")));
        Assert.Equal("foot owl", Targets(Skill("ArmyOnceDamageMe=0")));
    }

    [Fact]
    public void The_unborn_are_never_chosen_and_rewritten_rules_count_at_once()
    {
        var skill = Skill(Foes + "ArmyTypes=0");
        // Matches the rule as well as the queen does, and is left out because no AwaitBirths
        // follows.
        _names[Stand(Them, Aldith)] = "unborn";
        Assert.Equal("queen", Targets(skill));

        // Changes the rules of a skill that has already searched, so rules kept from the first
        // search would give the old answer.
        skill.SkillTargets[SkillTargets.ArmyTypes] = "1";
        Assert.Equal("foot owl golem", Targets(skill));
    }

    /// <summary>
    /// Splits at the first equals sign only, so "ArmyCost=&lt;=,2" becomes ArmyCost with the value
    /// "&lt;=,2". An unknown or repeated rule throws.
    /// </summary>
    private static SkillBase Skill(string rules, TargetPriority priority = TargetPriority.None, int cap = 0) => new()
    {
        Radius = 40,
        TargetPriority = priority,
        MaxTargetsNumber = cap,
        SkillTargets = rules.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(rule => rule.Split('=', 2))
            .ToDictionary(rule => Enum.Parse<SkillTargets>(rule[0]), rule => rule[1]),
    };

    private string Targets(SkillBase skill) =>
        string.Join(' ', ArmyHelper.GetSkillTargets(_caster, _caster.Position, skill)
            .Select(unit => _names.GetValueOrDefault(unit, "camp")));
}
