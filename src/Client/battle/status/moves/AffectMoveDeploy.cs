namespace BattleLogic;

/// <summary>The wait of a unit that was just played. A blow, or an enemy in the own camp, cuts it short with an alarm.</summary>
public sealed class AffectMoveDeploy : AffectMoveBase
{
    private const string Alarmed = "1";

    protected override void Begin()
    {
        Unit.StatusManager.OwnerDamaged += Alarm;
        Play(ActionState.Idle);
        Unit.view.ShowPreTime(true);
        if (IsCampInvaded)
            Alarm();
    }

    protected override void Step()
    {
        if (IsCampInvaded)
            Alarm();
        else if (IsTimeUp)
            Finish();
        else
            Unit.view.RefreshPreTime(Status.duration - Elapsed + Clock.Step);
    }

    protected override void End(string? removeParams)
    {
        Unit.StatusManager.OwnerDamaged -= Alarm;
        Unit.view.ShowPreTime(false);
        if (removeParams == Alarmed)
            Unit.view.ShowWarning();
    }

    private bool IsCampInvaded => BattleFieldController.inst?.IsAnyOneInMyLocalCampArea(Unit.CommanderPid) == true;

    private void Alarm() => Finish(Alarmed);
}
