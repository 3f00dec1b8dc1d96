/*
 * Plays a battle on a local server, replays it and reports how far the replay's end strays from
 * the battle's. The recorded file is then stretched to ten minutes or more, to time its parsing
 * and weigh the result. A separate game with chat lines comes last.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Bench;

public sealed class ReplayBenchmark : Benchmark
{
    private const int LongSeconds = 600, ChatLines = 20;

    public override string Summary =>
        "How far a replay drifts, what one of ten minutes costs to read, and a screen full of chat.";

    protected override void Run()
    {
        var (file, seconds) = FightAndReplay();

        // Few battles last ten minutes, so this one's commands are repeated.
        var replay = (MessageMap)MessageJson.Read(ZlibCompress.DecompressString(file)!)!;
        // Rounding up guarantees at least LongSeconds: a battle of 250 seconds is repeated 3
        // times, which makes 750.
        var rounds = Enumerable.Repeat(replay["netCmds"], (int)Math.Ceiling(LongSeconds / seconds));
        replay["netCmds"] = string.Join(BattleVideoData.RecordSeparator, rounds);
        string packed = ZlibCompress.CompressString(MessageJson.Write(replay))!;
        // Taken after the packed text exists, so the difference is due to the parsed video; the
        // variable keeps only the last of the five.
        double before = LiveMegabytes();
        BattleVideoData video = null!;
        Measure("reading ten minutes", 5, () => video = BattleVideoData.Parse(packed, new ReportItemData()));
        Report("memory of ten minutes", LiveMegabytes() - before, "MB");
        Report("records of ten minutes", video.cmds.Count, "");

        Chat();
    }

    private (string File, double Seconds) FightAndReplay()
    {
        using var table = new Table();
        var ann = table.Invite("Ann");
        table.Start(ann);
        var room = table.Match(ann, CardRace.Terrans, null, default);
        table.RunUntil(() => room.IsOver && ann.HasCompleted);
        double seconds = ann.Look().Seconds;
        table.Start(ann);
        table.Replay(ann, room, seenBy: ann);
        table.RunUntil(() => ann.HasCompleted);
        // A battle that ends at 180.00 seconds and a replay that ends at 180.05 give 50 ms; a
        // replay that ends early gives a negative figure.
        Report("drift of the end", (ann.Look().Seconds - seconds) * 1000, "ms");
        return (table.Server.Run(() => table.Server.Get<Replays>().Read(room.Id, "en"))!, seconds);
    }

    private void Chat()
    {
        var pilot = new Pilot();
        GameScene.Open(ZrLanguage.Language.en, pilot);
        DemoPlayer.LogIn(pilot);
        new Sparring().Start(DemoPlayer.Server, pilot);
        pilot.Wait(5);
        BattleChatCtrl.GetInstance()!.RobotRandomSendMsg();
        Measure("a chat line", ChatLines, BattleChatCtrl.GetInstance()!.RobotRandomSendMsg);
        Measure($"a frame with {ChatLines} chat lines", 600, () => pilot.Frames());
    }
}
