/*
 * Builds a dialog with one detailed row for each level, in the order of the list it is given, so
 * the caller sorts it first. Init appends rows without removing earlier ones, so it is meant for a
 * dialog fresh from GetAchieveDetail.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>A series, level by level. Its list fills the screen: a drag anywhere scrolls, a click closes.</summary>
public sealed class AchieveDetailCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/AchieveTip/AchievementDetail";

    public RawImage BG = null!;
    public SceneObject ItemParent = null!;

    public List<AchieveItemCtrl> ItemList { get; } = [];

    public static AchieveDetailCtrl GetAchieveDetail() => LogicUtils.AddChild<AchieveDetailCtrl>(
        ZrBaseApp.inst!.defaultPanel, TemplatePath, goName: "AchievementDetail", isSetSizeZero: true)!;

    public void Init(List<AchieveData> dataList)
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        foreach (var (index, data) in dataList.Index())
        {
            ItemList.Add(AchieveItemCtrl.GetAchieveItem(ItemParent, isSimple: false));
            // Three levels give arrows on the first two rows. The null list keeps a click on a row
            // from opening another dialog.
            ItemList[^1].Init(data, isSimple: false, isShowArrow: index < dataList.Count - 1, dataList: null);
        }
    }
}
