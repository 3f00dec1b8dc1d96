namespace BattleLogic;

/// <summary>A unit that stands on the field before the fight: a crystal, a tower or a neutral monster.</summary>
/// <param name="Team">The team from whose side its position is given.</param>
/// <param name="Play">The card play that makes it.</param>
internal sealed record InitialUnit(BattleTeam Team, SyncPlayData Play)
{
    /// <exception cref="FormatException">The rows are not as the start record promises.</exception>
    public static List<InitialUnit> ReadAll(object? rows) =>
        rows is List<object?> list ? list.ConvertAll(Read) : throw new FormatException("\"initArmyData\" must be a list.");

    private static InitialUnit Read(object? row)
    {
        if (row is not List<object?> { Count: 9 } values)
            throw new FormatException("A row of \"initArmyData\" must be a list of nine values.");

        return new((BattleTeam)Whole(0), new SyncPlayData(
            Whole(1), 1, Text(2), false, Text(3), Text(4), LogicUtils.StringToVector3(Text(5)), (ArmySignType)Whole(6),
            SyncPlayData.CreateExtParams(Text(7)), Whole(8), false));

        string Text(int index) => ValueText.Of(values[index]);

        int Whole(int index) => RecordReader.ParseInt(values[index], "initArmyData");
    }
}
