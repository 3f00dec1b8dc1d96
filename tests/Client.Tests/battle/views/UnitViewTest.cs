using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>A battle whose units have no will of their own, so that a test alone moves them.</summary>
public abstract class UnitViewTest : BattleTest
{
    protected const int Footmen = 101, Maren = 105, Aldith = 107, Watchtower = 109;

    protected UnitViewTest() => Fight(new Sparring { Ours = [Footmen, Maren, Aldith, Watchtower], Theirs = [Footmen, Aldith] });

    /// <summary>A unit that has arrived in the middle of the field, out of every tower's reach, and stands idle.</summary>
    protected ArmyBaseModel Dummy(BattlePlayerCtrl side, int card = Aldith)
    {
        var unit = Put(side, card, 0, 0)[0];
        unit.ctrl.DestroyAI();
        Pilot.Until("the unit to arrive", () => unit.IsBorn && !unit.view.IsInEffectMove);
        World.RunFrames(2);
        unit.ctrl.DestroyAI();
        Sparring.Set(unit, AttributeType.Armor, 0);
        unit.view.OnSyncAmendMove(unit.Position = Vector3.Zero);
        unit.SetAction(ActionState.Idle);
        World.RunFrames(2);
        return unit;
    }

    protected static void Hurt(ArmyBaseModel unit, float damage, DamageType type = DamageType.AttackDamage) =>
        unit.StatusManager.RequestAddStatus(ArmyStatus.CreateAttackStatus(unit.ConvertToCasterData(), type, damage, unit.Hp),
            true);
}
