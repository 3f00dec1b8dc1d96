namespace BattleLogic;

public enum SyncPlayExtParamType
{
    None,

    /// <summary>A <see cref="NetNeutralParam"/>: the play is a unit of a neutral wave.</summary>
    ForNeutral,

    /// <summary>"0" spares the units their deploy wait.</summary>
    ForDeploy,

    /// <summary>How many units a summoned pawn card brings, in place of its own amount.</summary>
    ForSummonCount,

    /// <summary>The units are summoned ones, and carry this sign.</summary>
    ForSummonSign,

    /// <summary>"monster,type": the unit takes another's place, with that one's marks. Nobody has played a card.</summary>
    ForTransfiguration,
}

/// <summary>
/// One card play, as it travels and as the field makes units from the server's data. The server reads it as a
/// <see cref="PlayOrder"/>, and drops a play whose fields are not the same.
/// </summary>
/// <param name="bid">The id of the last unit; those of a pawn card count down from it.</param>
/// <param name="ext">For a tower, whether it is the left one as the sender sees it.</param>
/// <param name="bornPos">As the sender sees the field.</param>
public sealed record SyncPlayData(int bid, int amount, string ext, bool isHandCard, string playPid, string prId, Vector3 bornPos,
    ArmySignType signType, Dictionary<SyncPlayExtParamType, string>? extParams, int HP, bool isStackCard)
{
    /// <exception cref="FormatException">A number is none.</exception>
    public static SyncPlayData CreateData(IReadOnlyList<string> list) => new(
        int.Parse(list[0]), int.Parse(list[1]), list[2], int.Parse(list[3]) == 1, list[4], list[5],
        LogicUtils.StringToVector3(list[6]),
        (ArmySignType)int.Parse(list[7]), CreateExtParams(list[8]), int.Parse(list[9]), int.Parse(list[10]) == 1);

    public static string SerializeExtParams(Dictionary<SyncPlayExtParamType, string>? map) =>
        map == null ? "" : MessageJson.Write(
        new MessageMap(map.Select(entry => KeyValuePair.Create(entry.Key.ToString("D"), (object?)entry.Value))));

    /// <exception cref="FormatException">The text is no map by numbers.</exception>
    public static Dictionary<SyncPlayExtParamType, string>? CreateExtParams(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        MessageJson.TryRead(text, out object? value);
        return RecordReader.Of(value, "extParams").Map
            .ToDictionary(entry => (SyncPlayExtParamType)int.Parse(entry.Key), entry => ValueText.Of(entry.Value));
    }

    public List<object?> getNetMsgs() =>
    [
        bid, amount, ext, isHandCard ? 1 : 0, playPid, prId, LogicUtils.Vector3ToString(bornPos), (int)signType,
        SerializeExtParams(extParams), HP, isStackCard ? 1 : 0,
    ];
}
