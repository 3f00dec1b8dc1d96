/*
 * Adapts the shared unit controller to each kind of unit, chiefly in what a unit's death or
 * removal does to the formation it belongs to or leads.
 */
namespace BattleLogic;

public sealed class HeroController : ArmyBaseController
{
    protected override void ProcessPawnsBeforeDestroy() => SceneObject.Get<HeroModel>()!.LeadPhalanx.OrNull()?.ReleaseLeadship();
}

public sealed class PawnController : ArmyBaseController
{
    private Phalanx? Owner => SceneObject.Get<PawnModel>()!.Owner.OrNull();

    public override void OnSyncDead(NetCasterData? casterData, DamageType damageType)
    {
        // Leaving the formation comes first, so the later removal in ProcessPawnsBeforeDestroy
        // finds this pawn gone and only checks how many are left.
        Owner?.PawnUnits.Remove(SceneObject);
        SceneObject.Get<PawnView>()!.FlyLikePopcornAndGotoHell();
        base.OnSyncDead(casterData, damageType);
    }

    /// <summary>The formation ends with its last pawn, be that killed or sent away.</summary>
    protected override void ProcessPawnsBeforeDestroy()
    {
        // CallArmy makes re-entering pawns without a formation, so there may be none to leave.
        if (Owner is not { } phalanx)
            return;
        phalanx.PawnUnits.Remove(SceneObject);
        if (phalanx.PawnUnits.Count > 0)
            return;
        phalanx.ReleaseLeadship();
        phalanx.DestroyThis();
    }
}

public class PropController : ArmyBaseController;

public sealed class TowerController : PropController;

public sealed class CrystalController : PropController
{
    /// <summary>Its ruin stays on the field.</summary>
    protected override IEnumerator DestoryThisFormManager(float delay)
    {
        // Ends at once, whatever the delay.
        yield break;
    }
}
