/*
 * Leads one player through the lobby, two battles, decks, chest and map, and reports the longest
 * frame and the number of long ones for each. RunFrame adds the cost of every paced frame to one
 * list; Measure empties it, plays an opening and reads it. The openings form a chain: each starts
 * from the screen where the one before left the player, so moving one can break those after it.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>
/// As a player meets them: each for the first time, at a window's pace, so that the other threads have as long as there.
/// </summary>
public sealed class OpeningsBenchmark : Benchmark
{
    private const int LongFrame = 50;

    private readonly List<double> _frames = [];
    private Pilot _pilot = null!;

    public override string Summary =>
        "The longest frames on the way into battles and to the screens that are opened most, off screen at 1280 x 720.";

    protected override bool NeedsWorld => false;

    protected override void Run() => PlayOffScreen(RunFrame, pilot =>
    {
        // Kept in a field because the openings are plain actions and get no pilot passed to them.
        _pilot = pilot;
        string pid = DemoPlayer.LogIn(pilot).PlayerID;
        // The boxes must be there before the chest is opened further on.
        DemoPlayer.Command($"grant {pid} Box 30 2");
        OpenScreens();
    });

    private void OpenScreens()
    {
        Measure("lobby", () => Open(Scenes.MainScene));
        Measure("first battle", () => EnterBattle(BattleMode.Train));
        // The wait for the fight lies outside the measurements: its frames land in the list, but
        // the next Measure clears them. The fight must be on before it can be won.
        _pilot.Until("the fight", () => BattleFieldController.inst!.IsFighting);
        _pilot.Wait(1);
        Measure("result", () =>
        {
            Sparring.Win(DemoPlayer.Server);
            _pilot.WaitFor("Spoils");
            _pilot.Wait(1);
        });
        Measure("lobby after a battle", () =>
        {
            // Leaving counts from the press on the result screen until the battle is gone and the
            // lobby has loaded.
            FinallyDialogManager.Instance!.OnBack();
            _pilot.Until("the lobby", () => BattleFieldController.inst == null && !ZrSceneManager.inst.isLoading);
            _pilot.Wait(1);
        });
        Measure("later battle", () => EnterBattle(BattleMode.OneVsOne));
        // Leaves the second battle unmeasured, and waits for the lobby so that the decks open from
        // there.
        BattleFieldController.inst!.ReturnWithError(null, null);
        _pilot.Until("the lobby", () => BattleFieldController.inst == null && !ZrSceneManager.inst.isLoading);
        _pilot.Wait(1);
        Measure("decks", () => Open(
            Scenes.CorpsNewScene, new MessageMap { ["to"] = "match", ["mode"] = 1, ["stagebattleid"] = "1" }));
        Measure("deck editor", () =>
        {
            _pilot.Click("CorpsEditUIV301/Edit");
            _pilot.WaitFor("TeamEditUI/Done");
            _pilot.Wait(1);
        });
        Measure("chest", () =>
        {
            Open(Scenes.OpenBoxScene);
            _pilot.Click("Details/Open");
            _pilot.Click("TurnAll");
            _pilot.Wait(2);
        });
        Measure("map", () =>
        {
            // Makes the lobby open on the map's page with no stage remembered, so it has to be set
            // before Forward.
            Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "1");
            Cookie.SetPrivate(PVEMap.LastStageKey, StageData.None);
            ZrSceneManager.inst.Forward(Scenes.MainScene);
            _pilot.WaitFor("OwnTag");
            _pilot.Wait(1);
        });
        Measure("place", () => StoryVisit.Enter(_pilot, "1"));
    }

    private void Open(string screen, MessageMap? parameter = null)
    {
        ZrSceneManager.inst.Forward(screen, parameter);
        _pilot.Until(screen, () => !ZrSceneManager.inst.isLoading);
        // This second is part of the measurement, so that work which follows the loading is seen
        // too.
        _pilot.Wait(1);
    }

    private void EnterBattle(BattleMode mode)
    {
        new Sparring { Mode = mode, Robot = LocalServer.RobotGrade.Fair }.Open(DemoPlayer.Server);
        // While there is no controller yet, the comparison with true yields false, so the wait
        // simply goes on.
        _pilot.Until("the opening hand", () => BattleFieldController.inst?.haveAllEnter == true && MatchScene.inst == null);
        _pilot.Wait(1);
    }

    /// <summary>
    /// Unlike the measurements that repeat their work, this plays the opening once, since only the
    /// first time shows the cost of loading. It needs at least one frame, which the waits in each
    /// opening supply.
    /// </summary>
    private void Measure(string opening, Action open)
    {
        _frames.Clear();
        open();
        Report($"{opening}, longest frame", _frames.Max(), "ms");
        // A frame of exactly 50 ms does not count as long.
        Report($"{opening}, frames over {LongFrame} ms", _frames.Count(frame => frame > LongFrame), "frames");
    }

    private void RunFrame() => _frames.Add(RunPacedFrame());
}
