using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Two real clients, of which the leading one has a slow machine.</summary>
public sealed class SlowLeaderTests : IDisposable
{
    private const int Colossus = 207;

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
}
