using System.IO.Enumeration;

namespace Arvenhold.Engine;

/// <summary>
/// The list "stand-ins.txt" says what answers for a path without a file: "pattern = asset" is another name of the asset,
/// and "pattern -> asset" a makeshift for art that is missing.
/// </summary>
internal sealed class StandIns
{
    private const string FileName = "stand-ins.txt";

    private readonly List<(string Pattern, string Path, bool IsAlias)> _rules = [];

    private StandIns()
    {
        string[] lines = Assets.FindFile(FileName)?.ReadText().Split('\n', StringSplitOptions.TrimEntries) ?? [];
        foreach (var (index, line) in lines.Index().Where(entry => entry.Item.Length > 0 && entry.Item[0] != '#'))
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var pattern, var sign and ("=" or "->"), var path])
                _rules.Add((pattern, path, sign == "="));
            else
                Log.Error($"{FileName}:{index + 1}: expected \"pattern = path\" or \"pattern -> path\".");
        }
    }

    /// <summary>In the order of the list; "{name}" stands for the last part of the path asked for.</summary>
    public IEnumerable<(string Path, bool IsAlias)> For(string path) =>
        _rules.Where(rule => FileSystemName.MatchesSimpleExpression(rule.Pattern, path))
            .Select(rule => (rule.Path.Replace("{name}", Path.GetFileName(path)), rule.IsAlias));
}
