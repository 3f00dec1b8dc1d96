/*
 * Turns methods marked with an attribute into the operator's text commands and runs them. A typed
 * line is split into a word and its arguments, the word is looked up in a table gathered by
 * reflection, and the method is called through the server on the service that declares it.
 * Commands here mostly set a switch, which other code reads later, or act on the open connections
 * at once. A refusal thrown along the way becomes the answer, followed by the command's usage.
 */
using System.Globalization;
using System.Reflection;

namespace Arvenhold.LocalServer;

/// <summary>
/// Makes a method <c>string Name(string arguments)</c> of any service a command of the server's console.
/// It returns what to print, and throws a <see cref="Refusal"/> at arguments it cannot use.
/// </summary>
/// <param name="usage">The command's word, then its arguments: "delay SECONDS".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConsoleCommandAttribute(string usage, string help) : Attribute
{
    public string Usage => usage;

    public string Help => help;
}

/// <summary>What the operator can type while the server runs.</summary>
public sealed class ServerConsole(GameServer server, Switches switches, Connections connections)
{
    /// <summary>
    /// GetMethods finds public methods only, so a command must be public. The order by usage is
    /// also the order in which "help" prints.
    /// </summary>
    private static readonly (ConsoleCommandAttribute About, MethodInfo Method)[] Commands =
    [
        .. from type in typeof(ServerConsole).Assembly.GetTypes()
           from method in type.GetMethods()
           let about = method.GetCustomAttribute<ConsoleCommandAttribute>()
           where about != null
           orderby about.Usage
           select (about, method),
    ];

    /// <summary>Runs one line and returns the answer to it.</summary>
    public string Execute(string line)
    {
        TryExecute(line, out var answer);
        return answer;
    }

    /// <returns>False when there is no such command, or it could not use its arguments.</returns>
    public bool TryExecute(string line, out string answer)
    {
        var (word, arguments) = SplitFirstWord(line);
        // Without a match this yields a pair of nulls, hence the null test below. Case counts:
        // "Help" does not find "help".
        var (about, method) = Commands.FirstOrDefault(command => SplitFirstWord(command.About.Usage).Word == word);
        answer = $"There is no command \"{word}\". Try \"help\".";
        if (method == null)
            return false;
        try
        {
            // A delegate lets a Refusal through as it is; MethodInfo.Invoke would wrap it, and the
            // catch below would miss it. Other exceptions go on to the caller.
            answer = server.Run(() => method.CreateDelegate<Func<string, string>>(server.Get(method.DeclaringType!))(arguments));
            // The command may have moved the clock, as "clock +2h" does, so timers that have
            // thereby fallen due get their turn before the answer is returned.
            server.RunDue();
            return true;
        }
        catch (Refusal refusal)
        {
            answer = $"{refusal.Message}\nUsage: {about.Usage}";
            return false;
        }
    }

    [ConsoleCommand("help", "lists the commands")]
    public string Help(string arguments)
    {
        int width = Commands.Max(command => command.About.Usage.Length);
        return string.Join('\n', Commands.Select(command => $"  {command.About.Usage.PadRight(width)}  {command.About.Help}"));
    }

    [ConsoleCommand("delay SECONDS", "keeps every reply back; 0 ends it")]
    public string Delay(string arguments)
    {
        switches.ReplyDelay = SecondsIn(arguments);
        return $"Replies wait {ValueText.Of(switches.ReplyDelay.TotalSeconds)} s.";
    }

    [ConsoleCommand("drop [SECONDS]", "cuts every client's connection, and takes none for so long")]
    public string Drop(string arguments) =>
        $"Dropped {connections.DropAll(SecondsIn(arguments == "" ? "0" : arguments))} connection(s).";

    [ConsoleCommand("maintenance [NOTICE]", "announces maintenance to starting clients; without a notice, ends it")]
    public string Maintenance(string arguments)
    {
        switches.MaintenanceNotice = arguments == "" ? null : arguments;
        return arguments == "" ? "Open for play." : "Under maintenance.";
    }

    [ConsoleCommand("lines 1|2", "offers starting clients one line, or a slow second one as well")]
    public string Lines(string arguments)
    {
        // Anything but "1" or "2" throws before the assignment, so the switch keeps its value.
        switches.OfferSlowLine = arguments is "1" or "2" ? arguments == "2" : throw new Refusal("There are two lines.");
        return $"Offering {arguments} line(s).";
    }

    [ConsoleCommand("push NAME [JSON]", "sends a push to every client")]
    public string Push(string arguments)
    {
        var (name, json) = SplitFirstWord(arguments);
        if (name == "" || !MessageJson.TryRead(json == "" ? "null" : json, out var data))
            throw new Refusal("A push needs a name, and its data must be JSON.");
        return $"Pushed to {connections.PushToAll(name, data)} client(s).";
    }

    [ConsoleCommand("script [FILE]", "hands starting clients a signed Lua script; without a file, none")]
    public string Script(string arguments)
    {
        if (arguments != "" && !File.Exists(arguments))
            throw new Refusal($"There is no file {arguments}.");
        // The text is read now, so later edits to the file count only once the command is
        // repeated.
        switches.StartupScript = arguments == "" ? "" : File.ReadAllText(arguments);
        return $"The start-up script has {switches.StartupScript.Length} characters.";
    }

    /// <summary>
    /// Both 0 and 3600 are accepted. Empty text does not parse and NaN fails the range, so both are
    /// refused.
    /// </summary>
    private static TimeSpan SecondsIn(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var seconds) && seconds is >= 0 and <= 3600
            ? TimeSpan.FromSeconds(seconds)
            : throw new Refusal("That is no number of seconds up to an hour.");

    /// <summary>
    /// Splits at the first space only, so JSON keeps its own: "push Name [1, 2]" gives "push" and
    /// "Name [1, 2]". A single word has an empty remainder.
    /// </summary>
    private static (string Word, string Remainder) SplitFirstWord(string line) =>
        line.Trim().Split(' ', 2, StringSplitOptions.TrimEntries) is [var word, var rest] ? (word, rest) : (line.Trim(), "");
}
