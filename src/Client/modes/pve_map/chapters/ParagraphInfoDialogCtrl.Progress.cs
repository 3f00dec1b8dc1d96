/*
 * Draws the chapter's progress bar and the award points along it. ShowChapter calls
 * RequestProgress for each chapter it turns to, and the reply goes to ShowProgress, which places a
 * mark and an item per point and fills the slider. Once an award is collected, the chapter's award
 * flag is worked out again and its item on the map redrawn.
 */
namespace Arvenhold.Client.Modes;

public sealed partial class ParagraphInfoDialogCtrl
{
    public Text NoneProgressInfoTip = null!;
    public Slider ProgressSlider = null!;
    public SceneObject PointItemContainer = null!, ProgressPointContainer = null!;
    public SceneObject ProgressBarLeftBg = null!, ProgressBarRightBg = null!;

    private void RequestProgress()
    {
        // Everything of the previous chapter is removed or hidden before asking, so it is not seen
        // beside the new chapter's text while the reply is under way.
        LogicUtils.ClearAllOldContents(PointItemContainer.Transform, clearImmedatia: true);
        LogicUtils.ClearAllOldContents(ProgressPointContainer.Transform, clearImmedatia: true);
        ProgressBarLeftBg.Active = ProgressBarRightBg.Active = false;
        ProgressSlider.SceneObject.Active = NoneProgressInfoTip.SceneObject.Active = false;
        RpcClient.For(this).Newest().Rpc(
            Module + "on_getParagraphProgressInfos", new MessageMap { ["paragraphId"] = Chapter.ParagraphId },
            reply => ShowProgress(Chapter, reply as MessageMap), error => AlertManager.Show(error));
    }

    private void ShowProgress(ParagraphMapData chapter, MessageMap? reply)
    {
        var points = ParagraphPointInfo.ParseArray(reply?.GetValueOrDefault("paragraphPointInfos"));
        NoneProgressInfoTip.SceneObject.Active = points.Count == 0;
        ProgressSlider.SceneObject.Active = points.Count > 0;
        if (points.Count == 0)
            return;

        // The floor of 1 keeps the divisions below from dividing by zero, and float keeps their
        // fractions.
        float progress = (reply as MessageMap).TryGetValue<int>("curParagraphProgressValue"),
            total = Math.Max(chapter.TotalProgressValue, 1);
        int direction = ZrLanguage.isRightToLeft ? -1 : 1;
        for (int i = 0; i < points.Count; i++)
        {
            // The first and last points are pinned to the ends whatever their values. Points at 0,
            // 30 and 100 of 100 get shares 0, 0.3 and 1, so on a bar 400 wide they stand at 0, 120
            // and 400, or at 0, -120 and -400 from right to left.
            float share = i == 0 ? 0 : i == points.Count - 1 ? 1 : points[i].PointAchieveValue / total;
            float length = direction * ProgressSlider.Rect.Width * share;
            bool isReached = progress >= points[i].PointAchieveValue;
            var mark = ParagraphProgressPointCtrl.Show(ProgressPointContainer, length, isReached);
            ParagraphPointItemCtrl.Show(
                PointItemContainer, points[i], length, isReached, mark,
                () => RefreshParagraphAwardTipState(chapter, points, progress));
        }
        // The bar stays empty until progress exceeds the first point. With that point at 10 of
        // 100, progress 10 gives 0 and progress 25 gives 0.25.
        ProgressSlider.Value = points[0].PointAchieveValue < progress ? progress / total : 0;
        ProgressBarLeftBg.Active = progress > 0;
        ProgressBarRightBg.Active = progress >= total;
    }

    /// <summary>Another chapter may be shown by the time an award of this one has been collected.</summary>
    private void RefreshParagraphAwardTipState(ParagraphMapData chapter, List<ParagraphPointInfo> points, float progress)
    {
        chapter.IsNeedGetAwardTip = points.Exists(point => point.IsWaitingAt(progress));
        paragraphMapCtrl.RefreshMainChapterItemState(chapter);
    }
}
