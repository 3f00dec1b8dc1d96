/*
 * Finds out how fast each affordable unit card, left alone, brings down the enemy crystal. Run
 * picks the cards and hands their ids to Copies.Work with Attack as the job; Attack plays one card
 * in a world of its own and returns a Result. Run then sorts and reports the results, or stops
 * when it gets none back.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class LoneCardBenchmark : Benchmark
{
    private const int Dearest = 5;
    private const double Patience = 60;

    /// <summary>A camp is harder to hurt at first.</summary>
    private const double FreshFor = 90;

    private static readonly Vector3 FrontLine = new(42, 0, 6);

    public override string Summary =>
        $"Each card of up to {Dearest} energy goes alone against a camp that has lost the tower before it, and nobody answers.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var cards = new CardCatalogue().All.Where(card =>
            card is { IsCollectible: true, IsFoil: false, Type: not CardType.Skill, Cost: <= Dearest });
        if (Copies.Work(Name, [.. cards.Select(card => card.Id)], Attack) is not { } attacks)
            return;

        // An attack that did not finish sorts as 60 seconds, behind the faster ones, and there the
        // crystal with the least life left comes first. Its figure is that life instead of a time.
        foreach (var (name, seconds, life) in attacks.OrderBy(attack => attack.Seconds ?? Patience).ThenBy(attack => attack.Life))
            Report(name, seconds ?? life, seconds == null ? "life left" : "s");
    }

    private Result Attack(int card)
    {
        // A data folder for each card and the same seed for all keep one attack from influencing
        // another.
        using var world = new World(new WorldOptions
        {
            DataFolder = Directory.CreateDirectory(Path.Combine(DataPath, $"{card}")).FullName,
                Assemblies = Game.GameWorld.Assemblies, Seed = 1,
        });
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        new Sparring
        {
            Ours = [card],
            Change = plan => plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] },
        }.Start(DemoPlayer.Server, pilot);
        var crystal = ArmyHelper.GetFriendBoss(CardFaction.Opponent)!;
        // The tower with the greatest x goes, the one on the side of FrontLine, whose x is 42.
        ArmyManager.inst.GetAliveArmies(CardFaction.Opponent, CardType.Tower).MaxBy(tower => tower.Position.X)!.ctrl
            .OnSyncForceDestroyArmy();
        // The first 90 seconds pass before the card is played, and the clock for the attack starts
        // only after them.
        pilot.Wait(FreshFor);
        float start = Clock.Time;
        Sparring.Put(Sparring.Us, card, FrontLine, pilot);
        bool isOver = world.RunUntil(() => crystal.IsDead || BattleFieldController.inst!.IsBattleCompleted, Patience);
        return new(Sparring.CardOf(Sparring.Us, card).Name, isOver ? Clock.Time - start : null, crystal.Hp);
    }

    /// <param name="Seconds">Until the crystal fell; null when it stands.</param>
    private sealed record Result(string Name, float? Seconds, float Life);
}
