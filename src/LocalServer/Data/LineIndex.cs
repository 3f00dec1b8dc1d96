using System.Text.Json;

namespace Arvenhold.LocalServer;

/// <summary>The line of each value of a content file, by its path ("/cards/3/cost").</summary>
internal sealed class LineIndex
{
    private readonly string _file;
    private readonly Dictionary<string, int> _lines = [];
    private int _line = 1;
    private int _counted;

    /// <exception cref="JsonException">The file is not one JSON value.</exception>
    /// <exception cref="ContentException">A map has the same key twice.</exception>
    public LineIndex(string file, ReadOnlySpan<byte> json, JsonReaderOptions syntax)
    {
        _file = file;
        var reader = new Utf8JsonReader(json, syntax);
        reader.Read();
        Add(ref reader, json, "");
        reader.Read();
    }

    /// <summary>A value that is missing is blamed on the line of what should hold it.</summary>
    public Exception ErrorAt(string path, string problem)
    {
        var holder = path;
        while (!_lines.ContainsKey(holder))
            holder = holder[..holder.LastIndexOf('/')];
        return new ContentException($"{_file}:{_lines[holder]}: {(path == "" ? "the file" : path[1..])} {problem}");
    }

    private void Add(ref Utf8JsonReader reader, ReadOnlySpan<byte> json, string path)
    {
        _line += json[_counted..(int)reader.TokenStartIndex].Count((byte)'\n');
        _counted = (int)reader.TokenStartIndex;
        var isRepeated = _lines.ContainsKey(path);
        _lines[path] = _line;
        if (isRepeated)
            throw ErrorAt(path, "is given twice");

        if (reader.TokenType == JsonTokenType.StartArray)
        {
            for (var index = 0; reader.Read() && reader.TokenType != JsonTokenType.EndArray; index++)
                Add(ref reader, json, $"{path}/{index}");
        }
        else if (reader.TokenType == JsonTokenType.StartObject)
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                var key = MessageJson.ReadValue(ref reader);
                reader.Read();
                Add(ref reader, json, $"{path}/{key}");
            }
        }
    }
}
