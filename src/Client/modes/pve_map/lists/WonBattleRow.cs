namespace Arvenhold.Client.Modes;

/// <summary>
/// A story battle in a list: how it went, and the button that fights it again, or fights the robber who holds it.
/// </summary>
public abstract class WonBattleRow : Component
{
    public Text UseTime = null!, FinishTime = null!, FightLabel = null!;
    public RawImage StageIcon = null!;
    public Image[] StarImages = [];
    public SceneObject RobberObj = null!;

    private string _stageBattleId = "", _missionId = "";
    private bool _hasRobber;

    public void OnClickFight() => Fight(_stageBattleId, _missionId, _hasRobber);

    /// <param name="meetsRobber">The robber who holds the battle takes the place of its foe.</param>
    internal static void Fight(string stageBattleId, string missionId, bool meetsRobber)
    {
        var entry = new MessageMap { ["stageBattleEntrance"] = (int)StageBattleEntrance.PassedBattle, ["missionId"] = missionId };
        if (meetsRobber)
            entry["robberStageBattleId"] = stageBattleId;
        StageBattleSystem.GetInstance().EnterBattle(stageBattleId, entry);
    }

    protected void ShowBattle(string stageBattleId, string missionId, string missionIcon, bool hasRobber)
    {
        _stageBattleId = stageBattleId;
        _missionId = missionId;
        _hasRobber = hasRobber;
        ZrResourcesHelper.LoadTextureToRawImage(StageIcon, $"Persons/{missionIcon}.jpg");
        FightLabel.SetText(hasRobber ? LangDicPveMainScene.starWipeout : LangDicPveMainScene.starAgain);
        RobberObj.Active = hasRobber;
    }

    /// <param name="seconds">None for a battle that has not been won.</param>
    protected void ShowResult(int stars, int? seconds, string finishTime)
    {
        PVEMap.ShowStars(StarImages, stars);
        UseTime.SetText(seconds is { } time ? $"{time / 60:00}:{time % 60:00}" : "");
        FinishTime.SetText(finishTime);
    }
}
