namespace Arvenhold.Protocol;

/// <summary>
/// The parameters of <see cref="SyncCommand.PlayCard"/>, which the client writes and reads as a <c>SyncPlayData</c>: a new field
/// belongs in both. What only the clients read stays the text that it is.
/// </summary>
/// <param name="Newest">The id of the last unit; those of a pawn card count down from it.</param>
/// <param name="Tower">Which of the two towers it builds; empty for any other card.</param>
/// <param name="Place">As the sender sees the field.</param>
public sealed record PlayOrder(int Newest, int Amount, string Tower, bool IsFromHand, string Pid, string PrId, string Place,
    string Sign, string Extras, string Life, bool IsFromPile)
{
    private const char Separator = '*';

    /// <summary>Null for a text that is no play.</summary>
    public static PlayOrder? Parse(string text) =>
        text.Split(Separator) is [var newest, var amount, var tower, var isFromHand, var pid, var prId, var place,
            var sign, var extras, var life, var isFromPile]
        && int.TryParse(newest, out int id) && int.TryParse(amount, out int units)
            ? new(id, units, tower, isFromHand == "1", pid, prId, place, sign, extras, life, isFromPile == "1")
            : null;

    public override string ToString() => string.Join(Separator, ValueText.Of(Newest), ValueText.Of(Amount), Tower,
        IsFromHand ? "1" : "0", Pid, PrId, Place, Sign, Extras, Life, IsFromPile ? "1" : "0");
}
