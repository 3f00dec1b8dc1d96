using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

// Every way into a room that exists: from the list, from the chat and from an invitation.
public sealed partial class LegendHall2V1BattleInfoSceneCtrl
{
    private const string NoRoom = "No Room";

    /// <summary>A seat that the server has given must be taken, even if what asked for it has closed since.</summary>
    private static Caller Joiner => RpcClient.For(Player.LocalPlayer).Once();

    /// <param name="raceInfo">Null to ask the server for it, as an empty <paramref name="battleName"/> is.</param>
    /// <param name="checkPassword">False where the record holds the true password, as an invitation's does.</param>
    public static void JoinRoom(LegendHall2V1RoomData record, Dictionary<CardRace, RaceSimpleInfo>? raceInfo, string battleName,
        bool checkPassword, Action<RoomReturn>? returnCallBack)
    {
        if (record.IsFull)
            return;
        if (checkPassword && record.Password != "")
            DialogManager.ShowInputBox(LangDicLegendHall.inputPassword.value, LangDicLegendHall.roomIsLocked.value, Request);
        else
            Request(record.Password);

        void Request(string password) => JoinRoomRequest(record, raceInfo, battleName, password, returnCallBack);
    }

    public static void JoinRoomRequest(LegendHall2V1RoomData record, Dictionary<CardRace, RaceSimpleInfo>? raceInfo,
        string battleName, string password, Action<RoomReturn>? returnCallBack)
    {
        var request = new MessageMap
        {
            ["password"] = password, ["roomId"] = record.RoomId, ["friendInfo"] = record.EntryOf(record.MainPlayerId),
            ["needRaceInfo"] = raceInfo == null, ["needBattleName"] = battleName == "", ["battleId"] = record.BattleId,
        };
        Joiner.Rpc(LegendHall2V1RoomCtrl.Routes + "on_joinLegendHallRoom", request, data =>
        {
            var reply = new RecordReader(data);
            var refusal = reply.Text("rst") switch
            {
                "Success" => null,
                "Player Enough" => LangDicLegendHall.playerEnough,
                NoRoom => LangDicLegendHall.noRoom,
                _ => LangDicLegendHall.wrongPassword,
            };
            if (refusal != null)
            {
                AlertManager.ShowMini(refusal.value);
                return;
            }
            EnterRoom(
                record, raceInfo ?? GetRaceInfo(reply["raceInfo"]), battleName == "" ? reply.Text("battleName") : battleName,
                returnCallBack);
        }, AlertManager.ShowMini);
    }

    /// <param name="inviterId">The player who has invited the local one.</param>
    public static void AcceptInvitation(string inviterId) =>
        Joiner.RpcWait(LegendHall2V1RoomCtrl.Routes + "on_Confirm2V1Invite", new MessageMap { ["playerId"] = inviterId }, data =>
        {
            var reply = new RecordReader(data);
            if (data is NoRoom)
                AlertManager.ShowMini(LangDicLegendHall.noRoom.value);
            else
                EnterRoom(LegendHall2V1RoomData.GetDataBySeverRst(reply["roomData"]), GetRaceInfo(reply["raceInfo"]), "", null);
        }, AlertManager.ShowMini);

    /// <summary>Opens the room for a player whom the server has seated.</summary>
    public static void EnterRoom(LegendHall2V1RoomData record, Dictionary<CardRace, RaceSimpleInfo> raceInfo, string battleName,
        Action<RoomReturn>? returnCallBack) => LegendHall2V1RoomCtrl.LegendHall2V1Room().Init(Enter2V1RoomType.Join,
            record.RoomId, record.BattleId, battleName, record.MainPlayerId, record.Password != "", raceInfo, returnCallBack);

    public static Dictionary<CardRace, RaceSimpleInfo> GetRaceInfo(object? reply) =>
        DeckChoices.ByRace(CorpsSystem.GetInstance().GetRaceSimpleInfo(reply));
}
