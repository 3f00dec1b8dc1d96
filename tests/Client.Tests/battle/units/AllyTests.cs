using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>Two against one.</summary>
public sealed class AllyTests : UnitTest
{
    private readonly ArmyBaseModel _theirCrystal;
    private readonly ArmyBaseModel _allyCrystal;
    private BattleResult _result = BattleResult.None;

    public AllyTests()
    {
        Truce(new Sparring
        {
            Mode = BattleMode.FB2V1,
            Change = plan => plan with
            {
                Seats = [.. plan.Seats, plan.Seats[1] with { Pid = "ally", Team = BattleTeam.One, IsTeamMain = false }],
            },
        });
        _theirCrystal = TheirCrystal;
        _allyCrystal = ArmyHelper.GetFriendBoss(CardFaction.Teammate)!;
        BattleFieldEventController.BattleStop += (result, _, _) => _result = result;
    }

    private static BattlePlayerCtrl Ally => BattlePlayerManager.inst.GetCtrlByPid("ally")!;

    [Fact]
    public void A_crystal_takes_only_its_own_players_units_with_it_and_the_second_one_loses_the_battle()
    {
        var (ours, allied) = (Stand(Us, Footmen), Stand(Ally, Footmen));

        Kill(OurCrystal, _theirCrystal);
        World.RunSeconds(1);
        Assert.Equal((BattleResult.None, true, false), (_result, ours.IsDead, allied.IsDead));
        Pilot.Expect("BanCard");

        Kill(_allyCrystal, _theirCrystal);
        RunUntil(() => _result == BattleResult.Fail);
    }

    [Fact]
    public void Whoever_gives_up_reads_that_the_ally_fights_on_unless_that_one_is_out_already()
    {
        BattleFieldUIController.inst!.OnClickReturn();
        Pilot.WaitFor($"\"{LangDicLegendHall.giveUpBesideAlly.value}\"");
        Pilot.Click("AlertBox/Box/Cancel");

        Kill(_allyCrystal, _theirCrystal);
        World.RunSeconds(1);
        BattleFieldUIController.inst.OnClickReturn();
        Pilot.WaitFor($"\"{LangDicBattlefield.giveUpTip.value}\"");
    }

    [Fact]
    public void The_allys_units_cheer_when_the_side_wins()
    {
        var allied = Stand(Ally, Footmen);

        Kill(_theirCrystal, allied);
        RunUntil(() => _result == BattleResult.Victory);

        Assert.Equal(ActionState.Win, allied.GetAction());
    }

    [Fact]
    public void A_judgement_blesses_the_allys_unit_and_the_enemy_grows_by_the_units_of_both()
    {
        var (ours, allied, theirs) = (Stand(Us, Footmen), Stand(Ally, Footmen), Stand(Them, Footmen));
        float strength = theirs.Strength;

        Run(AffectEventType.ShenPan, on: allied);
        Run(AffectEventType.AddAtkByEnemyCount, on: theirs);

        Assert.Equal((false, strength + 20), (allied.IsDead, theirs.Strength));

        void Run(AffectEventType type, ArmyBaseModel on) =>
            on.StatusManager.RequestAddStatus(ArmyStatus.CreateEventStatus(ours.ConvertToCasterData(), type, "10"), true);
    }
}
