using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>A battle against a robot, without the road through the lobby.</summary>
public sealed class BattlePage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring { Robot = RobotGrade.Fair });
        Step("let a robot play the hand", () => BattlePlayerManager.inst.LetRobotPlayForViewer());
        Step("twenty seconds on", () => Pilot.Wait(20));
        Step("twenty more", () => Pilot.Wait(20));
    }
}
