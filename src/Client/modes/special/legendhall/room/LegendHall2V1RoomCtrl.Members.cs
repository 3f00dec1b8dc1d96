/*
 * Keeps the two seats in step with the room's record. Server pushes and the replies to the host's
 * own actions end in the same handlers, which change _roomData and _members and then call
 * ShowMembers to redraw. _roomData says who is present and who leads, _members holds what is shown
 * of each, and _panels are the seats. A pid must be in _members before ShowMembers runs. Deck and
 * skill choices take the other direction, from a panel through StoreChoice to the server.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

// Who sits in the two seats and with which deck, and what the other member does.
public sealed partial class LegendHall2V1RoomCtrl
{
    public SceneObject MainPlayerParent = null!, FriendPlayerParent = null!;

    /// <summary>By pid.</summary>
    private readonly Dictionary<string, LegendHall2V1RoomPlayerData> _members = [];

    /// <summary>The host's when the room opened, and the other one. Whoever leads later keeps the place.</summary>
    private LegendHall2V1RoomPlayerCtrl[] _panels = [];

    private void ListenToPushes()
    {
        OnceThereIsARecord("FRIEND_ENTER", OnFriendEnter);
        OnceThereIsARecord("FRIEND_LEAVE", pid => ClearLeavePlayerData(ValueText.Of(pid)));
        OnceThereIsARecord("SET_OWNER", pid => OnSetMain(ValueText.Of(pid)));
        // Text that does not parse as a bool counts as not ready.
        OnceThereIsARecord("FRIEND_READY",
            isReady => OnFriendReady(bool.TryParse(ValueText.Of(isReady), out bool value) && value));
        OnceThereIsARecord("UPDATE_PASSWORD", password => OnPasswordChanged(ValueText.Of(password)));
        OnceThereIsARecord("CHAT_MSG_2V1", OnChatMsg);
        OnceThereIsARecord("UPDATE_CORP", data =>
        {
            // A shorter list is ignored and further fields are allowed. A pid without a seat is
            // dropped, since PanelOf then gives null.
            if (TextsOf(data) is [var pid, var corpsId, ..])
                PanelOf(pid)?.UpdateCurrentCorp(corpsId);
        });
        OnceThereIsARecord("UPDATE_SKILL", data =>
        {
            if (TextsOf(data) is [var pid, var corpsId, var skillId, var skillIdLv, ..])
                PanelOf(pid)?.UpdateCurrentCorpSkill(corpsId, skillId, skillIdLv);
        });
        // Listens without the wrapper, because a removal of the local player must close the room
        // even before the record has come. For another pid, ClearLeavePlayerData copes with a
        // missing record.
        RpcClient.For(this).On("CLEAR_OUT", pid => OnClearOut(ValueText.Of(pid)));

        // What comes before the record was sent before it, and so is part of it.
        void OnceThereIsARecord(string push, ZrCallBackobject listener) => RpcClient.For(this).On(push, data =>
        {
            if (_roomData != null)
                listener(data);
        });
    }

    private static List<string> TextsOf(object? list) => (list as List<object?> ?? []).ConvertAll(ValueText.Of);

    private LegendHall2V1RoomPlayerCtrl? PanelOf(string pid) =>
        Array.Find(_panels, panel => panel.Pid == pid);

    private void ReadMembers(object? memberBlock)
    {
        var block = new RecordReader(memberBlock);
        var (ranks, decks) = (block.Record("rankLevelDic"), new DeckChoices(_raceInfo, block.Record("corpInfo")));
        foreach (var member in block.Records("playerArr"))
        {
            string pid = member.Text("pid");
            // Someone already known keeps the same data object, by which Seat recognises a panel
            // that needs no redraw. Whoever leaves is taken out of _members, so coming back brings
            // fresh data.
            _members.TryAdd(pid, new()
            {
                PlayerData =
                    new(pid, member.Text("nickName"), isRobot: false, PlayerTitleData.GetPlayerTitleData(member["title"]),
                    member.Text("faceId"), member.Text("faceFrameId"), (PlayerRankLevel)ranks.Int(pid, 0),
                    member.Int("topCount", 0), nameEffectId: 0, robotDataPid: "", signature: "", blueVipInfo: ""),
                CorpIdList = decks.IdsOf(pid), PlayerCorpData = decks.ById, RaceDic = _raceInfo,
                SelectCorpId = decks.SelectedBy(pid),
            });
        }
    }

    private void CreateSeats()
    {
        // ShowRoom calls this just once, before it stores the first record. Both panels begin with
        // an empty member, whose null Pid marks a free seat.
        _panels = [Create(MainPlayerParent), Create(FriendPlayerParent)];

        LegendHall2V1RoomPlayerCtrl Create(SceneObject parent)
        {
            var panel = LegendHall2V1RoomPlayerCtrl.GetLegendHall2V1RoomPlayer(parent);
            panel.Init(_stageBattleId, new(), ClickSetMainCallBack, ClickClearOutCallBack, UpdateCorp, UpdateSkill);
            return panel;
        }
    }

    private void ShowMembers()
    {
        // Seats are freed before anyone is placed. If a new record swaps one member for another,
        // the newcomer would otherwise find no panel with a null Pid, and First would throw.
        foreach (var left in _panels.Where(panel => panel.Pid != null && !_roomData!.PidList.Contains(panel.Pid)))
            left.Refresh(new());
        // False sorts before true, so the leader is placed first and takes the first panel when
        // the room opens. Someone already seated is found by PanelOf and stays: if A and B sit
        // left and right and B becomes leader, neither moves.
        foreach (string pid in _roomData!.PidList.OrderBy(pid => pid != _roomData.MainPlayerId))
            Seat(PanelOf(pid) ?? _panels.First(panel => panel.Pid == null), _members[pid], pid == _roomData.MainPlayerId);
        ShowState();
        ShowFastChatBtns();
        InviteBtn.Active = IsMainPlayer;

        // A panel that stays as it is keeps its open list of decks.
        static void Seat(LegendHall2V1RoomPlayerCtrl panel, LegendHall2V1RoomPlayerData member, bool isMain)
        {
            if (panel.GetCurrentPlayerData() == member && member.IsMainPlayer == isMain)
                return;
            member.IsMainPlayer = isMain;
            panel.Refresh(member);
        }
    }

    private void OnFriendEnter(object? data)
    {
        if (_roomData!.IsFull)
        {
            Log.Warning("房间已满还继续收到进入房间消息");
        }
        else if (data is List<object?> and [var entry, var memberBlock, ..])
        {
            // Both the member block and the record entry must be in place before ShowMembers,
            // which looks up each pid of the record in _members.
            ReadMembers(memberBlock);
            _roomData.Add(entry);
            ShowMembers();
        }
    }

    private void OnClearOut(string pid)
    {
        // The host's own removal of the friend also arrives here, through ActOnFriend, and only
        // empties that seat.
        if (pid != _localPlayerId)
        {
            ClearLeavePlayerData(pid);
            return;
        }
        // Set before Close, whose OnPlayerLeave then sends no leave request for a seat that is
        // already lost.
        _hasLeft = true;
        Close();
    }

    private void ClearLeavePlayerData(string pid)
    {
        // Without a record, or for a pid that is not in it, nothing happens, so a repeated message
        // does no harm.
        if (_roomData?.Remove(pid) != true)
            return;
        _members.Remove(pid);
        // Must come before the redraw, which reads it; whoever takes the seat next starts as not
        // ready.
        _isFriendReady = false;
        ShowMembers();
    }

    /// <summary>The second seat stays as ready as it was.</summary>
    private void OnSetMain(string pid)
    {
        if (!_roomData!.PidList.Contains(pid))
            return;
        _roomData.MainPlayerId = pid;
        // Needs the new MainPlayerId, as only the leader's switch is set up. Its Init calls
        // UpdateRoomPassword with the record's own password, which is unchanged and so is not
        // sent.
        ShowPasswordBtn();
        ShowMembers();
    }

    private void ClickSetMainCallBack() => ActOnFriend("on_setTeammateAsMainPlayer", OnSetMain);

    private void ClickClearOutCallBack() => ActOnFriend("on_friendClearOutRoom", OnClearOut);

    private void ActOnFriend(string route, Action<string> onDone)
    {
        // The friend's id is taken before the request, so onDone acts on the one who was meant
        // even if the record changes meanwhile. Without a friend the click does nothing.
        if (_roomData?.FriendId is { } friend)
            RpcClient.For(this).Once().RpcWait(Routes + route, Addressed(), _ => onDone(friend), AlertManager.ShowMini);
    }

    private void UpdateCorp(string corpsId, ZrCallBackString onRefused) =>
        StoreChoice("on_updateCorp", "on_saveSelectedCorps", new()
    {
        ["corpsType"] = StageBattleSystem.GetInstance().DicStageBattleInfo[_stageBattleId].CorpRule!.Id, ["corpsId"] = corpsId,
    }, onRefused);

    private void UpdateSkill(MessageMap choice, ZrCallBackString onRefused) =>
        StoreChoice("on_updateSkill", "on_UpdateCorpRaceSkill", choice, onRefused);

    /// <summary>With nobody to tell, it is stored as the deck screen would; the battle takes what the server holds.</summary>
    private void StoreChoice(string relayRoute, string deckRoute, MessageMap choice, ZrCallBackString onRefused)
    {
        // Alone, the choice goes unchanged to the deck route, such as on_saveSelectedCorps. With
        // another member it goes to the room's route, such as on_updateCorp, and Addressed adds
        // roomId and anotherPlayer to it.
        var (route, request) =
            OtherMember == null ? (CorpsSystem.Routes + deckRoute, choice) : (Routes + relayRoute, Addressed(choice));
        RpcClient.For(this).RpcWait(route, request, null, onRefused);
    }
}
