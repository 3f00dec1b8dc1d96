/*
 * Fills one list row from a StagePassedData: Show adds the row from its template, and
 * RefreshUIPage must then supply the title, battle and result, which the inherited ShowBattle and
 * ShowResult display.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A row of the overview of stars.</summary>
public sealed class MissionPassedItemCtrl : WonBattleRow
{
    public Text StageTitle = null!;

    public static MissionPassedItemCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<MissionPassedItemCtrl>(parent, PVEMap.DialogTemplates + "MissionPassedItem")!;

    public void RefreshUIPage(StagePassedData data)
    {
        StageTitle.SetText($"{data.ParagraphTitle} {data.BattleName}");
        ShowBattle(data.StageBattleId, data.MissionId, data.MissionIcon, data.HasRobber);
        ShowResult(data.StarNumber, data.UseTime, data.FinishTime);
    }
}
