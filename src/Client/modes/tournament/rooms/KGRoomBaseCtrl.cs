/*
 * Runs the part of a battle room that does not depend on who is watching. OnSceneCreated takes the
 * room from the scene's data and Init sets up both sides, after which Enter asks the server for
 * the present state. OnEntered writes decks, readiness, scores and presence into the sides and
 * calls the two hooks for derived classes. Pushed messages go to OnGetMsg, but only while
 * _isInited is set; from each Enter until its reply has been read they wait in _held and are then
 * replayed in order.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

/// <summary>What the players' and the spectators' room share: entering, the two seats, and the room's messages.</summary>
public abstract class KGRoomBaseCtrl : ZrBaseScene
{
    private const string MessagePush = "KG_ROOM_CHAT_MSG";

    public KGRoomSide Main = null!, Friend = null!;

    /// <summary>Messages that have overtaken the reply to entering.</summary>
    private readonly List<(KGChatMsgType Type, object? Data)> _held = [];

    /// <summary>
    /// False from the start of each Enter until its reply has been applied; OnGetChat goes by it to
    /// deliver or hold a message.
    /// </summary>
    private bool _isInited;

    /// <summary>
    /// Null until Init, and it stays null if the scene was opened without a room that is still
    /// running.
    /// </summary>
    protected KGRoomData Room { get; private set; } = null!;

    protected string LocalPlayerId { get; private set; } = "";

    protected KGRoomSide[] Sides => [Main, Friend];

    protected MessageMap Naming => KGRoomDoor.Naming(Room.RoomId);

    public override void OnSceneCreated()
    {
        // Missing data, data of another type and a room that has ended all fail this pattern and
        // lead to Close.
        if (sceneData.objParam is KGRoomData { IsEnd: false } room)
            Init(room);
        else
            Close();
    }

    public virtual void ClickBack() => Close();

    /// <summary>A refused deck gives way to the one before it, with which the battle would be fought.</summary>
    public void syncSelectedCorp(string corpId)
    {
        // Only for a player with a seat: SideOf gives null for anyone else. The refusal below can
        // read Corps[0] because OnEntered does not accept an empty deck list.
        var own = SideOf(LocalPlayerId)!;
        RpcClient.For(this).Rpc(KnockoutGameSceneCtrl.Routes + "on_selectedCorp",
            new MessageMap(Naming) { ["selectCorpId"] = corpId }, _ => own.RememberChoice(corpId), error =>
            {
                own.ShowChoice(own.Corps[0].CorpId);
                AlertManager.Show(error);
            });
    }

    /// <summary>Like <see cref="AfterShowPlayer"/>, it runs again whenever the room is entered anew.</summary>
    protected virtual void AfterInitRoomData(bool isInBattle) { }

    protected virtual void AfterShowPlayer() { }

    protected abstract void OnGetMsg(KGChatMsgType type, KGChatMsg data);

    protected override void OnEnabled()
    {
        RpcClient.For(this).On(MessagePush, OnGetChat);
        GameSession.inst.WhenBack(this, _ => EnterIfOpen());
        Enter();
    }

    protected override void OnDisabled() => RpcClient.For(this).RemoveOn(MessagePush);

    protected override void OnDestroyed()
    {
        // Leaving the channel belongs here and not in OnDisabled: a room that is merely hidden
        // only stops listening, and enters again when it is shown.
        if (Room != null && !World.Current.IsEnding)
            RpcClient.inst.RpcWithoutBack(KnockoutGameSceneCtrl.Routes + "on_exitRoomChannel", Naming);
    }

    protected KGRoomSide? SideOf(string pid) => Array.Find(Sides, side => side.Pid == pid);

    /// <param name="farewell">Shown on the screen that the player comes back to.</param>
    protected void Close(string? farewell = null)
    {
        StartTask(ReturnWhenSettled());

        IEnumerator ReturnWhenSettled()
        {
            // Close can be called while this very scene is still loading, so the return waits for
            // that. If another screen is current by then, nothing is returned from and the
            // farewell is dropped.
            var screens = ZrSceneManager.inst;
            while (screens.isLoading)
                yield return null;
            if (screens.CurScene != this)
                yield break;
            screens.ReturnScene();
            if (farewell != null)
                AlertManager.Show(farewell);
        }
    }

    private void Init(KGRoomData room)
    {
        Room = room;
        LocalPlayerId = Player.LocalPlayer.PlayerID;
        // The sides come before Enter, which sends their Pids.
        Array.ForEach(Sides, side => side.Init(room, syncSelectedCorp));
        Enter();
    }

    private void EnterIfOpen()
    {
        // A hidden room can skip this, since OnEnabled enters again when it is shown.
        if (SceneObject.IsActiveInTree)
            Enter();
    }

    // Again whenever messages may have been missed: after a lost connection, or behind a card's information screen.
    protected void Enter()
    {
        // OnEnabled may get here without a room; Init calls Enter itself once there is one.
        if (Room == null)
            return;
        _isInited = false;
        RpcClient.For(this).Newest().Rpc(KnockoutGameSceneCtrl.Routes + "on_enterRoom",
            new MessageMap(Naming) { ["mainPid"] = Main.Pid, ["friendPid"] = Friend.Pid },
            reply => OnEntered(new RecordReader(reply)), AlertManager.Show);
    }

    private void OnEntered(RecordReader reply)
    {
        // A finished room is not set up any more: its invitation is removed and the screen closes.
        // Only the two seated players are told a verdict; others leave without one.
        if (reply.Int("over") == 1)
        {
            MsgBoxDataManager.GetInstance().RemoveData(Room.RoomId, PKMsgData.Tournament);
            RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(RedPointinfoType.MsgCount);
            var verdict = reply.Text("winPid", "") == LocalPlayerId ? LangDicKnockoutGame.winTip : LangDicKnockoutGame.loseTip;
            Close(Room.Seats(LocalPlayerId) ? verdict.value : null);
            return;
        }

        var corps = ReadCorps(reply);
        Main.Corps = corps.FindAll(deck => deck.Pid == Main.Pid);
        Friend.Corps = corps.FindAll(deck => deck.Pid != Main.Pid);
        // Throwing here leaves _isInited false, so no message reaches a room whose sides lack
        // decks.
        if (Main.Corps.Count == 0 || Friend.Corps.Count == 0)
            throw new FormatException("A player has no deck.");
        Main.IsReady = reply.Int("mainReady") == 1;
        Friend.IsReady = reply.Int("friendReady") == 1;
        AfterInitRoomData(reply.Bool("isInBattle"));

        var players = reply.Records("playerInfo");
        foreach (var side in Sides)
        {
            var player = players.Find(each => each.Text("pid", "0") == side.Pid);
            side.ShowScore(player.Int("winCount", 0));
            side.ShowPresence(player.Text("inRoom", "0") == "1");
        }
        // Comes last, so that an override can rely on decks, readiness, scores and presence.
        AfterShowPlayer();

        // Set before the replay, so that a message coming in meanwhile is delivered and not added
        // to the list being walked, which would make ForEach throw.
        _isInited = true;
        _held.ForEach(message => OnGetMsg(message.Type, new KGChatMsg(message.Data)));
        _held.Clear();
    }

    private static List<SimpleCorpData> ReadCorps(RecordReader reply)
    {
        var races = CorpsSystem.GetInstance().GetRaceSimpleInfo(reply["raceRst"]);
        return RecordList.Read(reply["corpsRst"], "deck", deck => new SimpleCorpData
        {
            Pid = deck.Text("playerId"), Name = deck.Text("name"), CorpId = deck.Text("corpsId"),
            Race = (CardRace)deck.Int("baseRace"), SkllAndLevel = deck.Text("raceSkill"),
            RaceInfo = races.Find(race => race.Race == (CardRace)deck.Int("baseRace")),
        });
    }

    private void OnGetChat(object? push)
    {
        var message = new RecordReader(push);
        var type = (KGChatMsgType)message.Int("type");
        if (_isInited)
            OnGetMsg(type, new KGChatMsg(message["msg"]));
        else
            _held.Add((type, message["msg"]));
    }
}

/// <summary>The payload of a room's message: a list of values, or a single one.</summary>
public readonly struct KGChatMsg(object? data)
{
    /// <summary>
    /// A single value answers to every index, while a list gives null past its end. With "42" both
    /// Text(0) and Text(1) read "42"; with a list of a and b, Text(1) reads "b".
    /// </summary>
    public string Text(int index) => ValueText.Of(data is List<object?> values ? values.ElementAtOrDefault(index) : data);

    public int Int(int index) => RecordReader.ParseInt(Text(index), "msg");
}
