namespace Arvenhold.Client.Modes;

public enum Enter2V1RoomType { Create, Join }

/// <summary>What a room hands back to its opener when the player leaves it.</summary>
/// <param name="HadPass">The password switch; null unless the player was the host.</param>
public sealed record RoomReturn(bool? HadPass);

/// <summary>A room for two, as the room itself, the list and invitations know it. Its password must never be logged.</summary>
public sealed class LegendHall2V1RoomData
{
    public string RoomId = "", BattleId = "", MainPlayerId = "";

    /// <summary>Empty for none. In the list of rooms it only says that there is one.</summary>
    public string Password = "";

    public readonly List<string> PidList = [];

    /// <summary>By pid, what the server wants to hear of a member who is addressed.</summary>
    public readonly Dictionary<string, MessageMap> AllPlayerUidConnectorId = [];

    public bool IsFull => PidList.Count > 1;

    /// <summary>Null while the second seat is free.</summary>
    public string? FriendId => PidList.Find(pid => pid != MainPlayerId);

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static LegendHall2V1RoomData GetDataBySeverRst(object? rst)
    {
        var record = new RecordReader(rst);
        var room = new LegendHall2V1RoomData
        {
            RoomId = record.Text("_id"), BattleId = record.Text("BattleId"), MainPlayerId = record.Text("MainPlayerId"),
            Password = record.Text("Password"),
        };
        record.List("PlayerInfoArr").ForEach(room.Add);
        return room;
    }

    public static MessageMap DataToDic(LegendHall2V1RoomData record) => new()
    {
        ["_id"] = record.RoomId, ["BattleId"] = record.BattleId, ["MainPlayerId"] = record.MainPlayerId,
        ["Password"] = record.Password, ["PlayerInfoArr"] = record.PidList.ConvertAll<object?>(record.EntryOf),
    };

    public MessageMap? EntryOf(string? pid) => AllPlayerUidConnectorId.GetValueOrDefault(pid ?? "");

    public void Add(object? memberEntry)
    {
        var entry = new RecordReader(memberEntry);
        string pid = entry.Text("pid");
        if (AllPlayerUidConnectorId.TryAdd(pid,
            new() { ["pid"] = pid, ["uid"] = entry.Text("uid"), ["connectorId"] = entry.Text("connectorId") }))
            PidList.Add(pid);
    }

    public bool Remove(string pid) => AllPlayerUidConnectorId.Remove(pid) && PidList.Remove(pid);
}
