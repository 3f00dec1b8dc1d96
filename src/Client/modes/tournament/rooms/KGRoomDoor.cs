/*
 * Decides whether a player may go into a room, and opens it. An invitation has only the room's id,
 * so AcceptInvitation fetches the room and then goes the same way as a caller that has it. Enter
 * checks the times against the server's clock first, and only then asks the server.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The players' way into their room, from its row or from an invitation.</summary>
public static class KGRoomDoor
{
    public static void AcceptInvitation(Caller caller, string roomId) =>
        caller.Once().Rpc(KnockoutGameSceneCtrl.Routes + "on_getOneRoomData", Naming(roomId),
            reply => Enter(caller, KGRoomData.GetDataBySeverRst(new(reply))), Failures.TellAndLog);

    /// <summary>What every request about a room begins with.</summary>
    internal static MessageMap Naming(string roomId) => new() { ["roomId"] = roomId };

    public static void Enter(Caller caller, KGRoomData room)
    {
        long now = RpcClient.inst.MainServerTime;
        // With an OpenTime of 1000 the doors open at 700 and close at 1090, both still allowed. At
        // 1091 a room without a win is refused, but one with a win can be entered until its
        // EndTime.
        if (now < room.DoorsOpenAt)
            AlertManager.ShowMini(LangDicKnockoutGame.roomNoOpen.value);
        else if (now > room.DoorsCloseAt && room.HasNoWins)
            AlertManager.ShowMini(LangDicKnockoutGame.roomClose.value);
        else if (!room.IsEnd && now < room.EndTime)
            caller.Once().Rpc(KnockoutGameSceneCtrl.Routes + "on_checkBeforeEnterRoom", Naming(room.RoomId), OnChecked,
                AlertManager.Show);

        void OnChecked(object? answer)
        {
            if (answer is "no cards")
                AlertManager.ShowMini(LangDicKnockoutGame.corpsCardTip.value);
            else if (answer is not "over" && ZrSceneManager.inst.CurScene is not KGRoomCtrl)
                Scenes.Open(Scenes.KnockoutGameRoomScene, room);
        }
    }
}
