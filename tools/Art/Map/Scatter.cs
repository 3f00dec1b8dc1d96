/*
 * Fills the land with standing pieces: mountains along the ranges, then growth on a loose grid,
 * then a fixed list at sea. Over runs them in that order because growth must keep clear of the
 * peaks. One set of dice serves both random stages, so an added or dropped roll shifts all that
 * follow.
 */
namespace Arvenhold.Art.Map;

/// <summary>A piece with its foot on a point of the map.</summary>
public sealed record Standing(Piece Piece, Vector2 At, float Scale = 1);

/// <summary>Decides where mountains, woods and ships stand.</summary>
public static class Scatter
{
    private const float Spacing = 74;

    private static readonly (string Name, float X, float Y)[] AtSea =
        [("ship", -1880, -1190), ("ship", 1890, -1180), ("serpent", 1850, 1160), ("ship", -1900, 1130), ("ship", 70, 70)];

    public static List<Standing> Over(Land land)
    {
        var dice = Dice.For("scatter");
        // ToList is essential: the query is lazy, and each new walk would roll other mountains
        // than those the growth avoided.
        var peaks = land.Ranges.SelectMany(range => Mountains(land, range.Line, range.Peak, dice)).ToList();
        var growth = new List<Standing>();
        for (float y = -Land.Size.Y / 2; y < Land.Size.Y / 2; y += Spacing * .8f)
        {
            for (float x = -Land.Size.X / 2; x < Land.Size.X / 2; x += Spacing * 1.15f)
            {
                var at = new Vector2(x, y) + Stray(dice, Spacing * .4f);
                var country = Land.CountryAt(at);

                // Woods stand together, with a stray tree here and there.
                bool grows = Land.NoiseAt(at, 260, 3) * .5f + .5f < country.Thickness || dice.NextDouble() < .07;
                // Growth keeps further from larger mountains, 105 units times their scale.
                if (grows && land.IsFree(at, 42)
                    && peaks.All(peak => Vector2.Distance(peak.At + new Vector2(0, 20), at) > 105 * peak.Scale))
                    growth.Add(new(Pieces.ByName[country.Growth[dice.Next(country.Growth.Length)]],
                        at, (float)dice.Between(.85, 1.1)));
            }
        }
        return [.. peaks, .. growth, .. AtSea.Select(thing => new Standing(Pieces.ByName[thing.Name], new(thing.X, thing.Y)))];
    }

    /// <summary>
    /// Takes every eleventh point, set off 34 to alternate sides. A line of 25 points yields two
    /// candidates, at 0 and 11; one shorter than 11 yields none.
    /// </summary>
    private static IEnumerable<Standing> Mountains(Land land, Vector2[] line, string peak, Random dice) =>
        from step in Enumerable.Range(0, line.Length / 11)
        let at = line[step * 11] + Stray(dice, 22) + new Vector2(0, step % 2 == 0 ? 34 : -34)
        let scale = (float)dice.Between(.75, 1.15)
        where land.IsFree(at, 56 * scale)
        select new Standing(Pieces.ByName[dice.Next(2) == 0 ? peak : peak + "2"], at, scale);

    private static Vector2 Stray(Random dice, float reach) =>
        new((float)dice.Between(-reach, reach), (float)dice.Between(-reach, reach));
}
