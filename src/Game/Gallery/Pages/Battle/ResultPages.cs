/*
 * Ends two battles to reach their result screens. Victory lets a robot play for 45 seconds, so
 * that there is something to count, and then forces the win; defeat gives up at once.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

public sealed class VictoryPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring { Robot = RobotGrade.Careless, Mode = BattleMode.MatchOneVsOne });
        Player.ForceGetLocalPlayer().model.NextNeedExp = 50;
        BattlePlayerManager.inst.LetRobotPlayForViewer();
        Pilot.Wait(45);
        Sparring.Win(DemoPlayer.Server);
        Pilot.WaitFor("Spoils");
        Step("the verdict", () => Pilot.WaitFor("Awards"));
        Step("statistics", () => FinallyDialogManager.Instance!.ShowStatistics());
    }
}

public sealed class DefeatPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring());
        BattleFieldController.inst!.ThrowInTheTowel();
        Pilot.WaitFor("Awards");
        Step("the bar that counts experience", () =>
        {
            var bar = Show("BuildOut/SceneTemplates/FinallyDialog/FinishExpBar").Get<FinishExpBarCtrl>()!;
            bar.Transform.LocalPosition = new Vector3(0, 496, 0);
            // The gain is 40 more than the level needs, so the bar runs over into one that needs
            // 200; for a need of 100 it adds 140.
            bar.InitShow(new RankSettlementData { AddExp = Player.ForceGetLocalPlayer().NextNeedExp + 40, NextNeedExp = 200 });
        });
    }
}
