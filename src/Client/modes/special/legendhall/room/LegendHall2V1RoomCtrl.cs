using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The room in which two players meet before they fight a legend. The server keeps it and pushes each change to the other
/// member; whatever changes, the whole room is drawn from its record.
/// </summary>
public sealed partial class LegendHall2V1RoomCtrl : ZrBaseDialog
{
    public const string Routes = "main.logic_legendHall_2V1Room.";

    internal const string Folder = "BuildOut/SceneTemplates/LegendHall/Room/", Atlas = "LegendHall2V1Room";

    public Text RoomTitle = null!, StageName = null!, StartReadyBtnText = null!;
    public SceneObject TitleLockIcon = null!, SetPasswordBtnParent = null!;
    public Image StartReadyBtn = null!;

    private string _roomId = "", _stageBattleId = "", _stageName = "", _localPlayerId = "";
    private Dictionary<CardRace, RaceSimpleInfo> _raceInfo = [];
    private Action<RoomReturn>? _returnCallBack;
    private LegendHallInputPasswordBtnCtrl _passwordBtn = null!;
    private bool _hasLeft;

    /// <summary>Null until the server has sent it.</summary>
    private LegendHall2V1RoomData? _roomData;

    /// <summary>On both members' clients, whether the one in the second seat is ready.</summary>
    private bool _isFriendReady;

    private bool IsMainPlayer => _roomData?.MainPlayerId == _localPlayerId;

    private bool IsStartable => _roomData is { IsFull: true } && _isFriendReady;

    private MessageMap? OtherMember => _roomData?.EntryOf(_roomData.PidList.Find(pid => pid != _localPlayerId));

    /// <summary>A player is in one room at most, so an open one closes.</summary>
    public static LegendHall2V1RoomCtrl LegendHall2V1Room()
    {
        App.inst.defaultPanel.GetInChildren<LegendHall2V1RoomCtrl>()?.SceneObject.DestroyNow();
        ChatDialogCtrl.instance?.CloseChatSys();
        return LogicUtils.AddChild<LegendHall2V1RoomCtrl>(App.inst.defaultPanel, Folder + "LegendHallRoom", isSetSizeZero: true)!;
    }

    /// <param name="stageName">Empty for the name in the stage's record.</param>
    /// <param name="hadPassword">A room that is created then gets the remembered password.</param>
    /// <param name="returnCallBack">Runs when the player leaves by the back button.</param>
    public void Init(Enter2V1RoomType type, string roomId, string stageBattleId, string stageName, string mainPlayerId,
        bool hadPassword, Dictionary<CardRace, RaceSimpleInfo> raceInfo, Action<RoomReturn>? returnCallBack)
    {
        _roomId = roomId;
        _stageBattleId = stageBattleId;
        _raceInfo = raceInfo;
        _returnCallBack = returnCallBack;
        _localPlayerId = Player.LocalPlayer.PlayerID;
        _passwordBtn = LegendHallInputPasswordBtnCtrl.GetInputPasswordBtn(SetPasswordBtnParent);
        _passwordBtn.Init(hadPassword && type == Enter2V1RoomType.Create, "", UpdateRoomPassword);
        LatestMsg.SetText(LangDicLegendHall.roomChatHint);
        ListenToPushes();
        GameSession.inst.WhenBack(this, ComeBack);

        // Whoever comes by invitation may never have seen this stage, whose deck rule the seats need.
        var stages = StageBattleSystem.GetInstance();
        stages.GetStageBattleDataById(stageBattleId, () =>
        {
            if (this == null)
                return;
            StageName.SetText(_stageName = stageName == "" ? stages.DicStageBattleInfo[stageBattleId].BattleName : stageName);
            RequestRoom(type, mainPlayerId);
        }, () => this.OrNull()?.Close());
    }

    public void ClickBack()
    {
        if (_roomData != null)
            _returnCallBack?.Invoke(new RoomReturn(IsMainPlayer ? _passwordBtn.HadPassword : null));
        Close();
    }

    public void ClickStartOrReadyBtn()
    {
        if (IsMainPlayer)
            StartBattle();
        else if (_roomData != null)
            ToggleReady();
    }

    public override void GoBack()
    {
        if (ToggleInviteFriendBtn.IsOn)
            ToggleInviteFriendBtn.IsOn = false;
        else
            ClickBack();
    }

