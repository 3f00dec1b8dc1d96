/*
 * Fills one row of the battle list: the page makes it through Show and gives it a battle through
 * RefreshData, which sets every part anew, so a row can take another battle at any time.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A row of a location's battles. One that has not been won is grey.</summary>
public sealed class PassedStageBattleItemCtrl : WonBattleRow
{
    public Text Title = null!;
    public SceneObject TimeIcon = null!, FightObj = null!, BG = null!;

    public Button Row = null!;

    private PassedStageBattleData? curData;

    public static PassedStageBattleItemCtrl Show(SceneObject goParent, PassedStageBattlePageCtrl stageBattlePageCtrl)
    {
        var item = LogicUtils.AddChild<PassedStageBattleItemCtrl>(goParent, PVEMap.Templates + "PassedStageBattleItem")!;
        // Reads curData at the click, so the row enters the battle it was last given.
        item.Row.Click.AddListener(() => stageBattlePageCtrl.OnClickPassedBattleItem(item.curData));
        return item;
    }

    public void RefreshData(PassedStageBattleData data)
    {
        curData = data;
        Title.SetText($"{data.ParagraphTitle} {data.Title}");
        ShowBattle(data.StageBattleId, data.MissionId, data.MissionIcon, data is { IsPassed: true, HasRobber: true });
        if (data.IsPassed)
            ShowResult(data.StarNumber, data.UseTime, data.FinishTime);
        else
            ShowResult(0, null, "");
        LogicUtils.SetUI2Gray(BG, !data.IsPassed);
        StageIcon.IsGrey = !data.IsPassed;
        // The page does not check IsPassed, so Interactable is what bars entry by the row to an
        // unwon battle.
        TimeIcon.Active = FightObj.Active = Row.Interactable = data.IsPassed;
    }
}
