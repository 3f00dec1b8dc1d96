namespace Tunora;

/// <summary>
/// Sound's own dice. What is heard depends on switches and load times, and must not change how a seeded battle goes.
/// </summary>
internal sealed class TnChance
{
    private readonly Random _source = new(World.Current.Options.Seed ?? Random.Shared.Next());

    private static Random Source => World.Single<TnChance>()._source;

    public static float Range(float from, float to) => float.Lerp(from, to, Source.NextSingle());

    public static T Pick<T>(T[] choices) => choices[Source.Next(choices.Length)];
}
