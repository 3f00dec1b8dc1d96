namespace Arvenhold.Engine;

/// <summary>What the text forms of clips and graphs share: words on lines, "#" comments, errors that name the line.</summary>
internal static class WordLines
{
    public static void Read(string name, string text, Action<string[]> readLine)
    {
        foreach (var (index, line) in text.Split('\n').Index())
        {
            try
            {
                if (line.Split('#')[0].Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries) is [_, ..] words)
                    readLine(words);
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException)
            {
                throw new FormatException($"{name}, line {index + 1}: {exception.Message}", exception);
            }
        }
    }
}
