namespace Arvenhold.Client.Modes;

/// <summary>A row of a location's battles.</summary>
public sealed class PassedStageBattleItemCtrl : Component
{
    public Text Title = null!, UseTime = null!, FinishTime = null!, FightLabel = null!;
    public RawImage StageIcon = null!;
    public Image[] StarImages = [];
    public SceneObject TimeIcon = null!, RobberObj = null!, FightObj = null!, BG = null!;

    private PassedStageBattleData curData = null!;

    public static PassedStageBattleItemCtrl Show(SceneObject goParent) =>
        LogicUtils.AddChild<PassedStageBattleItemCtrl>(goParent, PVEMap.Templates + "PassedStageBattleItem")!;

    public void RefreshData(PassedStageBattleData data)
    {
        curData = data;
        Title.SetText($"{data.ParagraphTitle} {data.Title}");
        ZrResourcesHelper.LoadTextureToRawImage(StageIcon, $"Persons/{data.MissionIcon}.jpg");
        LogicUtils.SetUI2Gray(BG, !data.IsPassed);
        StageIcon.IsGrey = !data.IsPassed;
        TimeIcon.Active = FightObj.Active = data.IsPassed;
        RobberObj.Active = data is { IsPassed: true, HasRobber: true };
        PVEMap.ShowStars(StarImages, data.IsPassed ? data.StarNumber : 0);
        UseTime.SetText(data.IsPassed ? FormattableString.Invariant($"{data.UseTime / 60:00}:{data.UseTime % 60:00}") : "");
        FinishTime.SetText(data.IsPassed ? data.FinishTime : "");
        FightLabel.SetText(data.HasRobber ? LangDicPveMainScene.starWipeout : LangDicPveMainScene.starAgain);
    }

    public void OnClickFight()
    {
        var parameters = new Dictionary<string, object?>
        {
            ["stageBattleEntrance"] = (int)StageBattleEntrance.PassedBattle,
            ["missionId"] = curData.MissionId,
        };
        if (curData.HasRobber)
            parameters["robberStageBattleId"] = curData.StageBattleId;
        StageBattleSystem.GetInstance().EnterBattle(curData.StageBattleId, parameters);
    }
}
