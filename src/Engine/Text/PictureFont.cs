/*
 * Reads a list of characters and sprite paths into a table, in which a code point is then looked
 * up.
 */
namespace Arvenhold.Engine;

/// <summary>Characters that are drawn as sprites, as high as the font's size. Written "m=path/miss, c=path/critical".</summary>
public sealed class PictureFont(IReadOnlyDictionary<char, Sprite> pictures)
{
    public static PictureFont Parse(string text)
    {
        var pictures = new Dictionary<char, Sprite>();
        foreach (string entry in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // The first character is the key, whatever it is, but a comma cannot be one because it
            // separates entries.
            if (entry is not [var character, '=', .. var path])
                throw new FormatException($"\"{entry}\" is not a character, an equals sign and a path.");
            pictures[character] = Assets.Load<Sprite>(path) ?? throw new FormatException($"There is no sprite \"{path}\".");
        }
        return new PictureFont(pictures);
    }

    /// <summary>
    /// The cast would cut larger code points down to another character: 0x1F600 would become
    /// 0xF600.
    /// </summary>
    internal Sprite? Find(int codePoint) =>
        codePoint <= char.MaxValue ? pictures.GetValueOrDefault((char)codePoint).OrNull() : null;
}
