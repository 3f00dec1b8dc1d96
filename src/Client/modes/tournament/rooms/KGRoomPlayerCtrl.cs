/*
 * Runs one seat, which holds either a player with a deck panel or the button that invites them.
 * Init must come first, since Refresh and OnClickInvite read the room it stores. Refresh builds
 * the deck panel anew for each player and leaves Corp null on an empty seat, which KGRoomSide
 * takes as the sign that nobody is there. OnClickInvite asks the server to call the opponent and
 * limits how often.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>Who sits on a seat, and with which decks. The first is the one that is shown.</summary>
public sealed record KGRoomPlayerData(PlayerSimpleData PlayerData, List<SimpleCorpData> Corps, bool IsMainPlayer);

/// <summary>A seat of a room: its player and their deck, or the button that calls them.</summary>
public sealed class KGRoomPlayerCtrl : SeatPanel
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Room/KGRoomPlayer";
    private const int SecondsBetweenInvitations = 10;

    public SceneObject InviteBtn = null!, ReadyObj = null!;
    public RawImage RankFrame = null!;

    private KGRoomData _room = null!;
    private ZrCallBackString? _syncSelectedCorpCallBack;
    /// <summary>
    /// Server time of the click behind the last invitation that went through; 0 before the first,
    /// which therefore passes the check.
    /// </summary>
    private long _lastInviteTime;

    /// <summary>None on an empty seat.</summary>
    public KGRoomPlayerCorpCtrl? Corp { get; private set; }

    public static KGRoomPlayerCtrl GetKGRoomPlayer(SceneObject parent) =>
        LogicUtils.AddChild<KGRoomPlayerCtrl>(parent, TemplatePath)!;

    public void Init(KGRoomData room, ZrCallBackString syncSelectedCorpCallBack)
    {
        _room = room;
        _syncSelectedCorpCallBack = syncSelectedCorpCallBack;
        // Spectators get no button, only the two players of the room.
        InviteBtn.Active = room.Seats(Player.LocalPlayer.PlayerID);
        Refresh(null);
    }

    /// <param name="data">None empties the seat.</param>
    public void Refresh(KGRoomPlayerData? data)
    {
        // The old panel goes even if the seat is filled again, otherwise two would lie on top of
        // each other.
        Corp?.SceneObject.Destroy();
        Corp = null;
        ShowPlayer(data?.PlayerData, data?.IsMainPlayer == true);
        if (data is not (var player, var corps, _))
            return;

        // A rank outside None to King falls back to 0, so that the path still names a frame by a
        // number in range.
        int level = player.RankLevel is >= PlayerRankLevel.None and <= PlayerRankLevel.King ? (int)player.RankLevel : 0;
        ZrResourcesHelper.LoadTextureToRawImage(RankFrame, $"RankIcons/pipei_headflame_{level}.png");

        Corp = KGRoomPlayerCorpCtrl.GetKGRoomPlayerCorp(CorpInfoParent);
        Corp.Init(player, corps, _syncSelectedCorpCallBack, _room.RoomId);
    }

    public void ShowReadyObj(bool show) => ReadyObj.Active = show;

    public void OnClickInvite()
    {
        var (me, now) = (Player.LocalPlayer, RpcClient.inst.MainServerTime);
        // After an invitation at 100, a click at 109 is turned down and one at 110 goes through.
        if (now - _lastInviteTime < SecondsBetweenInvitations)
        {
            AlertManager.ShowMini(LangDicCommon.cannotSendPkInfoAgainTip.value);
            return;
        }

        var request = new MessageMap(KGRoomDoor.Naming(_room.RoomId))
        {
            ["invitorNickName"] = me.model.PlayerNickName,
            ["otherPid"] = _room.PlayerOne.Pid == me.PlayerID ? _room.PlayerTwo.Pid : _room.PlayerOne.Pid,
        };
        RpcClient.For(this).Once().RpcWait(
            KnockoutGameSceneCtrl.Routes + "on_InviteOther", request, OnAnswered, AlertManager.ShowMini);

        void OnAnswered(object? answer)
        {
            // Null means success. An answer that is neither null nor one of the two codes shows no
            // tip.
            var tip = answer switch
            {
                null => LangDicCommon.pkInfoSendSuccess,
                "ERROR_PLAYER_OFFLINE" => LangDicCommon.opponentOffline,
                "ERROR_PLAYER_FIGHTING" => LangDicCommon.opponentFighting,
                _ => null,
            };
            // Only a success starts the wait, so the player may try again at once when the
            // opponent was offline. It counts from the click, as now was taken before the request.
            if (answer == null)
                _lastInviteTime = now;
            if (tip != null)
                AlertManager.ShowMini(tip.value);
        }
    }
}
