namespace Arvenhold.Bench;

/// <summary>The figures of earlier runs, kept in a file so that each new one is printed beside the last.</summary>
internal sealed class Figures
{
    private readonly string _file;
    private readonly SortedDictionary<string, string> _kept = new(StringComparer.Ordinal);

    public Figures(string file)
    {
        _file = file;
        foreach (string[] line in (File.Exists(file) ? File.ReadAllLines(file) : []).Select(line => line.Split('\t')))
            _kept[line[0]] = line[1];
    }

    public void Add(string what, double value, string unit)
    {
        string figure = $"{value:0.###} {unit}";
        Console.WriteLine($"{what,-80} {figure,18}" + (_kept.TryGetValue(what, out string? last) ? $"   (kept: {last})" : ""));
        _kept[what] = figure;
    }

    public void Save() => File.WriteAllLines(_file, _kept.Select(entry => $"{entry.Key}\t{entry.Value}"));
}
