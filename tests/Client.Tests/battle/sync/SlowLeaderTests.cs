using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Two real clients, of which the leading one has a slow machine.</summary>
public sealed class SlowLeaderTests : IDisposable
{
    private const int Colossus = 207, Palisade = 608;

    private readonly Table _table;
    private readonly Puppet _ann, _bo;

    public SlowLeaderTests()
    {
        _table = new Table();
        _ann = _table.Invite("Ann");
        _bo = _table.Invite("Bo");
        _table.Start(_ann, _bo);
    }

    public void Dispose()
    {
        _table.Dispose();
        Assert.True(!_table.Errors.Any(), string.Join('\n', _table.Errors.Take(5)));
    }

    [Fact]
    public void Energy_comes_as_fast_on_a_client_that_draws_five_frames_a_second()
    {
        _table.Cards = [.. Enumerable.Repeat(Colossus, 30)];
        _table.Match(_ann, CardRace.Terrans, _bo, CardRace.Terrans);
        _ann.FramesPerSecond = 5;
        _table.Run(6);

        var (slow, quick) = (_ann.Look(), _bo.Look());
        foreach (string pid in (string[])[_ann.Player.Id, _bo.Player.Id])
            Assert.Equal(EnergyOf(pid, quick), EnergyOf(pid, slow), 0.3f);

        static float EnergyOf(string pid, Sight sight) => sight.Energy[(pid, sight.Hands[pid].Last())].Last();
    }

    [Fact]
    public void Structures_of_both_sides_whose_time_runs_out_while_the_leading_client_stands_still_crumble()
    {
        const int lifetime = 20, slack = 5;
        _table.Cards = [.. Enumerable.Repeat(Palisade, 30)];
        var room = _table.Match(_ann, CardRace.Terrans, _bo, CardRace.Terrans);
        _table.Run(lifetime + 2);
        _table.Sleep(_ann, 6);
        Assert.Equal(_bo.Player.Id, room.MainPid);
        int newest = _bo.Look().Units.Max(unit => unit.Bid);
        _table.Run(lifetime + slack);

        Assert.All([_ann, _bo], player =>
            Assert.DoesNotContain(player.Look().Units, unit => unit.Card == Palisade && unit.Bid <= newest));
    }
}
