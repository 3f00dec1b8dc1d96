/*
 * Shows either the seats of the sign-up or, in later stages, the chosen round as battle rooms or
 * ranked groups. GetData loads the stage, players and bets, and Show picks the view and starts at
 * the newest round reached. Choose and ShowGroups both go through ShowView, which sets StageIndex;
 * Groups and GroupNames are worked out from that index at each use. Groups are drawn from data
 * already held, while rooms are requested for each group. Both fill the same List, so their
 * requests share one topic.
 */
namespace Arvenhold.Client.Modes;

/// <summary>
/// Who has signed up; and from the first round on, each round's rooms by group, or its groups as they are ranked.
/// </summary>
public sealed class KnockoutGameDetailCtrl : KnockoutGameBasePageCtrl
{
    private const string ListTopic = "list";

    public SceneObject PlayerListObj = null!, BattleListObj = null!;
    public KGList PlayerListContent = null!, List = null!;
    public Text TakePartInNumber = null!;
    public KGViewSwitch Views = null!;
    public DropDownListCtrl StageDropDownList = null!, GroupDropDownList = null!;

    private SeasonStage _stage = SeasonStage.Undefine;
    private List<KGPlayerStatusData> _kgPlayerDataList = [];
    private List<KGGuessData> _guessData = [];
    private bool _showGroup;

    public bool IsBattleView => BattleListObj.Active && !_showGroup;

    /// <summary>The chosen round, from 0.</summary>
    public int StageIndex { get; private set; } = -1;

    public int GroupIndex { get; private set; } = -1;

    public Vector2 ContentPos
    {
        get => List.Content.AnchoredPosition;
        set => List.Content.AnchoredPosition = value;
    }

    private static ZrLanguageKey<LangDicKnockoutGame>[] RoundNames =>
    [
        LangDicKnockoutGame.groupPeriod, LangDicKnockoutGame.sixteenPeriod, LangDicKnockoutGame.eightPeriod,
        LangDicKnockoutGame.fourPeriod, LangDicKnockoutGame.finalPeriod,
    ];

    /// <summary>
    /// At least 1, so that the highest index, RoundsReached - 1, never falls below 0 and the clamp
    /// in ShowView has valid bounds.
    /// </summary>
    private int RoundsReached => Math.Max(1, _stage.Round());

    /// <summary>
    /// StageIndex counts from 0 but rounds from 1, so index 0 asks for the groups of round 1.
    /// </summary>
    private List<KGGroup> Groups => KGPlayerStatusData.GroupsOf(_kgPlayerDataList, StageIndex + 1);

    /// <summary>
    /// A round without groups still yields the one name "A", which keeps the drop-down filled and
    /// the lookup by GroupIndex in range.
    /// </summary>
    private List<string> GroupNames => [.. Groups.Select(group => group.Name).DefaultIfEmpty("A")];

    /// <param name="callBackVoid">Runs whenever a list of rooms is complete.</param>
    public override void GetData(ZrCallBackVoid? callBackVoid)
    {
        _callBackVoid = callBackVoid;
        RpcClient.For(this).Newest(ListTopic)
            .Rpc(KnockoutGameSceneCtrl.Routes + "on_getDetailData", null, Show, AlertManager.Show);
    }

    /// <summary>Shows the rooms of that round and group.</summary>
    public void Choose(int stageIndex, int groupIndex)
    {
        // Must run before GroupNames is read, as the names depend on the StageIndex set here.
        ShowView(showsGroups: false, stageIndex);
        var names = GroupNames;
        // A group index past the end takes the last row: 5 among two groups becomes 1.
        int row = Math.Clamp(groupIndex, 0, names.Count - 1);
        GroupDropDownList.InitDropDownList(
            names.ConvertAll(name => new DropDownListItemData(name)), row, updateGroupDrop);
        updateGroupDrop(row);
    }

    public void OnClickGroup()
    {
        if (!_showGroup)
            ShowGroups(StageIndex);
    }

