namespace BattleLogic;

/// <summary>The place of a neutral unit in the waves.</summary>
public sealed record NetNeutralParam(int WaveOrder, NeutralRoadType RoadType, bool IsRevive)
{
    public static NetNeutralParam? Deserialize(string? str) => str switch
    {
        null or "" or "null" => null,
        _ when str.Split(',') is [var wave, var road, var revived, ..] =>
            new(int.Parse(wave), (NeutralRoadType)int.Parse(road), bool.Parse(revived)),
        _ => throw new FormatException($"\"{str}\" is no place in a neutral wave."),
    };

    /// <summary>That of a played unit; none for one that no wave has brought.</summary>
    public static NetNeutralParam? Of(Dictionary<SyncPlayExtParamType, string>? extParams) =>
        Deserialize(extParams?.GetValueOrDefault(SyncPlayExtParamType.ForNeutral));

    public string Serialize() => $"{WaveOrder},{(int)RoadType},{IsRevive}";
}
