/*
 * Compares the enum values a battle understands with those the non-foil cards and the race skills
 * use, so that a value left idle shows up as a difference. Read passes each skill definition
 * through its JSON record into a SkillInfo, and both the comparison and the choice of spells work
 * on that result. The theory then gives the robot one such spell at a time, first on an empty
 * field and then with a crowd on either side, and checks where it aims.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class CardSetTests : UnitTest
{
    private static readonly CardDefinition[] All = [.. new CardCatalogue().All.Where(card => !card.IsFoil)];

    public static TheoryData<int> AimedSpells =>
        [.. All.Where(card => card.Type == CardType.Skill && Read(card.Skills[0]).Base is { type: SkillBaseType.Summon } spell
                && spell.SkillTargets.ContainsKey(SkillTargets.SkillRange))
            .Select(card => card.Id)];

    [Fact]
    public void Every_people_has_its_cards_and_between_them_they_use_all_that_a_battle_can_do()
    {
        var units = All.Where(card => card.Type != CardType.Skill).Select(card => card.Info(Language.en, false, false)).ToList();
        var skills = All.SelectMany(card => card.Skills).Concat(new RaceSkills().Parts).Select(Read).ToList();

        Assert.All(All.Where(card => card.IsCollectible).CountBy(card => card.Race), n => Assert.True(n.Value >= 20));
        Assert.Empty(Enum.GetValues<AttackBallistic>().Except(units.Select(unit => (AttackBallistic)unit["ballistic"]!)));

        // Statuses and dens hand these out, and the ordinary one has two names.
        AiType[] given = [AiType.ExAIRidiculed, AiType.ExAIGather, AiType.ExAIChaos, AiType.ExAINeutral, AiType.ExAIOfArmy];
        // Except works on sets, so a value with two names counts once. GetValues comes in
        // ascending order, which is why only the expected side is sorted.
        Assert.Equal(given.Order(), Enum.GetValues<AiType>().Except(units.Select(unit => (AiType)unit["AI"]!)));

        // Every unit deploys, and the others do nothing.
        Assert.Equal([AffectMoveType.Any, AffectMoveType.AffectMoveDeploy, AffectMoveType.AffectMoveTowards],
            Enum.GetValues<AffectMoveType>()
                .Except(skills.SelectMany(skill => skill.SkillAffects).Select(affect => affect.statusMoveType)));
        // The expected values have to stand in ascending enum order, because GetValues yields them
        // so.
        Assert.Equal([EffectControllerType.SummonSkillController, EffectControllerType.ComboFire],
            Enum.GetValues<EffectControllerType>().Except(skills.Select(skill => skill.Base.EffectControllerType)));
    }

    [Theory]
    [MemberData(nameof(AimedSpells))]
    public void A_robot_keeps_a_spell_while_the_field_is_empty_and_then_aims_it_at_the_side_that_it_is_for(int cardId)
    {
        Truce(cardId);
        var (robot, spell) = (Them.SceneObject.Get<RobotCardsPlayCtrl>()!, CardOf(Them, cardId));
        Them.Discards(Them.HandCards.FindAll(card => card != spell));
        // Every other card has been discarded, so a play returned here could only be the spell.
        Assert.Null(robot.AnalysisBattleSitulation(Them.GetBattleSituation()));

        foreach (var (side, x) in ((BattlePlayerCtrl, float)[])[(Us, 50), (Them, -50)])
        {
            // Ours stand at positive X and the robot's at negative X, so the sign of the aim alone
            // tells which crowd was chosen.
            Stand(side, Aldith, x, side == Them ? 30 : 0);
            for (int i = 0; i < 5; i++)
                Stand(side, Footmen, x + i * 2, 5);
        }
        AwaitBirths();
        // Units at half their life can be healed as well as hurt, so both kinds of spell find a
        // use.
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies().Where(unit => !unit.IsStructure).ToList())
            Sparring.Set(unit, AttributeType.Hp, unit.MaxHp / 2);

        var skill = LogicUtils.GetSkills(spell, needClone: false)[0]!.Base;
        var aim = (Aim(energy: 6) ?? Aim(energy: 10))!.Value;
        Assert.NotEmpty(ArmyHelper.GetSkillTargets(null, aim, Them.Faction, null, null, skill));
        // The robot plays for Them, so a target value of "0" goes with its own side at negative X.
        Assert.Equal(skill.SkillTargets[SkillTargets.FriendsOrEnmies] == "0", aim.X < 0);

        // With all its energy it sells nothing for more, and only then it strikes at a hero in a crowd.
        Vector3? Aim(int energy)
        {
            Them.SetCurrentCost(energy);
            return robot.AnalysisBattleSitulation(Them.GetBattleSituation())?.BornPos;
        }
    }

    private static SkillInfo Read(SkillDefinition skill) => new(MessageJson.Read(MessageJson.Write(skill.Record(Language.en))));
}
