namespace BattleLogic;

/// <summary>Passes the field's clock on to the battle screen, and hides the sky that a board on a table has no use for.</summary>
public sealed class BattleFieldView : Component
{
    public int TimeCountDown
    {
        set => BattleFieldUIController.inst?.SetBattleTime(value);
    }

    protected override void OnAwake() => ZrObjectFinder.FindMarkObject("skybox")?.Active = false;
}
