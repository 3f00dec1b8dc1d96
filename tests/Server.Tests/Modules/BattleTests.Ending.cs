using BattleLogic;

namespace Arvenhold.Server.Tests;

// Whose crystal has fallen must be the same for the server as for the clients.
public sealed partial class BattleTests
{
    private const AttributeChangeType Add = AttributeChangeType.Add, Sub = AttributeChangeType.Sub;

    [Theory]
    [InlineData(Sub, DamageType.AttackDamage, 2000)]
    [InlineData(Add, DamageType.Recover, 1500)]
    public void What_the_leader_sent_before_it_heard_of_a_surrender_does_not_raise_the_crystal(
        AttributeChangeType change, DamageType damage, int lifeBefore)
    {
        var (bo, _) = Duel(fight: true);
        Pass(60);
        Send(_ann, Play(_annsId, amount: 1), Change(bo, Add, DamageType.Recover, 40, 1500, seconds: 9));
        GiveUp(bo);
        Send(_ann, Change(bo, change, damage, 150, lifeBefore), Again(bo));

        bo.Call(Complete, new() { ["params"] = OneWins });
        Assert.Equal([(int)BattleResult.Victory, (int)BattleResult.Fail],
            new[] { _ann, bo }.Select(client => Assert.Single(Pushed(client, Settled)).Items[0].Int("result")));
    }

    /// <summary>The fire that ends long battles burns on without telling how much life there is.</summary>
    [Fact]
    public void Healing_beyond_the_full_life_does_not_outlast_the_fire()
    {
        const int life = 2000, bite = 26;
        var (bo, _) = Duel(fight: true);
        Pass(250);
        Send(_ann, Play(_annsId, amount: 1), Change(bo, Sub, DamageType.None, bite, life, seconds: -1),
            Change(bo, Add, DamageType.Recover, 220, life - bite));
        Send(_ann, [.. Enumerable.Repeat(Again(bo), life / bite + 1)]);

        _ann.Call(Complete, new() { ["params"] = OneWins });
        Assert.Single(Pushed(_ann, Settled));
    }

    /// <summary>A poison that takes the place of another skips its first strike, of which the server knows nothing.</summary>
    [Fact]
    public void A_crystal_that_was_thought_lost_and_lives_is_not_lost()
    {
        var (bo, _) = Duel(fight: true);
        Pass(60);
        Send(_ann, Play(_annsId, amount: 1), Change(bo, Sub, DamageType.Bleeding, 16, lifeBefore: 6, seconds: 4),
            Change(bo, Add, DamageType.Recover, 220, lifeBefore: 6));

        Assert.Contains("decided", _ann.Refused(Complete, new() { ["params"] = OneWins }));
    }

    /// <summary>A status of the crystal's life.</summary>
    /// <param name="seconds">0 for one that acts once.</param>
    private (SyncCommand, SyncType, string) Change(
        TestClient victim, AttributeChangeType change, DamageType damage, int amount, int lifeBefore, int seconds = 0) =>
        Command(SyncCommand.AddStatus, $"1*{CrystalOf(victim)}*2^6^0^0^1^^0^{ValueText.Of(amount).Length}^{amount}^0^{lifeBefore}"
            + $"^100^{change:D}^0^{damage:D}^0^0^0^{seconds}^0^0^0^0^0^0^0^0^*100*{lifeBefore}*{change:D}*{amount}");

    /// <summary>The status that lasts acts once more.</summary>
    private (SyncCommand, SyncType, string) Again(TestClient victim) =>
        Command(SyncCommand.ChangeAttributeByStatus, $"1*{CrystalOf(victim)}*2*1");

    private int CrystalOf(TestClient client) => Commander(client).Camp.First(unit => unit.IsBoss).Bid;
}
