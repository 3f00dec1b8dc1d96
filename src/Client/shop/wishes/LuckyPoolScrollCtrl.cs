/*
 * Keeps the wish milestones, the page in view and the claims in step. ScrollInit builds the
 * milestones from the server's reply; without them dragging and turning do nothing. OnDrag, Turn
 * and UpdateCurrentTotal all end in Centre, which sets _idx and redraws the name, progress and
 * light from _currentTotal and _currentIndex. A click on a prize arrives at
 * ItemRewardClickCallBack, and a granted claim moves _currentIndex on by one in OnClaimed.
 */
namespace Arvenhold.Client.Shop;

/// <summary>The prizes for so many wishes in all, on a strip that shows one at a time. They are claimed in order.</summary>
public sealed class LuckyPoolScrollCtrl : Component, IDragHandler, IEndDragHandler
{
    internal const float PageWidth = 260;

    private const float SnapSeconds = 0.3f;

    public Transform ScrollArea = null!;
    public SceneObject RewardsParent = null!;
    public MiniIconCtrl MiniIcon = null!;
    public Text Name = null!, Progress = null!;

    private List<(int Wishes, ResData Prize, luckyPoolContinuousAwardCtrl Item)> _milestones = [];

    /// <summary>The milestone in the centre, and the first that is not claimed; the latter may lie beyond the last.</summary>
    private int _idx, _currentIndex;

    private int _currentTotal;

    /// <summary>
    /// Rounds to the nearest page: at X = -400, 400 / 260 + 0.5 is about 2.04, so page 2; at -380
    /// it is about 1.96, so page 1. Callers must make sure there is a milestone, because Math.Clamp
    /// throws when its upper bound is below the lower.
    /// </summary>
    private int NearestPage =>
        Math.Clamp((int)MathF.Floor(0.5f - ScrollArea.LocalPosition.X / PageWidth), 0, _milestones.Count - 1);

    public void ScrollInit(MessageMap reply)
    {
        if (reply.GetValueOrDefault("continuousAward") is not MessageMap map)
            return;
        var awards = new RecordReader(map);
        var prizes =
            awards.Records("awardDetails").ToDictionary(entry => entry.Text("id"), PrizeOf);
        var goals = awards.List("continuousDaysList").ConvertAll(goal => RecordReader.ParseInt(goal, "continuousDaysList"));
        _currentTotal = awards.Int("currentTotalTimes");
        // IndexOf gives -1 for a total that is not among the goals, which makes the first
        // milestone the next to claim. With goals 5, 10 and 20 and a last claimed total of 10, the
        // result is 2. Milestone reads this field, so it must be set before the list is built.
        _currentIndex = goals.IndexOf(awards.Int("lastTotalTimes")) + 1;
        _milestones = [.. goals.Select(Milestone)];
        if (_milestones.Count == 0)
            return;

        MiniIcon.ShowMiniIcon(_milestones.Count);
        Centre(Math.Min(_currentIndex, _milestones.Count - 1));
        ScrollArea.LocalPosition = new Vector3(-PageWidth * _idx, 0, 0);

        (int, ResData, luckyPoolContinuousAwardCtrl) Milestone(int goal, int index)
        {
            var prize = prizes[awards.Record("continuousAwardDic").Text(ValueText.Of(goal))];
            var item = luckyPoolContinuousAwardCtrl.GetRewardItem(RewardsParent, index);
            item.InitReward(index, prize, disabled: index < _currentIndex, ItemRewardClickCallBack);
            return (goal, prize, item);
        }
    }

    /// <summary>Counts one more wish.</summary>
    public void UpdateCurrentTotal()
    {
        _currentTotal++;
        if (_milestones.Count > 0)
            Centre(_idx);
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (_milestones.Count == 0)
            return;
        // A snap still under way would go on moving the strip against the drag.
        ScrollArea.KillTweens();
        ScrollArea.LocalPosition += new Vector3(eventData.delta.X, 0, 0);
        Centre(NearestPage);
    }

    public void OnEndDrag(PointerEventData eventData) => Turn(0);

    /// <summary>Moves on by so many prizes, or with 0 settles on the one in the centre.</summary>
    public void Turn(int step)
    {
        if (_milestones.Count == 0)
            return;
        Centre(Math.Clamp(_idx + step, 0, _milestones.Count - 1));
        ScrollArea.KillTweens();
        ScrollArea.TweenLocalPosition(Axis.X, -PageWidth * _idx, SnapSeconds);
    }

    /// <summary>Only the prize in the centre answers.</summary>
    public void ItemRewardClickCallBack(int idx)
    {
        if (idx != _idx)
            return;
        if (_currentTotal < _milestones[idx].Wishes)
            AlertManager.ShowMini(LangDicLuckyPool.continuousAwardNotMatch.value);
        else if (idx != _currentIndex)
            AlertManager.ShowMini(LangDicLuckyPool.beforeNotreceived.value);
        else
            RpcClient.For(this).Once()
                .RpcWait(LuckyPoolScene.Module + "on_getContinuousAwards", null, OnClaimed, Failures.TellAndLog);
    }

    private static ResData PrizeOf(RecordReader entry)
    {
        if (entry.Text("res_info").Split('_') is not [var kind, var id, var count])
            throw new FormatException("\"res_info\" must be kind_id_count.");
        var type = (ResType)RecordReader.ParseInt(kind, "res_info");
        return new ResData
        {
            Id = id, boxResType = type, count = RecordReader.ParseInt(count, "res_info"), resName = entry.Text("desc"),
            ResIconName = $"{type}_{id}",
        };
    }

    private void Centre(int index)
    {
        // Takes the old index beside the new one, so it has to come before the assignment.
        MiniIcon.SetMiniIconShow(_idx, index);
        _idx = index;
        var (wishes, prize, item) = _milestones[index];
        bool isClaimed = index < _currentIndex;
        Name.SetText(prize.resName);
        Progress.SetText(isClaimed ? LangDicLuckyPool.received.value : $"{_currentTotal}/{wishes}");
        // Only the prize being centred has its light updated, so one that is earned while out of
        // view lights up when it is turned to.
        item.ShowEff(!isClaimed && _currentTotal >= wishes);
    }

    private void OnClaimed(object? reply)
    {
        if (reply is string refusal)
        {
            AlertManager.ShowMini(
                (refusal == "finish" ? LangDicLuckyPool.continuousAwardFinish : LangDicLuckyPool.continuousAwardNotMatch).value);
            return;
        }

        ResBoxSystem.GetInstance().TakeIn(reply);
        // The request names no prize, and the strip may have been turned while it ran, so the one
        // marked is the first unclaimed and not the one in view. Centre then redraws whichever is
        // in view.
        _milestones[_currentIndex++].Item.MarkClaimed();
        Centre(_idx);
    }
}
