/*
 * Drives ZrSceneManager through small screens written as assets and checks its stack of return
 * targets, its order of steps and its handling of dialogs and failures. Go makes one move and
 * waits until the change and its animations are over; tests that look into the middle of a change
 * call Forward or ReturnScene themselves. Each JournalScreen notes its hooks in a list that the
 * test reads, and can hold back its answer to a return or fail to wake.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class SceneStackTests : WorldTest
{
    private const string Map = "Map_Test";

    public SceneStackTests()
    {
        // The screens differ only in their file name, whose last letter identifies them in the
        // journal and in the stack.
        foreach (string screen in new[] { "A", "B", "C" })
            WriteAsset($"{Command(screen)}.xml", """<object style="screen-fade" anchor="stretch"><JournalScreen /></object>""");
        WriteAsset("BuildOut/Test/Faulty.xml", """<object><JournalScreen FailsToWake="true" /></object>""");
        WriteAsset($"Scenes/{Map}.xml", """<object><object name="Field" /></object>""");
        GameScene.Open();
    }

    private static ZrSceneManager Stack => ZrSceneManager.inst;

    /// <summary>
    /// Shows "BuildOut/Test/A" and "BuildOut/Test/B" as "A B", oldest first.
    /// </summary>
    private static string Entries => string.Join(' ', Stack.StackScenes.Select(Path.GetFileName));

    private static JournalScreen Current => (JournalScreen)Stack.CurScene!;

    private static List<string> Journal => World.Single<List<string>>();

    [Fact]
    public void A_change_runs_its_steps_in_order_and_the_old_screen_lives_until_it_has_hidden()
    {
        Go("A");
        var old = Current;
        var settled = new SceneObject().Add<ZrBaseDialog>();
        var staying = new SceneObject().Add<ZrBaseDialog>();
        staying.AutoDestoryWhenChange = false;
        Journal.Clear();
        // A destroyed object compares equal to null even though the variable still refers to it,
        // which is how these tests see what has gone.
        ZrSceneManager.onEventSceneCreated += (_, _) => Journal.Add($"created event, dialog gone: {settled == null}");
        ZrSceneManager.onEventSceneForworded += (_, _) =>
            Journal.Add($"forwarded event, old is current: {Stack.CurScene == old}");

        Stack.Forward(Command("B"));
        RunUntil(() => !Stack.isLoading);
        // The change counts as finished while the old screen is still fading out; only the second
        // that follows destroys it.
        Assert.True(old != null);
        World.RunSeconds(1);

        Assert.Equal(
        [
            "created event, dialog gone: True", "B created", "forwarded event, old is current: True", "B forwarded", "A will go",
        ], Journal);
        Assert.True(old == null && staying != null);
    }

    /// <summary>
    /// Going to a screen that is already in the stack drops those above it, so "A B C B" leaves "A
    /// B". A battle map adds no entry, so the way back from it leads to the screen before.
    /// </summary>
    [Theory]
    [InlineData("A B C B", "A B")]
    [InlineData("A B A", "A")]
    [InlineData("A B back", "A")]
    [InlineData("A Map_Test C", "A C")]
    [InlineData("A B Map_Test back", "A B")]
    public void The_way_back_never_leads_through_a_screen_twice_or_into_a_battle(string moves, string expected)
    {
        foreach (string move in moves.Split(' '))
            Go(move);

        Assert.Equal(expected, Entries);
        // The last letter expected names the top entry, which must also be the screen on show.
        Assert.Equal(Command(expected[^1..]), Current.sceneData.cmd);
    }

    [Fact]
    public void A_battle_takes_back_the_question_of_the_screen_before_but_no_notice()
    {
        Go("A");
        AlertManager.Show("Buy this?", null, null);
        new Pilot().WaitFor("\"Buy this?\"");
        Go(Map);
        Assert.False(new Pilot().Sees("\"Buy this?\""));

        Go("A");
        AlertManager.ShowModalWithOnlyOk("Take note.", null);
        Go(Map);
        new Pilot().Expect("\"Take note.\"");
    }

    [Fact]
    public void Requests_are_refused_while_a_change_is_under_way_even_from_the_new_screens_hooks()
    {
        ZrSceneManager.onEventSceneForworded += (_, _) => Stack.Forward(Command("C"));

        Stack.Forward(Command("A"));
        // A is still loading when B is asked for, and the handler asks for C before A's change is
        // over. Both are refused, which leaves A alone in the stack.
        Go("B");

        Assert.Equal("A", Entries);
        AssertLogged("上一个跳转还未处理完成");
    }

    [Fact]
    public void A_return_waits_for_the_screens_answer_and_hands_its_parameter_down()
    {
        Go("A");
        Go("B");
        var leaving = Current;
        leaving.AnswersLater = true;

        Stack.ReturnScene("gift");
        World.RunSeconds(1);
        // The entry is removed only after the screen has agreed, so a second without an answer
        // changes nothing.
        Assert.Equal("A B", Entries);

        leaving.Answer!(true);
        World.RunSeconds(1);
        // The argument of ReturnScene arrives as objParam of the screen that is returned to.
        Assert.Equal(("A", "gift"), (Entries, Current.sceneData.objParam));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_second_or_late_answer_leaves_the_stack_alone(bool playerMovedOn)
    {
        Go("A");
        Go("B");
        var asked = Current;
        asked.AnswersLater = true;
        Stack.ReturnScene();

        if (playerMovedOn)
            Go("C");
        else
            asked.Answer!(false);
        // In one case the refusal has already settled the question, in the other the player has
        // gone on to C. If this answer still counted, a screen would be taken off the stack.
        asked.Answer!(true);
        World.RunSeconds(1);

        Assert.Equal(playerMovedOn ? "A B C" : "A B", Entries);
    }

    [Fact]
    public void A_battle_map_empties_the_panels_and_leaving_it_keeps_the_one_application_object()
    {
        Go("A");
        var app = App.inst;

        Go(Map);
        // A battle has no current screen; its content is the loaded scene, here recognised by the
        // object Field.
        Assert.Null(Stack.CurScene);
        Assert.Empty(app.defaultPanel.Transform.Children);
        Assert.NotNull(SceneObject.Find("Field"));

        Go("back");
        Assert.Null(SceneObject.Find("Field"));
        Assert.Same(app, Assert.Single(SceneObject.FindAll<App>()));
    }

    /// <summary>
    /// Covers a missing screen, a missing map and a screen that throws as it wakes. In the last
    /// case the battle has already cleared B away, so B has to be opened again and not merely kept.
    /// </summary>
    [Theory]
    [InlineData("A B", "Missing")]
    [InlineData("A B", "Map_Missing")]
    [InlineData("A B", "Faulty")]
    [InlineData("A B Map_Test", "Missing")]
    public void A_screen_that_cannot_open_is_named_and_the_last_good_one_stays_or_comes_back(string before, string bad)
    {
        AllowError(bad);
        foreach (string move in before.Split(' '))
            Go(move);

        Go(bad);

        new Pilot().Expect($"\"“{bad}” could not be opened\"");
        Assert.Equal(("A B", Command("B")), (Entries, Current.sceneData.cmd));
        // Neither a half-built Faulty nor a second B may be left behind.
        Assert.Single(SceneObject.FindAll<JournalScreen>());
    }

    [Fact]
    public void A_dialog_survives_a_change_only_while_it_is_still_coming_in()
    {
        Go("A");
        Go("B");
        var dialog = Instantiate("""<object><ZrBaseDialog /><object name="Box" style="pop" size="9,9" /></object>""")
            .Get<ZrBaseDialog>()!;

        dialog.ShowDialog();
        // The pop animation has only just begun, so the dialog lives through this change. By the
        // next one it has settled and is destroyed.
        Go("A");
        Assert.True(dialog != null);

        Go("B");
        Assert.True(dialog == null);
    }

    [Fact]
    public void A_dialog_inside_a_dialog_goes_with_it_and_does_not_hold_up_the_change()
    {
        Go("A");
        Instantiate("<object><ZrBaseDialog /><object><ZrBaseDialog /></object></object>");

        // Go would not get past its wait if the change were held up by the inner dialog, which
        // disappears together with its parent.
        Go("B");

        Assert.Equal("A B", Entries);
        Assert.Empty(ZrBaseDialog.GetAllDialogs());
    }

    [Fact]
    public void The_screen_below_an_appended_one_stays_alive_and_comes_back_as_it_was()
    {
        Go("A");
        var below = Current;
        Stack.Forward(Command("B"));
        // Set between the request and the end of loading, so that the change finds the mark in
        // time and spares the screen below.
        Stack.CurSceneData!.isAppend = true;
        Stack.CurSceneData.sceneBeforeAppend = below;
        World.RunSeconds(1);
        Assert.Equal(2, SceneObject.FindAll<JournalScreen>().Count);

        Go("back");

        Assert.Same(below, Assert.Single(SceneObject.FindAll<JournalScreen>()));
        Assert.Same(below, Current);
    }

    /// <summary>
    /// Battle maps are requested by their bare name, while other names stand for screens in the
    /// test folder.
    /// </summary>
    private static string Command(string name) => ZrSceneManager.IsBattleScene(name) ? name : $"BuildOut/Test/{name}";

    private void Go(string move)
    {
        if (move == "back")
            Stack.ReturnScene();
        else
            Stack.Forward(Command(move));
        RunUntil(() => !Stack.isLoading);
        // Gives the fades time to end, so that screens on their way out are destroyed before the
        // test looks.
        World.RunSeconds(1);
    }

    private sealed class JournalScreen : ZrBaseScene
    {
        /// <summary>
        /// Set from the XML attribute, so the value is there before OnAwake runs.
        /// </summary>
        public bool FailsToWake = false;
        public bool AnswersLater;
        public ZrCallBackBool? Answer;

        public override void OnSceneCreated() => Note("created");

        public override void OnSceneForwarded() => Note("forwarded");

        public override void OnSceneWillDestroy() => Note("will go");

        public override void OnSceneWillReturn(ZrCallBackBool allow)
        {
            // Kept even when the answer is given at once, so that a test can answer a second time.
            Answer = allow;
            if (!AnswersLater)
                allow(true);
        }

        protected override void OnAwake()
        {
            if (FailsToWake)
                throw new InvalidOperationException("This screen cannot wake.");
        }

        private void Note(string hook) => Journal.Add($"{sceneData.cmd[^1]} {hook}");
    }
}
