namespace Arvenhold.Client.Progress;

/// <summary>The way to the daily quests, which this version does not have yet.</summary>
public sealed class DailyMissionCtrl
{
    public static DailyMissionCtrl GetDailyMission() => new();

    /// <param name="finishCallBack">Runs when the player is done with the quests.</param>
    public void Init(ZrCallBackVoid? finishCallBack)
    {
        AlertManager.ShowNotOpenYet();
        finishCallBack?.Invoke();
    }
}
