using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class NeutralWaveTests : BattleTest
{
    private const int Bear = 921, Warden = 922, Elder = 923, Wolf = 924, Capling = 925, Footmen = 101;

    public NeutralWaveTests() => Fight(new Sparring { Arena = "wildwood", Ours = [Footmen] });

    [Fact]
    public void The_centre_is_manned_again_a_minute_after_each_kill_by_ever_stronger_monsters()
    {
        foreach (int next in (int[])[Bear, Warden, Elder, Elder])
        {
            Kill(MonsterAt(0)!, Us);
            Pilot.WaitFor($"\"{LangDicBattlefield.neutralKilledByBlue.value}\"");
            Pilot.Wait(57);
            Assert.Null(MonsterAt(0));
            Assert.Single(SceneObject.FindAll<BattleNeutralCDCtrl>(), dial => dial.SceneObject.IsActiveInTree);

            Pilot.Wait(6);
            Assert.Equal(next, MonsterAt(0)?.CardID);
        }
    }

    [Fact]
    public void A_side_comes_back_alone_and_without_a_notice()
    {
        var other = MonsterAt(-60);

        Kill(MonsterAt(60)!, Them);
        Pilot.Wait(1);
        Assert.False(Pilot.Sees($"\"{LangDicBattlefield.neutralKilledByRed.value}\""));
        Pilot.Wait(48);

        Assert.Contains(MonsterAt(60)!.CardID, (int[])[Wolf, Capling]);
        Assert.Same(other, MonsterAt(-60));
    }

    [Fact]
    public void The_bounty_goes_to_whoever_struck_last()
    {
        Us.BattleCostCtrl.SetCost(0);
        Them.BattleCostCtrl.SetCost(0);

        Kill(MonsterAt(0)!, Them);
        Pilot.WaitFor($"\"{LangDicBattlefield.neutralKilledByRed.value}\"");
        Pilot.Wait(2);

        Assert.Equal((0, 3), ((int)Us.BattleCostCtrl.currentCostNum, (int)Them.BattleCostCtrl.currentCostNum));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void Units_find_their_way_round_the_crags(float x)
    {
        foreach (float den in (float[])[-60, 0, 60])
            MonsterAt(den)!.ctrl.OnSyncForceDestroyArmy();
        var footmen = Put(Us, Footmen, x, 50);
        Assert.NotEmpty(Field.Obstacles);

        Pilot.Until("the other half", () =>
        {
            foreach (var crag in Field.Obstacles.Select(obstacle => obstacle.Bounds))
                Assert.DoesNotContain(footmen, unit => crag.Contains(unit.Position.WithY(crag.Center.Y)));
            return footmen.TrueForAll(unit => unit.Position.Z < -30);
        });
    }

    private static ArmyBaseModel? MonsterAt(float x) => ArmyFrameBuffer.GetAllAliveArmies()
        .SingleOrDefault(unit => unit.Faction == CardFaction.Neutral && Math.Abs(unit.BornPosition.X - x) < 5);

    private void Kill(ArmyBaseModel monster, BattlePlayerCtrl side)
    {
        var killer = ArmyHelper.GetBossByPid(side.Pid)!.ConvertToCasterData();
        monster.StatusManager.RequestAddStatus(ArmyStatus.CreateSetAttriStatus(killer, AttributeType.Hp, 0, monster.Hp), true);
        RunUntil(() => monster.IsDead);
    }
}
