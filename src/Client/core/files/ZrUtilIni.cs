/*
 * Parses INI text line by line into nested dictionaries, with current pointing at the section that
 * receives the keys.
 */
namespace Arvenhold.Client.Core;

public static class ZrUtilIni
{
    /// <summary>Section → key → value. "#" starts a comment; keys before the first section are filed under "".</summary>
    public static Dictionary<string, Dictionary<string, string>> ReadWholeIni(string content)
    {
        var sections = new Dictionary<string, Dictionary<string, string>>();
        Dictionary<string, string>? current = null;
        foreach (var fullLine in content.Split('\n', StringSplitOptions.TrimEntries))
        {
            var line = fullLine.Split('#', 2)[0];
            if (line is ['[', .. var name, ']'])
            {
                // A section named again starts empty and replaces the earlier one.
                current = sections[name] = [];
            }
            else if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [var key, var value])
            {
                current ??= sections[""] = [];
                // The last of duplicate keys wins. Only the first "=" splits, so "a=b=c" stores
                // "b=c".
                current[key] = value;
            }
        }

        return sections;
    }
}
