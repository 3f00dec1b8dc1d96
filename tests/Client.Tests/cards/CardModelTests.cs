/*
 * Turns server-shaped records into card and skill models and checks what the parser accepts,
 * defaults or rejects. Each test takes a genuine record from CardSamples, overrides single keys
 * with a short JSON text and parses the result afresh, so no test depends on another. Card
 * problems surface as a FormatException or a log line, skill problems as a log line and a missing
 * part. The last test feeds bare models to the average-cost calculation.
 */
using static Arvenhold.Client.Tests.CardSamples;

namespace Arvenhold.Client.Tests;

public class CardModelTests : WorldTest
{
    private const int Pikes = 103, Queen = 107, Tower = 109;

    /// <summary>
    /// The third action and any surplus ready time stay unused: '4;;5;6' drops its empty part and
    /// gives 4, 5, 6, of which the first listed skill takes 4 and the second 5. A list of '0', or
    /// none, falls back to the order of the level map.
    /// </summary>
    [Theory]
    [InlineData("7;12", "7:1 12:2")]
    [InlineData("0", "12:2 7:1")]
    [InlineData("absent", "12:2 7:1")]
    [InlineData("7", "7:1")]
    public void The_listed_skills_are_kept_in_their_order_and_pair_with_the_actions(string listed, string expected)
    {
        var record = Record(Pikes, $"{{'skill_ids': '{listed}', 'skill_actions': '4;;5;6', 'issue_ready': '0.25;0.75'}}");
        // Key 12 stands before 7 so that the fallback order differs from the listed one, and one
        // level is text to show that both forms are read.
        record["skillInfo"] = PlayerTest.Json("[{'12': 2, '7': '1'}, []]");

        var card = Parse<PawnCardModel>(record);

        Assert.Equal(expected, string.Join(' ', card.Skills!.Select(skill => $"{skill.Key}:{skill.Value}")));
        Assert.Equal(new[] { 4, 5 }.Take(card.Skills!.Count), card.Skills.Keys.Select(id => card.SkillActions[id]));
        Assert.Equal(0.25f, card.ActionsReadyTime[card.Skills.Keys.First()]);
    }

    [Fact]
    public void Too_few_actions_leave_all_three_maps_empty_but_the_card_usable()
    {
        // A single ready time against three skills breaks the pairing, so the card logs the counts
        // and drops the maps instead of throwing.
        var card = Parse<PawnCardModel>(Record(Pikes, "{'issue_ready': '0.5'}"));

        AssertLogged("个数不对 :Pike Levy 3 3 1 3");
        Assert.Equal((0, 0, 0, 2),
            (card.SkillActions.Count, card.ActionsReadyTime.Count, card.ActionsStartTime.Count, card.Amount));
    }

    /// <summary>
    /// Gaps and repeats fail here, though an empty part in skill_actions is merely skipped. The
    /// message has to contain the key, which is what lets a bad record be traced.
    /// </summary>
    [Theory]
    [InlineData("sub_type", "''")]
    [InlineData("sub_type", "'10;;20'")]
    [InlineData("skill_ids", "'5'")]
    [InlineData("skill_ids", "'11031;11031'")]
    [InlineData("name", "null")]
    [InlineData("rarity", "1.5")]
    [InlineData("velocity", "'absent'")]
    [InlineData("amount", "'absent'")]
    public void A_malformed_record_fails_and_names_the_key(string key, string value) => Assert.Contains(
        key, Assert.Throws<FormatException>(() => Parse<PawnCardModel>(Record(Pikes, $"{{'{key}': {value}}}"))).Message);

    /// <summary>
    /// 2.0 passes because its fraction is zero, while 1.5 for the same key is rejected above.
    /// </summary>
    [Fact]
    public void A_whole_number_may_come_with_an_empty_fraction() =>
        Assert.Equal(
            2, (int)Parse<PawnCardModel>(Record(Pikes, "{'rarity': 2.0, 'atk': 50.0, 'need_piece_count': 40.0}")).Rarity);

    /// <summary>
    /// The number 1 and the text '1' count alike, but a JSON true does not.
    /// </summary>
    [Theory]
    [InlineData("1", true)]
    [InlineData("'1'", true)]
    [InlineData("true", false)]
    [InlineData("null", false)]
    public void Only_the_text_1_marks_a_foil(string value, bool expected) =>
        Assert.Equal(expected, Parse<CardBaseModel>(Record(Queen, $"{{'flash_card': {value}}}")).IsFlashCard);

    [Fact]
    public void Optional_keys_keep_their_defaults_and_a_given_instance_id_wins()
    {
        // An empty hp reads as 0 and a rotatable of 2 as false. The gap in target_service is
        // skipped, giving 1 and 3, whereas a gap in sub_type would throw.
        var card = Parse<PropCardModel>(
            Record(Tower, "{'lifetime': 'absent', 'rotatable': 2, 'hp': '', 'sub_type': '10;20', 'target_service': '1;;3'}"),
                "mine");

        Assert.Equal((30, false, 0, 1, 1.5f), (card.Lifetime, card.Rotatable, card.MaxHp, card.Amount, card.CriticalDamageRatio));
        Assert.Equal([CardSubType.Wolf, CardSubType.Ancestor], card.SubTypeList);
        Assert.Equal([1, 3], card.AttackTargetService);
        Assert.Equal("mine", card.PrId);
    }

