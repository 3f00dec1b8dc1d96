/*
 * Draws one mark for each story line held by StoryLineSystem, under a parent that SetItemParent
 * must supply before ShowMissionList is called. ShowMissionList throws the old marks away and
 * builds new ones, while RefreshMissionItem only gives the standing marks new data. IconItemList
 * and the stored lines are matched by position, so marks must be made in the order of the lines. A
 * guided line also offers or continues its guide when its mark is made.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Modes;

/// <summary>Draws a mark for each story line of the open location. For scripts only.</summary>
public sealed class StoryMissionCtrl : Component
{
    private const string FirstLine = "1010102";

    /// <summary>The guided lines: the step that offers each, and the guides of one that is under way or done.</summary>
    private static readonly Dictionary<string, (int Guide, int Step, int UnderWay, int Done)> Guides = new()
    {
        [FirstLine] = (1, 0, 3, 2), ["1010103"] = (1, 1, 3, 2), ["1010104"] = (11, 0, 13, 12),
    };

    public readonly List<MissionItemCtrl> IconItemList = [];

    private Transform? _itemParent;

    private static IReadOnlyList<StoryLineData> Lines => StoryLineSystem.GetInstance().DicAvailableStoryLines.Values;

    public void SetItemParent(Transform parent) => _itemParent = parent;

    public void ShowMissionList()
    {
        RemoveMarks();
        // Walks a copy, because a change to the stored lines while marks are being made would
        // break the loop.
        foreach (var line in Lines.ToList())
            CreateMissionItem(line, _itemParent);
    }

    public void CreateMissionItem(StoryLineData data, Transform? parent)
    {
        if (parent == null)
        {
            Log.Error("任务图标没有传入父对象");
            return;
        }
        var mark = MissionItemCtrl.Show(parent.SceneObject, InfoOf(data), data.Chapter_id == "0" ? 1 : 0);
        PVEMap.MarkForGuide(mark.SceneObject, "NPC" + data.SLID);
        IconItemList.Add(mark);
        if (!Guides.ContainsKey(data.SLID))
            return;
        if (GuideSystem.GetInstance().IsInGuideProcess)
            ShowGuide(data, isInGuide: true);
        else
            GuideSystem.GetInstance().InitGuideData(() => ShowGuide(data, isInGuide: false));
    }

    /// <summary>Redraws the marks in place, for the same lines as before.</summary>
    public void RefreshMissionItem()
    {
        // Marks and lines are paired by position, and only their counts are compared. With no
        // lines left, nothing is redrawn or logged.
        if (Lines.Count == IconItemList.Count)
        {
            foreach (var (mark, line) in IconItemList.Zip(Lines))
                mark.RefreshIcon(InfoOf(line));
        }
        else if (Lines.Count > 0)
        {
            Log.Error("不能进行刷新，新的任务数与之前的任务数不一样，如果是正常的剧情请用ShowMissionList，此函数只用于重复的剧情");
        }
    }

    public void HideMission()
    {
        RemoveMarks();
        SceneObject.Destroy();
    }

    private static NPCSimpleInfo InfoOf(StoryLineData line) =>
        new("", line.NPCName, line.Icon, line.State, line.SLID, NPCType.Story, line.Chapter_id);

    private void ShowGuide(StoryLineData line, bool isInGuide)
    {
        var guides = GuideSystem.GetInstance();
        var (offer, offerStep, underWay, done) = Guides[line.SLID];
        if (isInGuide && line.State == StoryLineState.InProgress)
            NpcMissionGuideData.StartOver();
        // "1010103" gives guide 1 at step 1 when available, guide 3 when in progress (or guide 1
        // at step 1 while that guide is still needed), and guide 2 when achieved. The first line
        // is offered only outside a guide and up to level 1. Guide 0 means that none is shown.
        var (guide, step) = line.State switch
        {
            StoryLineState.Available when line.SLID != FirstLine || !isInGuide && Player.ForceGetLocalPlayer().Level <= 1 =>
                (offer, offerStep),
            StoryLineState.InProgress => guides.JudgeIsNeedGuide(1, 0) ? (offer, offerStep) : (underWay, 0),
            StoryLineState.Achieve => (done, 0),
            _ => (0, 0),
        };
        if (guide != 0)
            guides.ShowGuide(guide, step, asker: this);
    }

    private void RemoveMarks()
    {
        // A mark may already have been destroyed with its parent, so OrNull skips it.
        IconItemList.ForEach(mark => mark.OrNull()?.SceneObject.Destroy());
        IconItemList.Clear();
    }
}
