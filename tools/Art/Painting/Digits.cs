namespace Arvenhold.Art.Painting;

/// <summary>The signs of numbers and the names that the client knows them by: "5", in Persian "fa5", in Arabic "ar5".</summary>
public static class Digits
{
    private static readonly (string Name, char Zero)[] Sets = [("", '0'), ("fa", '\u06F0'), ("ar", '\u0660')];

    public static IEnumerable<(string Name, string Sign)> All =>
        from set in Sets
        from digit in Enumerable.Range(0, 10)
        select ($"{set.Name}{digit}", $"{(char)(set.Zero + digit)}");
}
