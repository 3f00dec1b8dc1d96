/*
 * Walks through a draft by setting its state on the server instead of playing its battles.
 * DemoDraft does the work: Place puts the run at a step with a score, Open shows it, and Pick
 * chooses a card. Between these the pilot clicks through the boxes, so each step expects the
 * screen that the last one left.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A draft from its fee to its prize, without the battles.</summary>
public sealed class DraftPage : LobbyFeaturePage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var draft = new DemoDraft(DemoPlayer.Server, Pilot);
        // The boons are bestowed before the draft opens, so that its first screen can already
        // reckon with them. The cast gives the collection expression a type, which foreach cannot
        // infer.
        foreach (var boon in (BoonKind[])[BoonKind.CheaperDraft, BoonKind.RicherDraft])
            OnServer<Boons>(boons => boons.Bestow(Pid, boon, percent: 25, TimeSpan.FromDays(1)));
        draft.Open();
        Pilot.Wait(2);

        Step("the rules", () => Click("Rules"));
        Step("a league", () => Click("RuleBox/Box/Close", "Leagues/Expert"));
        Step("five picks", () =>
        {
            Click("ModeBox/Box/Close", "Leagues/Standard", "Ways/Gold");
            for (int i = 0; i < 5; i++)
                draft.Pick();
        });
        Step("the peoples", () =>
        {
            draft.Place(DraftStep.RaceFlag);
            Click("GZCorpsManage/Back", "Begin");
        });
        Step("the flags", () => Click("Panel/Confirm", "Flag80003"));
        Step("after eight victories", () => Return("1", DraftStep.InGame, wins: 8, losses: 1));
        Step("the deck", () => Click("ShowDeck"));
        Step("the end of the run", () => Return("0", DraftStep.NeedGetAward, wins: 8, losses: 3));
        Step("an expert's crown", () =>
        {
            draft.Place(DraftStep.None);
            // Return names no league, so the expert league is set here beforehand, after the old
            // run has been put back to None.
            draft.Place(DraftStep.InGame, league: DraftLeague.Expert);
            Return("1", DraftStep.NeedGetAward, wins: 13, losses: 0);
        });
        Step("the top prize", () =>
        {
            Click("Begin");
            Pilot.Wait(8);
        });

        // The state is placed before the screen opens, since the screen shows what it finds then.
        // For example, 8 wins and 3 losses with NeedGetAward show a finished run.
        void Return(string param, DraftStep step, int wins, int losses)
        {
            draft.Place(step, wins, losses);
            draft.Open(param);
            Pilot.Wait(2);
        }
    }
}
