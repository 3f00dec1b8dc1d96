namespace Arvenhold.Game;

/// <summary>One thing that the program can do. Every such class is found by itself and listed by --help.</summary>
public abstract class Command
{
    /// <summary>The switch that chooses this command, with what follows it: "--texts [KEY]".</summary>
    public abstract string Usage { get; }

    public abstract string Summary { get; }

    /// <summary>Further switches that this command brings.</summary>
    public virtual IEnumerable<Switch> Switches => [];

    internal static List<Command> All =>
    [
        .. from type in typeof(Command).Assembly.GetTypes()
           where type.IsSubclassOf(typeof(Command)) && !type.IsAbstract
           orderby type != typeof(PlayCommand), type.Name
           select (Command)Activator.CreateInstance(type)!,
    ];

    internal Switch Chooser => new(Usage, Summary);

    /// <summary>The command that the line names; without one, the game.</summary>
    public static Command For(Arguments arguments)
    {
        var commands = All;
        var known = commands.SelectMany(command => command.Switches.Append(command.Chooser)).Select(known => known.Name);
        if (arguments.Names.Except(known).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no switch {unknown}.");
        return commands.Find(command => arguments.Has(command.Chooser.Name)) ?? new PlayCommand();
    }

    /// <returns>The program's exit code.</returns>
    public abstract int Run(Arguments arguments);
}
