/*
 * Compares how far apart two friends are drawn when their cards differ and when they are the same,
 * starting both pairs from the same two spots.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>Friends of two cards that stood as close as those of one would look like one strange figure.</summary>
public sealed class KindsApartTests : BattleTest
{
    private const int Footmen = 101, Archers = 102, Crypt = 308, Bell = 309, Owl = 603;

    [Theory]
    [InlineData(Footmen, Archers)]
    [InlineData(Footmen, Owl)]
    [InlineData(Bell, Crypt)]
    public void Friends_of_two_cards_are_drawn_further_apart_than_those_of_one(int card, int other)
    {
        Fight(new Sparring { Ours = [card, other], Theirs = [card] });
        Assert.True(WayBetween(card, other) > WayBetween(card, card) + 1);
    }

    private float WayBetween(int card, int other)
    {
        // Both measurements share one battle, so the earlier pair must go before it can push the
        // new one aside.
        Sparring.ClearField();
        var (near, far) = (Sparring.Stand(Us, card, new Vector3(0, 0, 30)), Sparring.Stand(Us, other, new Vector3(3, 0, 32)));
        World.RunSeconds(4);
        return Vector3.Distance(near.Transform.SeenPosition, far.Transform.SeenPosition);
    }
}
