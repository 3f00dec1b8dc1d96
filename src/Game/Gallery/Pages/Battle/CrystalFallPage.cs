/*
 * Brings a camp down by setting hit points, not by waiting for a fight to do it. Build looks up
 * the opponent's crystal and one tower once, and the steps keep using those two, so they must run
 * in order within this one battle.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>
/// A tower burns and comes down; the crystal throws its besiegers back; the fire that ends a long battle takes both crystals, and
/// then one goes, moment by moment.
/// </summary>
public sealed class CrystalFallPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring
        {
            Ours = [101],
            Change = plan => plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] },
        });
        Pilot.Wait(2);
        var crystal = ArmyHelper.GetBossByPid(Sparring.Them.Pid)!;
        // First throws if nothing but the crystal is alive, so the lookup must come while the
        // tower stands.
        var tower = ArmyManager.inst.GetArmiesByPid(Sparring.Them.Pid, onlyAlive: true).First(unit => unit != crystal);
        Step("a tower burns", () =>
        {
            Sparring.Set(tower, AttributeType.Hp, 100);
            Sparring.Set(crystal, AttributeType.Hp, 900);
            // No unit strikes the tower here, so its view is told of a hit by hand.
            tower.view.OnAttacked(crystal.SceneObject, tower.view.HitAnchors[0].Position);
        });
        Step("it falls", () => Sparring.Set(tower, AttributeType.Hp, 0));
        Step("besiegers arrive", () => Sparring.Put(Sparring.Us, 101, crystal.Position + (Vector3.UnitZ * 25), Pilot));
        Step("the crystal throws them back", () =>
        {
            Sparring.Set(crystal, AttributeType.Armor, 0);
            // Armour is already 0, so that it takes nothing off this drop to 30 per cent.
            Sparring.Set(crystal, AttributeType.Hp, crystal.MaxHp * 0.3f, DamageType.AttackDamage);
            Pilot.Wait(0.2);
        });
        Step("a fire takes both crystals", () =>
        {
            foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
                Sparring.FireOf(unit)?.RefreshCooldown(0.5f);
            Pilot.Wait(3);
        });
        Step("the crystal bursts", () => Sparring.Win(DemoPlayer.Server));
        // Does nothing itself; it is a stop between the burst and the fading.
        Step("its shards fly", () => { });
        Step("its light fades", () => Pilot.Wait(0.6));
    }
}
