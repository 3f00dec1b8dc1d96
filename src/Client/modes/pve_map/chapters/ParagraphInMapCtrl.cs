/*
 * Asks the server for the chapters and their unlock conditions and puts one item on the map for
 * each. Show empties the map and sends the request; ShowChapters parses the reply, builds the
 * items and may start the guide. A click opens the chapter dialog on the same list and dictionary,
 * and the dialog calls RefreshMainChapterItemState after changing a chapter.
 */
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The chapters on the world map, fetched anew each time it is shown.</summary>
public sealed class ParagraphInMapCtrl : Component
{
    private const string FirstChapter = "1";
    private const int ChapterGuideStep = 2;

    public SceneObject ParagraphMapItemContainer = null!;

    private readonly Dictionary<string, ParagraphMapItemCtrl> paragraphMapItemDic = [];
    private readonly Dictionary<string, List<ParagraphUnlockInfo>> paragraphUnlockInfoDic = [];

    public List<ParagraphMapData> allParagraphMapData { get; private set; } = [];

    public void Show()
    {
        // A new list, not a cleared one: a dialog that is still open holds the old list and its
        // index must stay valid there.
        allParagraphMapData = [];
        paragraphMapItemDic.Clear();
        LogicUtils.ClearAllOldContents(ParagraphMapItemContainer.Transform, clearImmedatia: true);
        RpcClient.For(this).Newest().Rpc(
            "main.logic_paragraph.on_getParagraphInfoInfosInMap", null, ShowChapters, error => AlertManager.Show(error));
    }

    /// <summary>
    /// The dialog uses IndexInAllChapter as a position in allParagraphMapData, so the two must
    /// agree.
    /// </summary>
    public void OnClickMainChapterItem(ParagraphMapData data) =>
        ParagraphInfoDialogCtrl.Show(
            ZrBaseApp.inst!.defaultPanel, data.IndexInAllChapter, allParagraphMapData, paragraphUnlockInfoDic, this);

    /// <summary>
    /// The call may come after the items were cleared or destroyed, and is then ignored.
    /// </summary>
    public void RefreshMainChapterItemState(ParagraphMapData data) =>
        paragraphMapItemDic.GetValueOrDefault(data.ParagraphId).OrNull()?.RefreshInfo(data);

    private static void CheckGuide(ParagraphMapItemCtrl firstChapter)
    {
        var guides = GuideSystem.GetInstance();
        if (!firstChapter.SceneObject.IsActiveInTree || !guides.JudgeIsNeedGuide(PVEMap.GuideId, ChapterGuideStep))
            return;
        PVEMap.MarkForGuide(firstChapter.SceneObject, "GuideItem");
        guides.ShowGuide(PVEMap.GuideId, ChapterGuideStep, asker: firstChapter);
    }

    private void ShowChapters(object? data)
    {
        var reply = new RecordReader(data);
        allParagraphMapData = ParagraphMapData.ParseArray(reply["paragraphInfos"]);
        // Conditions are read before the items are built, because each item is given its own. A
        // missing dictionary counts as empty.
        foreach (var (id, conditions) in reply["paragraphUnlockInfoDic"] as MessageMap ?? [])
            paragraphUnlockInfoDic[id] = ParagraphUnlockInfo.ParseArray(conditions);

        foreach (var chapter in allParagraphMapData)
        {
            paragraphMapItemDic[chapter.ParagraphId] = ParagraphMapItemCtrl.Show(
                ParagraphMapItemContainer, chapter, allParagraphMapData,
                paragraphUnlockInfoDic.GetValueOrDefault(chapter.ParagraphId), this);
        }
        if (paragraphMapItemDic.TryGetValue(FirstChapter, out var first))
            CheckGuide(first);
    }
}
