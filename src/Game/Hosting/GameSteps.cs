using Arvenhold.LocalServer;
using BattleLogic;

namespace Arvenhold.Game;

/// <summary>The steps that know this game, beside those that the engine brings.</summary>
public static class GameSteps
{
    public static StepFile With(Pilot pilot, TextWriter output, Action<string> savePicture) =>
        new(pilot, output, savePicture) { OtherSteps = words => TryPlay(words, pilot, output) };

    private static bool TryPlay(string[] words, Pilot pilot, TextWriter output)
    {
        switch (words)
        {
            case ["server", _, ..]: output.WriteLine(TypeOnServer(string.Join(' ', words[1..]))); pilot.Frames(); return true;
            case ["autoplay"]: LetRobotPlay(); return true;
            default: return false;
        }
    }

    private static void LetRobotPlay()
    {
        if (BattlePlayerManager.inst.GetLocalPlayerCtrl() == null)
            throw new PilotException("There is no battle whose hand a robot could play.");
        BattlePlayerManager.inst.LetRobotPlayForViewer();
    }

    private static string TypeOnServer(string line) =>
        EmbeddedServer.Server.Get<ServerConsole>().TryExecute(line, out var answer) ? answer : throw new PilotException(answer);
}
