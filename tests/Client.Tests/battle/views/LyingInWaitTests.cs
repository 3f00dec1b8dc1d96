/*
 * Leaves a lynx alone for four seconds, expects an active effect on its anchor whose name starts
 * with "Ambush", then brings in enemies and runs until that effect is no longer active.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class LyingInWaitTests : BattleTest
{
    private const int Lynx = 618, Imps = 401;

    [Fact]
    public void A_hunter_that_waits_for_prey_wears_a_sign_until_it_strikes()
    {
        Fight(new Sparring { Ours = [Lynx], Theirs = [Imps] });
        var lynx = Put(Us, Lynx, 0, 110)[0];
        Pilot.Wait(4);
        Assert.True(WearsSign());

        Put(Them, Imps, 0, 60);
        RunUntil(() => !WearsSign());

        bool WearsSign() => lynx.view.Anchor.Children.Any(child =>
            child.SceneObject.Active && child.SceneObject.Name.StartsWith("Ambush", StringComparison.Ordinal));
    }
}