    // Another screen or battle may take the room away too, and the seat must not stay taken.
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (!World.Current.IsEnding)
            OnPlayerLeave();
    }

    // The server gives up the seat of whoever stays away. A room that held nobody else is opened anew; any other is closed, or
    // belongs to the one who stayed.
    private void ComeBack(bool isForgotten)
    {
        if (isForgotten && _roomData != null)
            RequestRoom(_roomData.IsFull ? Enter2V1RoomType.Join : Enter2V1RoomType.Create, _roomData.MainPlayerId);
    }

    private void RequestRoom(Enter2V1RoomType type, string mainPlayerId)
    {
        var (route, request) = type == Enter2V1RoomType.Create
            ? ("on_createLegendHallRoom", new MessageMap
            {
                ["battleId"] = _stageBattleId,
                ["password"] = _passwordBtn.HadPassword ? LegendHallInputPasswordBtnCtrl.Remembered : "",
            })
            : ("on_getLegendHallRoomPlayerInfo", new MessageMap
            {
                ["pidList"] = new List<object?> { mainPlayerId, _localPlayerId }, ["roomId"] = _roomId,
            });
        RpcClient.For(this).Rpc(Routes + route, request, ShowRoom, error =>
        {
            AlertManager.ShowMini(error);
            Close();
        });
    }

    private void ShowRoom(object? reply)
    {
        if (reply is not List<object?> { Count: > 1 } parts)
            throw new FormatException("A room's reply must be its record and its members.");
        var record = LegendHall2V1RoomData.GetDataBySeverRst(parts[0]);
        ReadMembers(parts[1]);
        if (_roomData == null)
            CreateSeats();
        _roomData = record;
        _roomId = record.RoomId;
        ShowMembers();
    }

    /// <summary>All that follows from the password and from who sits where and is ready, but for the seats themselves.</summary>
    private void ShowState()
    {
        RoomTitle.SetText(_members.GetValueOrDefault(_roomData!.MainPlayerId)?.PlayerData!.NickName);
        TitleLockIcon.Active = _roomData.Password != "";
        SetPasswordBtnParent.Active = IsMainPlayer;
        Array.ForEach(_panels, panel => panel.ShowReady(IsStartable && panel.Pid == _roomData.FriendId));

        var (sprite, color) = !IsMainPlayer ? ("CommonBtn_K", "#B6988D")
            : IsStartable ? ("CommonBtn_G", "black")
            : ("CommonBtn_U", "#FFFFFF8B");
        StartReadyBtn.SceneObject.Active = true;
        StartReadyBtnText.SetText(
            IsMainPlayer ? LangDicLegendHall.start : _isFriendReady ? LangDicLegendHall.cancelReady : LangDicLegendHall.ready);
        StartReadyBtnText.Color = Theme.Color(color);
        ZrResourcesHelper.LoadSpriteToImage(StartReadyBtn, Atlas, sprite);
    }

    /// <summary>A request about this room, addressed to the other member if there is one.</summary>
    private MessageMap Addressed(MessageMap? request = null)
    {
        (request ??= [])["roomId"] = _roomId;
        if (OtherMember is { } other)
            request["anotherPlayer"] = other;
        return request;
    }

    private void StartBattle()
    {
        if (!IsStartable)
            return;
        RpcClient.For(this).Once().RpcWait("main.logic_match.on_beginStage2V1Mode", new MessageMap
        {
            ["stageBattleId"] = _roomData!.BattleId, ["roomId"] = _roomId, ["mode"] = (int)BattleMode.FB2V1,
            ["isTestNoRandHandCard"] = BattleOptions.instance.NoRandHandCard ? "1" : "0",
            ["battleEntrance"] = (int)StageBattleEntrance.LegendHall,
            ["corpIdDic"] = new MessageMap(_members.Select(member =>
                KeyValuePair.Create(member.Key, (object?)member.Value.SelectCorpId))),
        }, null, error => AlertManager.ShowMini(error switch
        {
            "0" => LangDicLegendHall.roomDestroyedTip.value,
            "1" or "2" => LangDicLegendHall.roomLeaveTip.value,
            _ => error,
        }));
    }

    private void ToggleReady()
    {
        bool isReady = !_isFriendReady;
        RpcClient.For(this).Once().RpcWait(Routes + "on_sendReadyToMainPlayer", Addressed(new() { ["isReady"] = isReady }),
            _ => OnFriendReady(isReady), AlertManager.ShowMini);
    }

    private void OnFriendReady(bool isReady)
    {
        _isFriendReady = isReady;
        ShowState();
    }

    private void UpdateRoomPassword(string password)
    {
        if (!IsMainPlayer)
            return;
        if (password == _roomData!.Password)
        {
            _passwordBtn.Refresh(password != ""); // an open room must not look locked
            return;
        }
        if (_passwordBtn.HadPassword && !LegendHallInputPasswordBtnCtrl.IsPassword(password))
        {
            AlertManager.ShowMini(LangDicLegendHall.wrongPasswordTip.value);
            return;
        }
        RpcClient.For(this).Newest().Rpc(Routes + "on_updateRoomPassword", Addressed(new() { ["password"] = password }),
            _ => OnPasswordChanged(password), AlertManager.ShowMini);
    }

    private void OnPasswordChanged(string password)
    {
        _roomData!.Password = password;
        ShowPasswordBtn();
        ShowState();
    }

    // Only for the host, since the switch remembers what it shows.
    private void ShowPasswordBtn()
    {
        if (IsMainPlayer)
            _passwordBtn.Init(_roomData!.Password != "", _roomData.Password, UpdateRoomPassword);
    }

    private void Close()
    {
        OnPlayerLeave();
        SceneObject.Destroy();
    }

    private void OnPlayerLeave()
    {
        if (_hasLeft)
            return;
        _hasLeft = true;
        string route =
            OtherMember == null ? "on_clearLegendHallRoom" : IsMainPlayer ? "on_mainPlayerLeaveRoom" : "on_friendLeaveRoom";
        RpcClient.inst.RpcWithoutBack(Routes + route, Addressed());
    }
}
