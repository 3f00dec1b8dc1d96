/*
 * Turns the text of a clip into an AnimationClip in two steps. Parse has WordLines.Read hand the
 * words of each line to ReadLine, which collects tracks, events, length and looping in the
 * parser's fields; Build then checks the tracks and makes the clip. The order of lines matters: a
 * key belongs to the property line last read, and "like" replaces a length or loop given above it.
 */
using System.Globalization;

namespace Arvenhold.Engine;

/// <summary>
/// The text form of a clip:
/// <code>
/// like knight/attack.anim   # optional: all of another clip to begin with; a path after it says whose clip it is
/// length 0.6                # optional: else up to the last key or event
/// loop
/// event 0.45 OnFlipped 2    # time, method, optional int (2), float (2.0) or text
/// angles Card/Face          # a ClipProperty and a path; no path means the object itself
///   0    0,180,0
///   0.6  0,0,0    OutBack   # time, value, optional ease on the way to this key
/// </code>
/// </summary>
public sealed class ClipText
{
    private readonly List<(string Path, ClipProperty Property, List<ClipKey> Keys)> _tracks = [];
    private readonly List<ClipTrack> _inherited = [];
    private readonly List<ClipEvent> _events = [];
    private float? _length;
    private bool _isLooping;

    private ClipText()
    {
    }

    /// <exception cref="FormatException">Names the clip and the line.</exception>
    public static AnimationClip Parse(string name, string text)
    {
        var parser = new ClipText();
        WordLines.Read(name, text, parser.ReadLine);
        return parser.Build(name);
    }

    private void ReadLine(string[] words)
    {
        switch (words)
        {
            case ["like", var clip, .. var path]:
                var other = Assets.Load<AnimationClip>(clip) ?? throw new FormatException($"No clip \"{clip}\".");
                // With the path "Body", an inherited track for "Arm" becomes one for "Body/Arm",
                // and one for the object itself becomes one for "Body".
                _inherited.AddRange(
                    path is [] ? other.Tracks : other.Tracks.Select(track => track.Below(string.Join(' ', path))));
                _events.AddRange(other.Events);
                // Counts as a given length: with 0.6 taken over here, a later key at 0.9 does not
                // lengthen the clip unless a length line follows.
                _length = other.Length;
                _isLooping = other.IsLooping;
                break;
            case ["length", var seconds]:
                _length = Number(seconds);
                break;
            case ["loop"]:
                _isLooping = true;
                break;
            case ["event", var time, var method, .. var argument]:
                _events.Add(new ClipEvent(Number(time), method, Argument(string.Join(' ', argument))));
                break;
            // Must stay below the keyword cases, since every first word that begins with a letter
            // lands here. Hyphens and case are ignored, so "anchored-position" is
            // AnchoredPosition.
            case [var property, .. var path] when char.IsLetter(property[0]):
                _tracks.Add((string.Join(' ', path), Enum.Parse<ClipProperty>(property.Replace("-", ""), ignoreCase: true), []));
                break;
            case [var time, var value, .. { Length: <= 1 } ease] when _tracks.Count > 0:
                Ease way = ease is [var easeName] ? Enum.Parse<Ease>(easeName) : Ease.Linear;
                _tracks[^1].Keys.Add(new ClipKey(Number(time), Value(_tracks[^1].Property, value), way));
                break;
            default:
                throw new FormatException("Expected length, loop, event, a property, or a key below a property.");
        }
    }

    private AnimationClip Build(string name)
    {
        // When no track is empty, Find returns a default tuple whose Keys is null, hence the
        // pattern. Checked here because WordLines.Read no longer adds the clip's name to errors.
        if (_tracks.Find(track => track.Keys.Count == 0) is { Keys: not null } empty)
            throw new FormatException($"{name}: the {empty.Property} track of \"{empty.Path}\" has no key.");

        ClipTrack[] tracks = [.. _inherited, .. _tracks.Select(track => new ClipTrack(track.Path, track.Property, track.Keys))];
        // Keys up to 0.6 and an event at 0.9 give 0.9; without tracks and events it is 0.
        float end = tracks.Select(track => track.EndTime).Concat(_events.Select(item => item.Time)).DefaultIfEmpty().Max();
        var clip = new AnimationClip(name, tracks, _length ?? end) { IsLooping = _isLooping };
        foreach (var (time, method, argument) in _events)
            clip.AddEvent(time, method, argument);

        return clip;
    }

    private static Vector4 Value(ClipProperty property, string text)
    {
        if (property == ClipProperty.Active)
            return new Vector4(bool.Parse(text) ? 1 : 0);

        // The count of numbers picks the case: "2" scales all axes alike, and a colour of three
        // numbers gets alpha 1 from the fourth component.
        return (property, Array.ConvertAll(text.Split(','), Number)) switch
        {
            (ClipProperty.Alpha or ClipProperty.Fill or ClipProperty.Scale, [var all]) => new Vector4(all),
            (ClipProperty.Position or ClipProperty.AnchoredPosition, [var x, var y]) => new Vector4(x, y, 0, 0),
            (ClipProperty.Position or ClipProperty.Angles or ClipProperty.Scale or ClipProperty.Color, [var x, var y, var z]) =>
                new Vector4(x, y, z, 1),
            (ClipProperty.Rotation, [var x, var y, var z]) => Quaternion.Euler(new Vector3(x, y, z)).AsVector4(),
            (ClipProperty.Color, [var r, var g, var b, var a]) => new Vector4(r, g, b, a),
            _ => throw new FormatException($"\"{text}\" is no value for {property}."),
        };
    }

    /// <summary>
    /// The whole number is tried first, or "2" would arrive as a float. Digits too large for an
    /// int, such as 3000000000, become a float.
    /// </summary>
    private static object? Argument(string text) =>
        text == "" ? null
        : int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
        : text;

    /// <summary>
    /// Invariant, so that "0.6" reads alike under every system language.
    /// </summary>
    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
