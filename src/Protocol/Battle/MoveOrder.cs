namespace Arvenhold.Protocol;

/// <summary>
/// The parameters of <see cref="SyncCommand.MoveToPosition"/>, which the client sends in <c>RequesMoveToNextPos</c>: a new field
/// belongs in both.
/// </summary>
public static class MoveOrder
{
    /// <summary>The same march with an earlier time table, for a battle that has stood still.</summary>
    /// <param name="least">How long it takes at least. A shorter one begins before its time.</param>
    public static string Earlier(string move, long milliseconds, long least = 0) =>
        move.Split('*') is [var bid, var from, var begin, var to, var end]
        && long.TryParse(begin, out long begins) && long.TryParse(end, out long ends)
            ? string.Join('*', bid, from, Math.Min(begins, ends - least) - milliseconds, to, ends - milliseconds)
            : move;
}
