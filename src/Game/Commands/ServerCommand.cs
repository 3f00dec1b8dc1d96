/*
 * Runs the local server without a game until "quit" or a signal stops it. Run reads the build type
 * from a short-lived world, starts the server and prints how clients connect. ServeUntilStopped
 * then blocks the main thread on a task, which either the console thread or a signal handler
 * completes. After that the server is disposed and the exit code is 0.
 */
using System.Runtime.InteropServices;
using Arvenhold.LocalServer;

namespace Arvenhold.Game;

public sealed class ServerCommand : Command
{
    public override string Usage => "--server";

    public override string Summary => "Runs the local server alone, with its console, for several clients on this machine.";

    public override IEnumerable<Switch> Switches =>
        [new("--port N", $"Its first of four ports; {ServerOptions.DefaultPort} unless given.")];

    public override int Run(Arguments arguments)
    {
        double port = arguments.Number("--port") ?? ServerOptions.DefaultPort;
        // The server takes four ports in a row, so 65532 is the highest first one: it reaches up
        // to 65535.
        if (port > ushort.MaxValue - 3)
            throw new UsageException($"There is no port {port}.");
        bool isDebugBuild;
        // This world is gone before the server starts. The answer is kept in a local variable, as
        // the server asks for it through a delegate later.
        using (GameWorld.Start(arguments))
            isDebugBuild = ZrBuildConfig.GetProductConfig() is { versionAddresses: not null, buildType: ZrBuildType.Debug };
        try
        {
            using var server = GameServer.Start(new ServerOptions
            {
                DataFolder = EmbeddedServer.FolderIn(GameWorld.DataFolderOf(arguments)),
                Port = (int)port,
                Channel = ChannelSwitch.NameIn(arguments),
                IsDebugBuild = () => isDebugBuild,
                Log = Console.WriteLine,
            });
            Console.WriteLine($"Serving from {server.Options.DataFolder}. Start clients with:");
            Console.WriteLine($"  ./play --connect {server.Address} --public-key {server.Get<SigningKey>().PublicKey}");
            Console.WriteLine("\"help\" lists the commands, \"quit\" or Ctrl+C stops.");
            ServeUntilStopped(server.Get<ServerConsole>());
            return 0;
        }
        catch (Exception failure) when (failure is IOException or ContentException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    // The end of the input is no reason to stop: a server started by a script has none.
    private static void ServeUntilStopped(ServerConsole console)
    {
        var stopped = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        // ReadLine may block for ever, so it has a thread of its own; as a background thread it
        // cannot keep the program alive after the stop.
        new Thread(ReadCommands) { IsBackground = true }.Start();
        stopped.Task.Wait();

        // The first signal completes the task and cancels the default action, which leaves time to
        // dispose the server. For a second one TrySetResult is false, and the system ends the
        // program.
        void Stop(PosixSignalContext signal) => signal.Cancel = stopped.TrySetResult();

        void ReadCommands()
        {
            // At the end of the input ReadLine gives null, which ends this thread but not the
            // server.
            while (!stopped.Task.IsCompleted && Console.ReadLine()?.Trim() is { } line)
            {
                if (line == "quit")
                    stopped.TrySetResult();
                else if (line != "")
                    Console.WriteLine(console.Execute(line));
            }
        }
    }
}
