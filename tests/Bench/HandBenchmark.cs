/*
 * Times the hand of cards and the search for a free cell in one battle that runs on through all
 * the measurements. The order of steps matters: the frames of the drag need the card that the
 * first carry has picked up, and the cell search needs the units put down just before it. Frame,
 * which runs the world and then builds the draw list, is the unit of work for both rest and drag.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class HandBenchmark : Benchmark
{
    private const int Footmen = 101, Archers = 102;

    public override string Summary => "A hand of eight at rest and in a drag, and the search for a free cell among 60 units.";

    protected override void Run()
    {
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        new Sparring { Ours = [Footmen, Archers, 103, 104, 105, 106, 107, 110], Rules = new() { ["maxHandCardsCount"] = 8 } }
            .Start(DemoPlayer.Server, pilot);
        var (us, grid) = (Sparring.Us, BattleFieldController.inst!.GridManager);
        us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 4);
        pilot.Wait(5);
        Frame();

        Measure("frame of a battle at rest", 300, Frame);
        Measure("a tick of the resting hand", 300, () =>
        {
            us.RefreshCostSliderAndCardsState();
            us.View!.SetCDSlifer(us);
        });
        Measure("from the press to the preview, first time", 1, () => pilot.Carry(Archers, HandPilot.Ground(0, 60), moves: 1));
        int step = 0;
        Measure("frame while dragging", 300, () =>
        {
            // The pointer moves on by one in x and y each time, from (401, 301), so that no two
            // frames see it in the same place.
            InputFeed.Current.MovePointer(new Vector2(400 + ++step, 300 + step));
            Frame();
        });
        // Ends the first drag and lifts the button, so that the next carry begins with a press of
        // its own.
        us.CancelManualPlay();
        pilot.SetButton(down: false);
        pilot.Wait(1);
        Measure("from the press to the preview, another card", 1, () => pilot.Carry(107, HandPilot.Ground(0, 60), moves: 1));
        us.CancelManualPlay();

        // Four columns and five rows: x runs from -60 to 60 and z from 40 to 120, so i = 7 lands
        // at (60, 60).
        for (int i = 0; i < 20; i++)
            Sparring.Put(us, Footmen, new Vector3(i % 4 * 40 - 60, 0, 40 + i / 4 * 20), pilot);
        SkillInfo[] anywhere = [new() { SkillAffects = [new SkillAffect { eventType = AffectEventType.DeployAtAnyWhere }] }];
        Measure("nearest free cell of 800", 1000,
            () => grid.GetLegalBornPos(us, us.HandCards[0], anywhere, new Vector3(0, 0, 100)));
    }

    private static void Frame()
    {
        World.Current.RunFrames(1);
        UIDrawList.Current.Build();
    }
}
