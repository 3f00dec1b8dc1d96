/*
 * Shows the record of one won battle and leads back into it. Show adds the row from its template,
 * and RefreshUIPage must then give it its data, which OnClickFight relies on.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A won battle in the overview of stars, with a button to fight it again.</summary>
public sealed class MissionPassedItemCtrl : Component
{
    public Text StageTitle = null!, UseTime = null!, FinishTime = null!, FightLabel = null!;
    public RawImage StageIcon = null!;
    public Image[] StarImages = [];
    public SceneObject RobberObj = null!;

    private StagePassedData _data = null!;

    public static MissionPassedItemCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<MissionPassedItemCtrl>(parent, "BuildOut/SceneTemplates/PVEScene/MissionPassedItem")!;

    public void RefreshUIPage(StagePassedData data)
    {
        _data = data;
        StageTitle.SetText($"{data.ParagraphTitle} {data.BattleName}");
        // Minutes are not carried into hours: 125 seconds read 02:05, and 3725 read 62:05.
        UseTime.Value = $"{data.UseTime / 60:00}:{data.UseTime % 60:00}";
        FinishTime.Value = data.FinishTime;
        PVEMap.ShowStars(StarImages, data.StarNumber);
        ZrResourcesHelper.LoadTextureToRawImage(StageIcon, $"Persons/{data.MissionIcon}.jpg");
        FightLabel.SetText(data.HasRobber ? LangDicPveMainScene.starWipeout : LangDicPveMainScene.starAgain);
        RobberObj.Active = data.HasRobber;
    }

    public void OnClickFight()
    {
        var entry = new MessageMap { ["stageBattleEntrance"] = (int)StageBattleEntrance.PassedBattle, ["missionId"] = _data.MissionId };
        // The extra key is sent just for a battle with a robber, and holds the same id that
        // EnterBattle receives as its first argument.
        if (_data.HasRobber)
            entry["robberStageBattleId"] = _data.StageBattleId;
        StageBattleSystem.GetInstance().EnterBattle(_data.StageBattleId, entry);
    }
}
