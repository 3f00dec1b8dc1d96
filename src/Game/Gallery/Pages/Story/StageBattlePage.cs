/*
 * Plays a scripted story battle by wounding units to bring its turning points about. StoryFight
 * starts the battle, AwaitTalk waits for a dialogue and AwaitSilence clicks it away. Each talk is
 * left open at the end of a step for the next to clear. After the win, the page leaves the battle
 * and opens the briefing again for its replays.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>
/// A story battle with its script: a talk at the start, help when a tower is nearly down, a victory by agreement.
/// </summary>
public sealed class StageBattlePage : GalleryPage
{
    private const string Bridge = "30105001";

    /// <summary>The server believes no win before so many seconds.</summary>
    private const float SoonestWin = 16;

    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        var story = new StoryFight(DemoPlayer.Server, Pilot);
        story.Start(Bridge);
        AwaitTalk();

        Step("a tower is nearly down", () =>
        {
            AwaitSilence();
            Wound(ArmyManager.inst.GetAliveArmies(CardFaction.Local, CardType.Tower).First());
            AwaitTalk();
        });
        Step("help arrives", () =>
        {
            AwaitSilence();
            Pilot.Wait(2);
        });
        Step("the stars", () =>
        {
            // Waits for what is missing of the 16 seconds: 5 if the battle has lasted 11, and none
            // if it has lasted 20, since the wait can't fall below zero.
            Pilot.Wait(Math.Max(SoonestWin - BattleFieldController.DurationTime, 0));
            Wound(ArmyHelper.GetEnemyBoss(CardFaction.Local)!);
            AwaitTalk();
            AwaitSilence();
            Pilot.WaitFor("Spoils");
            Pilot.Wait(2.5);
            FinallyDialogManager.Instance!.ContinueCallBack();
            Pilot.Wait(2);
        });
        Step("the replays of the win", () =>
        {
            story.Leave();
            story.Brief(Bridge);
            Pilot.Click("Tips");
        });
    }

    /// <summary>
    /// Asks for bleeding damage of 80% of the unit's present health: 800 for a unit with 1000. That
    /// brings it low enough for the script to step in.
    /// </summary>
    private static void Wound(ArmyBaseModel unit) => unit.StatusManager.RequestAddStatus(
        ArmyStatus.CreateAttackStatus(unit.ConvertToCasterData(), DamageType.Bleeding, unit.Hp * 0.8f, unit.Hp), true);

    /// <summary>
    /// Has to come before AwaitSilence when a talk is expected, for that one returns at once if no
    /// dialogue has begun yet.
    /// </summary>
    private void AwaitTalk()
    {
        Pilot.Until("a dialogue", () => PVEStoryCtrl.Current != null);
        Pilot.Wait(1.5);
    }

    /// <summary>
    /// The condition also acts: each time it is checked, it clicks the dialogue on, until none is
    /// current. This way it gets through a talk of any length.
    /// </summary>
    private void AwaitSilence() => Pilot.Until("the dialogue's end", () =>
    {
        PVEStoryCtrl.Current?.OnClickContinue();
        return PVEStoryCtrl.Current == null;
    });
}