    public void OnClickBattle()
    {
        if (_showGroup)
            Choose(StageIndex, 0);
    }

    private void Show(object? data)
    {
        if (data is not MessageMap { Count: > 0 })
        {
            AlertManager.Show(LangDicKnockoutGame.noSeason.value);
            return;
        }

        var reply = new RecordReader(data);
        _stage = (SeasonStage)reply.Int("stageId");
        _kgPlayerDataList = KGPlayerStatusData.ListOf(reply["playerStatus"]);
        _guessData = RecordList.Read(reply["guessData"], "bet", bet => KGGuessData.InitGuessItemData(bet.Map));
        PlayerListObj.Active = _stage == SeasonStage.SignUp;
        BattleListObj.Active = _stage != SeasonStage.SignUp;
        if (_stage == SeasonStage.SignUp)
        {
            ShowSignedUp();
            return;
        }

        // Offers only rounds already reached: with three reached, the list ends at the eightPeriod
        // entry.
        StageDropDownList.InitDropDownList(
            [.. RoundNames.Take(RoundsReached).Select(name => new DropDownListItemData(name.value))], 0, updateStageDrop);
        Choose(RoundsReached - 1, 0);
    }

    private void ShowSignedUp()
    {
        TakePartInNumber.SetText(ValueText.Of(_kgPlayerDataList.Count));
        // Always yields as many entries as there are seats. Missing players come as null and leave
        // an empty seat; players beyond the last seat are counted in the number above but not
        // drawn.
        var seats = Enumerable.Range(0, SeasonStages.Seats).Select(_kgPlayerDataList.ElementAtOrDefault);
        PlayerListContent.Fill(seats, (parent, player) =>
        {
            var seat = KGPlayerItemCtrl.CreateItem(parent);
            if (player != null)
                seat.initItemData(player);
        });
    }

    private void ShowView(bool showsGroups, int stageIndex)
    {
        _showGroup = showsGroups;
        StageIndex = Math.Clamp(stageIndex, 0, RoundsReached - 1);
        Views.Show(isFirst: !showsGroups);
        StageDropDownList.UpdateCurrentSelectItem(StageIndex);
        GroupDropDownList.SceneObject.Active = !showsGroups;
    }

    private void ShowGroups(int stageIndex)
    {
        ShowView(showsGroups: true, stageIndex);
        // Gives up a rooms request still under way, whose reply would otherwise fill List over the
        // groups.
        RpcClient.For(this).Forget(ListTopic);
        // Turns the round index into the stage its bets carry: 0 gives 1, 1 gives 3, 2 gives 5.
        // Should a group have several bets for that stage, the last one counts, and with none the
        // group gets null.
        var betStage = (SeasonStage)(2 * StageIndex + 1);
        List.Fill(Groups, (parent, group) => KGGroupItemCtrl.Create(parent)
            .init(group, _guessData.FindLast(bet => bet.StageId == betStage && bet.GroupName == group.Name), _stage));
    }

    private void updateStageDrop(object? row)
    {
        // A new round keeps the current view, but the rooms start again at the first group, since
        // each round has its own groups.
        if (_showGroup)
            ShowGroups((int)row!);
        else
            Choose((int)row!, 0);
    }

    private void updateGroupDrop(object? row)
    {
        GroupIndex = (int)row!;
        // Cleared before the request, so the rooms of the former group do not stand under the new
        // name while the reply is awaited or after it fails.
        List.Clear();
        RpcClient.For(this).Newest(ListTopic).Rpc(KnockoutGameSceneCtrl.Routes + "on_getStageGroupBattleRooms",
            new MessageMap { ["stageIndex"] = StageIndex, ["groupName"] = GroupNames[GroupIndex] },
            reply => List.Fill(KGRoomData.ListOf(reply),
                (parent, room) => KGRoomItemCtrl.GetKGRoomItem(parent).Init(room, isSelf: false), _callBackVoid),
            AlertManager.Show);
    }
}
