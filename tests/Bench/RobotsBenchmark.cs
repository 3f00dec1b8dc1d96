/*
 * Sets up a sparring battle with troops on both sides and times the two halves of a robot's turn
 * separately: measuring the situation, and choosing a card from it.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class RobotsBenchmark : Benchmark
{
    private const int Rattlebones = 301, TroopsOfASide = 6, Times = 500;

    public override string Summary => "What a robot's turn costs, with sixty units on the field and ten cards in its hand.";

    protected override void Run()
    {
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        int[] deck = [Rattlebones, 302, 303, 304, 305, 306, 308, 309, 310, 311];
        // The opening hand is as large as the deck, so all ten cards are in hand from the start.
        var rules = new MessageMap { ["openingCards"] = deck.Length };
        new Sparring { Ours = deck, Theirs = deck, Rules = rules }.Start(DemoPlayer.Server, pilot);
        for (int i = 0; i < TroopsOfASide; i++)
        {
            // For i from 0 to 5, x runs -50, -30, -10, 10, 30, 50, which centres each line on
            // zero.
            Sparring.Put(Sparring.Us, Rattlebones, new Vector3(i * 20 - 50, 0, 60), pilot);
            Sparring.Put(Sparring.Them, Rattlebones, new Vector3(i * 20 - 50, 0, -60), pilot);
        }

        pilot.Wait(2);
        var (player, robot) = (Sparring.Them, Sparring.Them.SceneObject.Get<RobotCardsPlayCtrl>()!);
        robot.AnalysisBattleSitulation(player.GetBattleSituation());
        Measure("measuring the situation", Times, () => player.GetBattleSituation());
        // Measured once and reused, so the second figure leaves out the cost of the first.
        var situation = player.GetBattleSituation();
        Measure("choosing and placing a card", Times, () => robot.AnalysisBattleSitulation(situation));
    }
}
