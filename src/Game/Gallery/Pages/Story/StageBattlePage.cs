namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A story battle with its script: a talk at the start, help when a tower is nearly down, a victory by agreement.</summary>
public sealed class StageBattlePage : GalleryPage
{
    private const string Bridge = "30105001";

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
            Wound(ArmyHelper.GetEnemyBoss(CardFaction.Local)!);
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

    private static void Wound(ArmyBaseModel unit) => unit.StatusManager.RequestAddStatus(
        ArmyStatus.CreateAttackStatus(unit.ConvertToCasterData(), DamageType.Bleeding, unit.Hp * 0.8f, unit.Hp), true);

    private void AwaitTalk()
    {
        Pilot.Until("a dialogue", () => PVEStoryCtrl.Current != null);
        Pilot.Wait(1.5);
    }

    private void AwaitSilence() => Pilot.Until("the dialogue's end", () =>
    {
        PVEStoryCtrl.Current?.OnClickContinue();
        return PVEStoryCtrl.Current == null;
    });
}
