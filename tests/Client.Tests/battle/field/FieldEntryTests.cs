/*
 * Checks the way from the match screen into the fight and back to the lobby when something goes
 * wrong. Entry runs in two confirmed phases, Entered and then Ready, and the client moves on when
 * a timer record arrives, which PushTimer sends in the server's place. Further tests cover refused
 * confirmations, leaving a paused fight, unreadable records, and whether arenas and preloaded
 * assets are complete.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class FieldEntryTests : BattleTest
{
    private const string Entered = "battle.logic_before_battle.on_confirmEnter";
    private const string Ready = "battle.logic_before_battle.on_confirmOk";

    /// <summary>
    /// While a scene is loading, or with no scene manager at all, this is false.
    /// </summary>
    private static bool IsInLobby => ZrSceneManager.inst is { isLoading: false, CurSceneData.cmd: Scenes.MainScene };

    [Fact]
    public void Each_phase_waits_for_the_timer_record_and_not_for_the_reply()
    {
        // Both replies are empty, so nothing but the timer records can carry the client forward.
        Answer(Entered, null);
        Answer(Ready, null);
        new Sparring().Open(Server);
        RunUntil(() => Received(Entered).Count == 1);
        Pilot.Wait(3);
        Assert.NotNull(MatchScene.inst);
        Assert.Empty(ArmyFrameBuffer.GetAllAliveArmies());

        // The same record is sent twice, and one confirmation is awaited.
        PushTimer(isFighting: false);
        PushTimer(isFighting: false);
        Pilot.Until("the confirmation", () => Received(Ready).Count == 1);
        Pilot.Wait(3);
        Assert.Null(MatchScene.inst);
        Assert.False(Field.IsBattleStarted);
        // The six units of the two camps stand ready although the battle has not started.
        Assert.Equal(6, ArmyFrameBuffer.GetAllAliveArmies().Count());

        PushTimer(isFighting: true);
        Assert.True(Field.IsFighting);
    }

    /// <summary>
    /// A refusal on entering shows the server's own words, one on getting ready shows a code
    /// instead.
    /// </summary>
    [Theory]
    [InlineData(Entered, ":no room")]
    [InlineData(Ready, "（CODE: BF01）")]
    public void A_refused_confirmation_is_told_and_leads_to_the_lobby(string route, string reason)
    {
        Refuse(route, "no room");
        AllowError("no room");
        new Sparring().Open(Server);

        Pilot.WaitFor($"\"{LangDicBattlefield.battleNetErrorTip.value}{reason}\"");
        Pilot.Click("\"OK\"");

        RunUntil(() => IsInLobby && MatchScene.inst == null);
        Assert.Null(BattleFieldController.inst);
    }

    [Fact]
    public void An_error_in_a_paused_fight_leaves_nothing_of_it_behind_but_its_message()
    {
        // Read before the fight changes them, as the values that have to be back in the lobby.
        var (sky, shadows) = (Lighting.Current.Sky, Lighting.Current.ShadowResolution);
        BattleSetting.RenderQuality = 0;
        BattleSetting.EnableAntiAliasing = false;
        Fight(new Sparring { Arena = "cinders", Ours = [101] });
        Put(Us, 101, 0, 40);
        // Without this difference, the later comparison of skies would prove nothing.
        Assert.NotEqual(sky, Lighting.Current.Sky);
        // The pause sets the clock to 0, so a scale of 1 in the lobby shows that it was lifted.
        BattleTimeScaleManager.inst.PauseByTag("guide", true);

        Field.ReturnWithError(null, "Lost");

        RunUntil(() => IsInLobby);
        Pilot.Expect("\"Lost\"");
        Assert.Empty(SceneObject.FindAll<ArmyBaseModel>());
        Assert.Empty(SceneObject.FindAll<BattleFieldUIController>());
        Assert.Equal((sky, shadows, 1, 1),
            (Lighting.Current.Sky, Lighting.Current.ShadowResolution, Lighting.Current.RenderScale, Clock.Scale));
        // A late record finds no field any more and must do no harm.
        PushTimer(isFighting: true);
    }

    [Fact]
    public void A_timer_record_that_cannot_be_read_is_skipped()
    {
        Fight();

        // Two entries, where a record made by PushTimer has five.
        Push("BROADCAST_TIMER", Json("[1, 1]"));

        AssertLogged("timer record cannot be read");
        Assert.True(Field.IsFighting);
    }

    [Fact]
    public void Every_arena_loads_and_has_room_for_both_camps()
    {
        foreach (var arena in Server.Get<Arenas>().All)
        {
            Fight(new Sparring { Arena = arena.Id });

            // Each den adds one monster to the six units of the camps, so an arena with three dens
            // has 9.
            Assert.Equal(6 + arena.Dens.Count, ArmyFrameBuffer.GetAllAliveArmies().Count());
            Assert.True(Field.GridManager.IsInArea(AreaName.LocalCampArea, ArmyHelper.GetBossByPid(Us.Pid)!.Position), arena.Id);
            Assert.True(Field.GridManager.IsInArea(AreaName.OpponentCampArea, ArmyHelper.GetBossByPid(Them.Pid)!.Position),
                arena.Id);
            Sparring.Win(Server);
            Pilot.WaitFor("Spoils");
            // The battle is cleared before the loop opens the next one.
            Field.OnClearBattle();
        }
    }

    [Fact]
    public void Everything_that_is_preloaded_exists()
    {
        Fight(new Sparring { OurRace = CardRace.Thousands, TheirRace = CardRace.Undeads, Arena = "wildwood" });
        var pools = BattleCardManager.inst;

        var preload =
            new BattlePreload(pools.DicAllCards.Values, pools.DicSkillPool!.Values.SelectMany(levels => levels.Values), true);

        // A path listed twice would make the two sequences differ.
        Assert.Equal(preload.Paths.Distinct(), preload.Paths);
        // Joining the paths that fail to load makes the failed assertion name them all.
        Assert.Equal("", string.Join(' ', preload.Paths.Where(path => ZrResources.Load<Asset>(path) == null)));
    }

    /// <summary>
    /// The third entry tells the phases apart: 1 for the fight, 0 for the time before it.
    /// </summary>
    private void PushTimer(bool isFighting) =>
        Push("BROADCAST_TIMER", new List<object?> { 1000, 1, isFighting ? 1 : 0, 0, "" });
}
