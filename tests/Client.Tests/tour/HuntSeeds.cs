namespace Arvenhold.Client.Tests;

/// <summary>Long hunts are asked for by an environment variable, as "10" or "11-20".</summary>
internal static class HuntSeeds
{
    /// <summary>Null when nobody has asked.</summary>
    public static IEnumerable<int>? Of(string variable) => Environment.GetEnvironmentVariable(variable)?.Split('-') switch
    {
        [var count] => Enumerable.Range(1, int.Parse(count)),
        [var first, var last] => Enumerable.Range(int.Parse(first), int.Parse(last) - int.Parse(first) + 1),
        _ => null,
    };
}