    [Fact]
    public void Only_a_unit_needs_its_skills()
    {
        // The same record serves both parses, so the different outcome comes from the model type
        // alone.
        var record = Record(Queen);
        record.Remove("skillInfo");

        Assert.Null(Parse<CardBaseModel>(record).Skills);
        Assert.Throws<FormatException>(() => Parse<HeroCardModel>(record));
    }

    /// <summary>
    /// The copy is shallow: a change made to a list or map through the clone also shows in the card
    /// it came from.
    /// </summary>
    [Fact]
    public void A_clone_shares_the_lists_and_maps()
    {
        var card = Parse<HeroCardModel>(Record(Queen));

        var clone = Assert.IsType<HeroCardModel>(card.Clone());

        Assert.Equal((card.Name, card.Armor), (clone.Name, clone.Armor));
        Assert.Same(card.Skills, clone.Skills);
        Assert.Same(card.DicData, clone.DicData);
    }

    /// <summary>
    /// The first number is the cooldown, or a negative code for the kind; the second says whether
    /// the first wait is a full cooldown. Thus '8,0' starts at 0 and '8,1' at 8, while a negative
    /// code leaves no wait. Cloning first proves that both values are carried over.
    /// </summary>
    [Theory]
    [InlineData("8,0", SkillCDType.Normal, 0)]
    [InlineData("8,1", SkillCDType.Normal, 8)]
    [InlineData("-1,1", SkillCDType.Once, 0)]
    [InlineData("-2,0", SkillCDType.OnceAtEveryAlive, 0)]
    [InlineData("-3,1", SkillCDType.Normal, 0)]
    public void The_cooldown_sets_a_skills_kind_and_first_wait(string cool, SkillCDType kind, float wait)
    {
        var skill = new SkillInfo(Skill($"{{'cool': '{cool}'}}")).Clone();

        Assert.Equal((kind, wait), (skill.cdType, skill.CooldownTimer));
    }

    [Fact]
    public void A_skill_replaces_its_placeholders()
    {
        // A placeholder may end with a second # or just at a space, as #radius# and '#cool s'
        // show; the space stays in the text.
        var skill = new SkillInfo(Skill(
            "{'skill_ext_param': '1#5;2#3', 'sound': '0;x', 'rail_effect': ' 0', 'duration': -3, 'radius': 3.5, 'cool': '10,0',"
            + "'desc': 'range #radius#, every #cool s'}", id: 50123));

        var basis = skill.skBase!;
        Assert.Equal((3, SkillDurationType.UntilBeDamaged, true),
            (basis.LeaveArmyNumber, basis.DurationType, skill.IsNeutralSkill));
        Assert.Equal(["BuildOut/Sounds/Skill/80", "x"], basis.Sounds);
        Assert.Equal(("BuildOut/Art/Effect/NullEffect", ""), (basis.sRailEffect, basis.sIssueEffect));
        Assert.Equal("range 3.5, every 10 s", SkillSystem.CompoundSkillDescription("", 0, 0, skill));
    }

    [Fact]
    public void Unpaired_targets_cost_a_skill_its_base_and_a_bad_affect_only_itself()
    {
        // Two targets with one parameter cannot be paired, so the base is lost. The broken field
        // sits in the first affect, and the one affect that survives shows that parsing went on
        // after it.
        var record = Skill("{'skill_targets': '8;6', 'targets_params': '1'}");
        ((List<object?>)((List<object?>)record["arrTargetAffects"]!)[0]!)[10] = "x";

        var skill = new SkillInfo(record);

        AssertLogged("技能目标Or参数配置错误，ID:1 8;6/       1");
        AssertLogged("ERROR! 解析技能信息失败");
        Assert.Null(skill.skBase);
        Assert.Equal(AttributeType.Strength, Assert.Single(skill.SkillAffects).attriType);
    }

    /// <summary>
    /// The mean is rounded to one decimal: 9 / 4 = 2.25 becomes 2.2, but 11 / 4 = 2.75 becomes 2.8.
    /// No cards at all give 0 and no division error.
    /// </summary>
    [Theory]
    [InlineData(2.7f, 2, 3, 3)]
    [InlineData(2.2f, 2, 2, 2, 3)]
    [InlineData(2.8f, 2, 3, 3, 3)]
    [InlineData(0f)]
    public void The_average_cost_rounds_halves_to_even(float expected, params int[] costs) =>
        Assert.Equal(expected,
            CardDataManager.GetInstence().AverageCost([.. costs.Select(cost => new CardBaseModel { Cost = cost })]));
}
