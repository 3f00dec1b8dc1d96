/*
 * Fills one row for a room and leads from it into the room, to the spectators' scene or to a
 * replay. Init picks one of two states: an ended room shows its outcome and the replay buttons,
 * any other gets a way in and the CountDown task. _hasClock remembers the second state, so that
 * OnEnabled can start the task again after the row was hidden. Times are compared with the
 * server's clock, not the device's.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// A room in a list: when it opens, the score, and the ways into it or into its replays. Only its clock moves on.
/// </summary>
public sealed class KGRoomItemCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Room/KGRoomItem";

    private static readonly Color _slefColor = Theme.Color("#3CC9E3"), _ingColor = Theme.Color("#EDE1D1");

    public Text StartDate = null!, StartTime = null!, RoomState = null!, CountTip = null!;
    public Image RoomStateBg = null!, Bg = null!;
    public SceneObject JoinBtn = null!, WatchBtn = null!;
    public SceneObject[] BattleBtns = [];

    /// <summary>The main player's first.</summary>
    public SceneObject[] HeadParents = [], GiveUpTags = [];

    /// <inheritdoc cref="HeadParents"/>
    public Text[] Names = [];

    /// <inheritdoc cref="HeadParents"/>
    public Text[] Scores = [];

    private KGRoomData _roomData = null!;
    /// <summary>
    /// False until Init finds the room still running, so enabling the row before Init or after the
    /// room's end starts no clock.
    /// </summary>
    private bool _hasClock;

    private static long Now => RpcClient.inst.MainServerTime;

    private bool IsOwn => _roomData.Seats(Player.LocalPlayer.PlayerID);

    public static KGRoomItemCtrl GetKGRoomItem(SceneObject parent) => LogicUtils.AddChild<KGRoomItemCtrl>(parent, TemplatePath)!;

    /// <param name="isSelf">It stands in the list of the local player's own rooms.</param>
    public void Init(KGRoomData data, bool isSelf)
    {
        // Must be set first, as IsOwn and the click on a head read it.
        _roomData = data;
        ShowSeat(0, data.PlayerOne, data.PlayerTwo);
        ShowSeat(1, data.PlayerTwo, data.PlayerOne);
        StartDate.SetText(ZrUtilTime.LocalTimeMan(data.OpenTime, "yyyy-MM-dd"));
        StartTime.SetText(ZrUtilTime.LocalTimeMan(data.OpenTime, "HH:mm"));
        if (isSelf || IsOwn)
            StartDate.Color = StartTime.Color = _slefColor;

        // A room also counts as ended once its end time has passed, even if the record does not
        // say so yet. At exactly EndTime it is still running.
        if (data.IsEnd || Now > data.EndTime)
        {
            ShowEnded();
            return;
        }
        // The two buttons exclude each other: a player of the room may join, anyone else may
        // watch, and that only while the setting is "1".
        JoinBtn.Active = IsOwn;
        WatchBtn.Active = !IsOwn && ConfigSystem.GetInstance().GetValueByKey("IsOpenKGBattleLive") == "1";
        _hasClock = true;
        StartTask(CountDown());
    }

    public void ClickKJoinIn() => KGRoomDoor.Enter(RpcClient.For(this), _roomData);

    public void EnterWatchScene()
    {
        // Checked at the click, because the button is already visible while the doors are still
        // closed.
        if (Now < _roomData.DoorsOpenAt)
            AlertManager.ShowMini(LangDicKnockoutGame.roomNoOpen.value);
        else
            Scenes.Open(Scenes.KnockoutGameAudienceRoomScene, _roomData);
    }

    /// <param name="index">Which of the three battles, from 0.</param>
    public void ClickBattle(int index)
    {
        // An index past the end yields no id instead of an exception, so asking for index 2 when
        // two battles were played ends in the tip.
        if (_roomData.BattleIds?.ElementAtOrDefault(index) is not { } battleId)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.noBattleData.value);
            return;
        }
        RpcClient.For(this).Once().Rpc("main.logic_battle_report.on_get_by_battleId", new MessageMap { ["battleId"] = battleId },
            reply => Replay(ReportItemData.Parse("", reply)), AlertManager.Show);
    }

    // A card's information screen hides the list for a while, which ends its tasks.
    protected override void OnEnabled()
    {
        // CountDown works out the time left from the server's clock at each step, so a restart
        // catches up with the time spent hidden.
        if (_hasClock)
            StartTask(CountDown());
    }

    private static void Replay(ReportItemData report)
    {
        // The replay is seen from the local player's side if they fought in it, otherwise from
        // that of the first player listed, so the list must not be empty.
        var viewer = report.playerDatas.Find(player => player.realPid == Player.LocalPlayer.PlayerID) ?? report.playerDatas[0];
        report.viewPlayerId = viewer.realPid;
        BattleVideoManager.inst.EnterBattleVideo(viewer.realPid, isShare: false, report, null);
    }

    private void ShowSeat(int side, KGBattleInfo seat, KGBattleInfo other)
    {
        Names[side].SetText(seat.PlayerNickName);
        Scores[side].SetText(ValueText.Of(seat.WinCount));
        // Only the strictly lower score turns gray: at 1 to 2 the 1 does, at 1 to 1 neither. That
        // is why the other seat is passed in.
        LogicUtils.SetUI2Gray(Scores[side].SceneObject, seat.WinCount < other.WinCount);
        var head = PlayerHeadshotData.InitHeadData(seat.FaceId, seat.FaceFrameId, seat.TopCount, PlayerRankLevel.Bronze);
        PlayerHeadshotCtrl.GetHeadshotAndShow(HeadParents[side], head, () => KGPlayerCorpsInfoCtrl.Show(new KGPlayerStatusData
        {
            PlayerID = seat.Pid, seaSonID = int.Parse(_roomData.SeasonId), PlayerNickName = seat.PlayerNickName,
            TitleData = seat.TitleData, FaceId = seat.FaceId, FaceFrameId = seat.FaceFrameId, TopCount = seat.TopCount,
            RankLevel = seat.RankLevel,
        }));
    }

    private void ShowEnded()
    {
        var (one, two) = (_roomData.PlayerOne, _roomData.PlayerTwo);
        // With no wins and -1 on both seats, both get the tag. Otherwise a seat is tagged by its
        // own 1 alone: 1 and -1 tag just the first.
        bool nobodyCame = _roomData.HasNoWins && one.GiveUp == -1 && two.GiveUp == -1;
        GiveUpTags[0].Active = nobodyCame || one.GiveUp == 1;
        GiveUpTags[1].Active = nobodyCame || two.GiveUp == 1;
        RoomState.SetText(LangDicKnockoutGame.roomStatusEndTxt);
        Array.ForEach(BattleBtns, button => button.Active = true);
    }

    /// <summary>
    /// Runs in two phases, up to the opening of the doors and then up to their closing. If the
    /// doors are open already, the first loop ends at its first check and the row goes straight to
    /// its second look.
    /// </summary>
    private IEnumerator CountDown()
    {
        RoomState.SetText(LangDicKnockoutGame.roomStatusWaitTxt);
        while (ShowsTimeUntil(_roomData.DoorsOpenAt, LangDicKnockoutGame.waitRoomOpen))
            yield return TaskWaits.Seconds(1);

        RoomState.SetText(LangDicKnockoutGame.roomStatusGoTxt);
        StartDate.Color = _ingColor;
        StartTime.Color = _ingColor;
        Bg.Color = Color.White;
        ZrResourcesHelper.LoadSpriteToImage(RoomStateBg, "KnockoutGame", "btning_bg");
        // The call stands last because it also writes the tip. For a room of others, or one with a
        // win, it is skipped and the tip stays empty, as the first loop's last call left it.
        while (IsOwn && _roomData.HasNoWins && ShowsTimeUntil(_roomData.DoorsCloseAt, LangDicKnockoutGame.waitRoomClose))
            yield return TaskWaits.Seconds(1);
    }

    /// <summary>
    /// Writes the tip and tells whether to go on waiting. With time 100 and the clock at 97 it
    /// shows 3 seconds and returns true; at 100 it clears the tip and returns false.
    /// </summary>
    private bool ShowsTimeUntil(int time, ZrLanguageKey<LangDicKnockoutGame> tip)
    {
        int left = (int)(time - Now);
        CountTip.SetText(left >= 1 ? tip.Format(ZrUtilTime.ConvertToTime(left)) : "");
        return left >= 1;
    }
}
