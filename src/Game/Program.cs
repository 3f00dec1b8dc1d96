/*
 * Turns the command line into a command and its result into the exit code: 2 for a usage mistake,
 * 1 for a storage or window failure.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game;

try
{
    var arguments = new Arguments(args);
    return Command.For(arguments).Run(arguments);
}
catch (UsageException wrong)
{
    Console.Error.WriteLine($"{wrong.Message} --help lists the switches.");
    return 2;
}
catch (StorageException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
catch (WindowException failure)
{
    Console.Error.WriteLine($"{failure.Message}\n--headless runs without a window.");
    return 1;
}
