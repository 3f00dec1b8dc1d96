/*
 * Opens one battle, then gives each further arena a step that ends the running battle and starts a
 * new one there. The closing steps act on the battle that the last Enter left running.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Every arena in turn, and the last from the camera's other views.</summary>
public sealed class ArenasPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring());
        Pilot.Wait(2);
        foreach (var arena in DemoPlayer.Server.Get<Arenas>().All.Skip(1))
            Step(arena.Id, () => Enter(arena));
        Step("go near with the wheel", () =>
        {
            Pilot.Hover(new Vector2(860, 620));
            Pilot.Wheel(1);
            Pilot.Wait(4);
        });
        Step("look from behind the camp", () => BattleFieldController.inst!.CameraCtrl.InitCameraPos(isSide: false));
        Step("a wall that no arena has yet", () => Instantiate("Gallery/Wall", null).Get<DefendArcherTower>()!.OnFire());
    }

    private void Enter(Arena arena)
    {
        // The old battle has to be over and cleared before the next starts on the same server.
        Sparring.Win(DemoPlayer.Server);
        Pilot.Wait(1);
        BattleFieldController.inst!.OnClearBattle();
        // A neutral arena gets Terrans as our race; any other lends its own people.
        var people = arena.People == CardRace.Neutral ? CardRace.Terrans : arena.People;
        new Sparring { Arena = arena.Id, OurRace = people }.Start(DemoPlayer.Server, Pilot);
        Pilot.Wait(2);
    }
}
