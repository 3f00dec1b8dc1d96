using System.Text.RegularExpressions;

namespace Arvenhold.Engine;

/// <summary>Plays the lines of a step file with a <see cref="Pilot"/>. docs/steps.md describes the steps.</summary>
/// <param name="pilot">Does the playing.</param>
/// <param name="output">Where "texts" and "tree" print.</param>
/// <param name="savePicture">Saves the window under a file name.</param>
public sealed partial class StepFile(Pilot pilot, TextWriter output, Action<string> savePicture)
{
    private const double SecondsBetweenClicks = 1.5;

    /// <summary>Plays the words of a step that the engine does not know, and says whether it knew it.</summary>
    public Func<string[], bool>? OtherSteps { get; init; }

    /// <exception cref="PilotException">A step failed; the message begins with file and line.</exception>
    public void Play(string file) => Play(file, File.ReadLines(file));

    /// <inheritdoc cref="Play(string)"/>
    public void Play(string name, IEnumerable<string> lines)
    {
        foreach (var (index, line) in lines.Select(line => line.Trim()).Index())
        {
            try
            {
                if (line.Length > 0 && line[0] != '#')
                    Play([.. Words().Matches(line).Select(word => word.Value)], Path.GetDirectoryName(name) ?? "");
            }
            catch (Exception failure) when (failure is PilotException or FormatException or IOException)
            {
                throw new PilotException($"{name}:{index + 1}: {line}\n{failure.Message}");
            }
        }
    }

    /// <summary>Where a step's place is. Points are written as they are read off a picture: from the top left.</summary>
    public static Vector2 Point(Pilot pilot, string place) =>
        place.Split(',') is [var left, var top] && float.TryParse(left, out float x) && float.TryParse(top, out float y)
            ? new Vector2(x, Screen.Height - y)
            : pilot.Reach(place);

    private static string Unquoted(string word) => word is ['"', .. var text, '"'] ? text : word;

    private static KeyCode Key(string name) =>
        Enum.TryParse(name, ignoreCase: true, out KeyCode key) ? key : throw new FormatException($"There is no key {name}.");

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Words();

    private void Play(string[] words, string folder)
    {
        switch (words)
        {
            case ["wait", var word] when double.TryParse(word, out double seconds): pilot.Wait(seconds); break;
            case ["wait", var target]: pilot.WaitFor(target); break;
            case ["wait", var target, var seconds]: WaitLonger(target, double.Parse(seconds)); break;
            case ["gone", var target]: pilot.WaitUntilGone(target); break;
            case ["expect", var target]: pilot.Expect(target); break;
            case ["click", var place]: pilot.Click(Point(place)); break;
            case ["click", var place, "until", var target]: ClickUntil(place, target); break;
            case ["hover", var place]: pilot.Hover(Point(place)); break;
            case ["drag", var from, var to]: pilot.Drag(Point(from), Point(to)); break;
            case ["button", "down" or "up"]: pilot.SetButton(words[1] == "down"); break;
            case ["wheel", var notches]: pilot.Wheel(float.Parse(notches)); break;
            case ["type", var text]: pilot.Type(Unquoted(text)); break;
            case ["key", var name]: pilot.Press(Key(name)); break;
            case ["shot", var file]: savePicture(Unquoted(file)); break;
            case ["play", var file]: Play(Path.Combine(folder, Unquoted(file))); break;
            case ["texts"]: output.WriteLine(string.Join('\n', pilot.Texts)); break;
            case ["tree"]: output.WriteLine(string.Join('\n', SceneObject.AllActive())); break;
            case var _ when OtherSteps?.Invoke(words) == true: break;
            default: throw new FormatException("There is no such step.");
        }
    }

    private void WaitLonger(string target, double seconds)
    {
        double usual = pilot.Patience;
        pilot.Patience = seconds;
        try
        {
            pilot.WaitFor(target);
        }
        finally
        {
            pilot.Patience = usual;
        }
    }

    private void ClickUntil(string place, string target) => pilot.Until(target, () =>
    {
        if (!pilot.Sees(target))
        {
            pilot.Click(Point(place));
            pilot.Wait(SecondsBetweenClicks);
        }
        return pilot.Sees(target);
    });

    private Vector2 Point(string place) => Point(pilot, place);
}
