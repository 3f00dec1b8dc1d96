/*
 * Reads wanted.txt, where a line holds a path pattern, a width and a height, and yields the
 * pictures without a PNG or JPG. The query is lazy, so each enumeration reads the file and checks
 * the assets again.
 */
using System.Text.RegularExpressions;

namespace Arvenhold.Art.Placeholders;

/// <summary>One name out of "wanted.txt".</summary>
/// <param name="Path">From the asset root, without ending.</param>
internal sealed partial record WantedPicture(string Path, int Width, int Height)
{
    [GeneratedRegex(@"\{(?:(?<from>\d+)\.\.(?<to>\d+)|(?<names>[^}]*))\}")]
    private static partial Regex Choice { get; }

    public static IEnumerable<WantedPicture> Missing(AssetFolder assets) =>
        from line in File.ReadLines(System.IO.Path.Combine(AppContext.BaseDirectory, "Placeholders", "wanted.txt"))
        where line.Length > 0 && line[0] != '#'
        let words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        from path in Expand("BuildOut/Textures/" + words[0])
        where !assets.Has($"{path}.png") && !assets.Has($"{path}.jpg")
        select new WantedPicture(path, int.Parse(words[1]), int.Parse(words[2]));

    /// <summary>
    /// Replaces the first brace group by each option and recurses for the rest: a{1..2}_{x,y} gives
    /// a1_x, a1_y, a2_x, a2_y.
    /// </summary>
    private static IEnumerable<string> Expand(string pattern) => Choice.Match(pattern) is { Success: true } choice
        ? Options(choice).SelectMany(option => Expand(Choice.Replace(pattern, option, count: 1)))
        : [pattern];

    private static IEnumerable<string> Options(Match choice)
    {
        if (choice.Groups["names"].Success)
            return choice.Groups["names"].Value.Split(',');
        int from = int.Parse(choice.Groups["from"].Value), to = int.Parse(choice.Groups["to"].Value);
        // Both ends count, and leading zeros are lost: {01..03} gives 1, 2, 3.
        return Enumerable.Range(from, to - from + 1).Select(number => $"{number}");
    }
}
