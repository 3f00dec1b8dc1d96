/*
 * Places both armies before the first step and lets them fight for four seconds, after which each
 * step moves the same fight on by one second.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>A dozen a side meet at the middle bridge, and fall there one after another.</summary>
public sealed class BrawlPage : GalleryPage
{
    private static readonly int[] Ours = [101, 102, 104, 103], Theirs = [301, 302, 402, 403];

    protected override void Build()
    {
        OpenBattle(new Sparring { Ours = Ours, Theirs = Theirs });
        Muster(Sparring.Us, Ours, 1);
        Muster(Sparring.Them, Theirs, -1);
        Pilot.Wait(4);
        for (int moment = 1; moment <= 3; moment++)
            Step($"a moment on ({moment})", () => Pilot.Wait(1));
    }

    private void Muster(BattlePlayerCtrl side, int[] cards, int direction)
    {
        // Four cards stand at x = -18, -6, 6 and 18, at distances 24, 34, 24 and 34 from the
        // middle; direction picks the half.
        for (int i = 0; i < cards.Length; i++)
            Sparring.Put(side, cards[i], new Vector3(i * 12 - 18, 0, direction * (24 + i % 2 * 10)), Pilot);
    }
}
