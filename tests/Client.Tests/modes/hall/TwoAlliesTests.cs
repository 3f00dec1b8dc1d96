using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

public sealed class TwoAlliesTests
{
    [Fact]
    public void Two_clients_meet_through_the_chat_fight_a_legend_and_see_the_same_end_as_does_its_replay()
    {
        using var table = new Table { Delay = 0.1f };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        table.OpenHall(ann);
        table.OpenChat(bo);
        table.Press(ann, "LegendHallItem");
        table.WaitFor(ann, "Deck/Deck");
        foreach (string control in (string[])["StartBattleBtn", "FindAlly", "Invite/InChat"])
            table.Press(ann, control);

        table.Press(bo, "LegendHallInviteMsgItem/Join");
        table.Press(bo, "LegendHallRoom/Start");
        table.WaitFor(ann, "RoomPlayer/Ready");
        table.Press(ann, "LegendHallRoom/Start");
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 90);
        var battle = table.Server.Run(() => table.Server.Get<Battles>().Find(bo.Player.Uid)!.Value.Room);
        table.RunUntil(() => ann.HasCompleted && bo.HasCompleted);

        var end = ann.Look();
        Assert.Null(end.FirstDifference(bo.Look()));
        Assert.True(end.Seconds > 45);

        table.RunUntil(() => battle.IsOver, 10);
        ann.Kill();
        table.Start(bo);
        table.Replay(bo, battle, seenBy: bo);
        table.RunUntil(() => bo.HasCompleted);
        Assert.Equal(end.Winner, bo.Look().Winner);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void A_leader_whose_crystal_has_fallen_comes_back_to_watch_and_plays_no_more()
    {
        using var table = new Table();
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        var battle = table.Server.Run(() =>
        {
            var plan = table.Server.Get<HallBattles>().Plan(
                table.Server.Get<Legends>().Find(DemoHall.Vesper)!, [ann.Player.Id, bo.Player.Id], LocalServer.Language.en);
            var doomed = plan.Seats[0] with { CampStrength = 0.02, CampPlaces = ["42.5;0;-50"] };
            return table.Server.Get<Battles>().Open(plan with { Seats = [doomed, .. plan.Seats.Skip(1)] });
        });
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 60);
        table.RunUntil(() => bo.Look().Units.Single(unit => unit.Bid == battle.Commanders[0].Camp[0].Bid).Life == 0, 40);

        table.Kill(ann);
        table.Start(ann);
        table.Rejoin(ann);
        table.RunUntil(() => ann.IsFighting, 20);
        var held = Cards(bo);
        table.Run(20);

        Assert.False(battle.IsOver);
        Assert.Empty(held.Except(Cards(bo)));
        Assert.Empty(table.Errors);

        string[] Cards(Puppet witness) => witness.Look().Hands[ann.Player.Id].Last().Split(' ');
    }
}
