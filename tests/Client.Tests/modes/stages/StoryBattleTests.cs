using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class StoryBattleTests : BattleTest
{
    [Fact]
    public void A_won_stage_shows_its_stars_one_by_one_and_its_replay_has_the_help_but_no_talk()
    {
        var story = new StoryFight(Server, Pilot);
        story.Start("30351001");
        Field.SceneObject.Add<TalkClicker>();
        RunUntil(() => Sparring.Us.Pid == ArmyHelper.GetAliveArmies().FirstOrDefault(unit => unit.CardID == 607)?.Pid);
        World.RunSeconds(15);
        Field.ForceBattleVictory();
        Pilot.WaitFor("Spoils");
        World.RunSeconds(2.5);
        FinallyDialogManager.Instance!.ContinueCallBack();
        World.RunSeconds(0.5);
        Assert.Equal([1, 0, 0], Sizes());
        OnScreen<StageStarFinallyDialogCtrl>()!.CloseDialog(null);
        Assert.Equal([1, 1, 1], Sizes());

        story.Leave();
        story.Brief("30351001");
        Pilot.Click("Tips");
        Pilot.Click("passInfoItem_0/Watch");
        Pilot.Until("the help", () =>
        {
            Assert.Null(PVEStoryCtrl.Current);
            return BattleFieldController.inst is { IsFighting: true, IsVideo: true }
                && ArmyHelper.GetAliveArmies().Any(unit => unit.CardID == 607);
        });

        static IEnumerable<float> Sizes() =>
            Panel.GetAllInChildren<StageStarItemCtrl>().Select(row => MathF.Round(row.StarIcon.Transform.LocalScale.X, 2));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stage_keeps_its_stars_though_the_line_falls_silent_as_it_is_won(bool isSilent)
    {
        const string stage = "30351001", deeds = "main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo";
        AllowError("超时");
        new StoryFight(Server, Pilot).Start(stage);
        Field.SceneObject.Add<TalkClicker>();
        World.RunSeconds(30);
        if (isSilent)
        {
            AnswerWith(deeds, _ => null);
            Silence(deeds);
        }

        Field.ForceBattleVictory();
        World.RunSeconds(5);
        Restore(deeds);
        Pilot.WaitFor("Spoils");

        Assert.Equal(3, Server.Run(() => Server.Get<StageStars>().Of(Me.PlayerID)[stage].Stars));
        Assert.Equal(isSilent ? 2 : 1, Received(deeds).Count);
    }

    [Fact]
    public void The_clock_shows_the_time_that_counts_for_the_stars_which_is_without_the_talks()
    {
        new StoryFight(Server, Pilot).Start("30101001");
        RunUntil(() => PVEStoryCtrl.Current != null);
        double began = Clock.RealTime;
        World.RunSeconds(4);
        Field.SceneObject.Add<TalkClicker>();
        RunUntil(() => PVEStoryCtrl.Current == null);
        World.RunSeconds(15.5);
        RunUntil(() => PVEStoryCtrl.Current == null);

        var clock = SceneObject.FindFirst<BattleFieldUIController>()!.TextCountDown;
        string? shown = clock.Value;
        RunUntil(() => clock.Value != shown);
        shown = clock.Value;
        Field.ForceBattleVictory();
        Pilot.WaitFor("Spoils");

        int counted = Server.Run(() => Server.Get<StageStars>().Of(Me.PlayerID))["30101001"].Seconds;
        Assert.Equal($"00:{counted:00}", shown);
        Assert.True(Clock.RealTime - began > counted + 3);
    }

    [Fact]
    public void In_the_exhibition_a_robot_plays_until_the_script_hands_the_cards_over()
    {
        bool hasPlayed = false;
        BattlePlayerCtrl.UsedCard += (player, card) => hasPlayed |= player == Us && card.MonsterId == 0;
        MatchScene.CreateMatchScene(new MatchSceneData("999", BattleMode.ExhibitionMatch, Me.PlayerID), isCancelReEnter: true);
        Pilot.Patience = 90;
        Pilot.Until("the hand", () =>
        {
            PVEStoryCtrl.Current?.OnClickContinue();
            return BattleFieldController.inst?.ManualCardPlayCtrl != null;
        });
        World.RunSeconds(1);

        Assert.Equal((true, null, 10), (hasPlayed, Us.SceneObject.Get<RobotCardsPlayCtrl>(), Us.CurrentCostNum));
        int Lancers() => Us.HandCards.Count(card => card.CardId == 104);
        int held = Lancers();
        Pilot.Play(104, HandPilot.Ground(0, 60));
        RunUntil(() => Lancers() < held);
    }

    [Fact]
    public void Only_the_players_own_lines_are_taken_from_the_start_data()
    {
        var data = (MessageMap)Json(
            "{'battle_story': [[0, 0, 'Hello', 'a'], [1, 0, 'Bye', 'b'], [0, 1, 'Theirs', 'c'], [0, 0, '0', 'd']]}")!;

        Assert.Equal([("Hello", StoryBattleData.BattleTime.Before), ("Bye", StoryBattleData.BattleTime.After)],
            StorySystem.GetInstance().GetStoriesWhenStartBattle(data).Select(line => (line.desc, line.battleTime)));
    }
}

public sealed class ExhibitionTests : GameTest
{
    [Fact]
    public void The_login_screen_leads_through_the_exhibition_to_the_lobby()
    {
        StartGame();
        PlaySteps("exhibition");

        Assert.Equal(Scenes.MainScene, ZrSceneManager.inst.CurSceneData!.cmd);
    }
}
