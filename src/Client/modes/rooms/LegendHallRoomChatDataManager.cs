namespace Arvenhold.Client.Modes;

/// <summary>A line of a room's chat.</summary>
/// <param name="Pid">The sender.</param>
/// <param name="Msg">As its bubble shows it.</param>
public sealed record LegendHallRoomChatData(string Pid, string Msg);

/// <summary>The last lines of a room's chat. It lives as long as its room.</summary>
public sealed class LegendHallRoomChatDataManager
{
    private const int _chatDataMaxCount = 20;

    /// <summary>The oldest first.</summary>
    public List<LegendHallRoomChatData> DataList { get; } = [];

    /// <returns>-1 when the oldest line has made room for it, else 0. An open dialog wants to know.</returns>
    public int AddData(LegendHallRoomChatData line)
    {
        DataList.Add(line);
        if (DataList.Count <= _chatDataMaxCount)
            return 0;
        DataList.RemoveAt(0);
        return -1;
    }

    public void Clear() => DataList.Clear();
}
