/*
 * Prints every command in the order of Command.All, with its further switches indented below it.
 */
namespace Arvenhold.Game;

public sealed class HelpCommand : Command
{
    public override string Usage => "--help";

    public override string Summary => "Prints this list.";

    public override int Run(Arguments arguments)
    {
        foreach (var command in All)
        {
            // 36 columns here match 4 + 32 below, so the summaries line up.
            Console.WriteLine($"{command.Usage,-36} {command.Summary}");
            foreach (var option in command.Switches)
                Console.WriteLine($"    {option.Usage,-32} {option.Summary}");
        }
        return 0;
    }
}
