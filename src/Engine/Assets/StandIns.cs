using System.IO.Enumeration;

namespace Arvenhold.Engine;

/// <summary>The list "stand-ins.txt": lines of "path pattern -> asset" for art that is not made yet.</summary>
internal sealed class StandIns
{
    private const string FileName = "stand-ins.txt";

    private readonly List<(string Pattern, string Path)> _rules = [];

    private StandIns()
    {
        string[] lines = Assets.FindFile(FileName)?.ReadText().Split('\n', StringSplitOptions.TrimEntries) ?? [];
        foreach (var (index, line) in lines.Index().Where(entry => entry.Item.Length > 0 && entry.Item[0] != '#'))
        {
            if (line.Split("->", StringSplitOptions.TrimEntries) is [var pattern, var path])
                _rules.Add((pattern, path));
            else
                Log.Error($"{FileName}:{index + 1}: expected \"pattern -> path\".");
        }
    }

    /// <summary>In the order of the list; "{path}" stands for the path asked for and "{name}" for its last part.</summary>
    public IEnumerable<string> For(string path) =>
        _rules.Where(rule => FileSystemName.MatchesSimpleExpression(rule.Pattern, path))
            .Select(rule => rule.Path.Replace("{path}", path).Replace("{name}", Path.GetFileName(path)));
}
