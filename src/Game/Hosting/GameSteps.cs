/*
 * Adds to the engine's step files the commands that need this game's own objects, such as its
 * battles, guides, login screen and local server. With builds the runner and hands it TryPlay,
 * which matches a step's words and returns false for those it does not know. The steps act through
 * the pilot or directly on the game's controllers, and throw a PilotException when the screen or
 * battle they need is absent. The web address opened last is remembered between steps for the one
 * that confirms a page.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Game;

/// <summary>The steps that know this game, beside those that the engine brings.</summary>
public static class GameSteps
{
    public static StepFile With(Pilot pilot, TextWriter output, Action<string> savePicture)
    {
        // Both lambdas share this variable, so a step sees the address opened last before it is
        // played, or null if there was none.
        string? page = null;
        Application.AddressOpened += address => page = address;
        return new(pilot, output, savePicture) { OtherSteps = words => TryPlay(words, pilot, output, page) };
    }

    private static bool TryPlay(string[] words, Pilot pilot, TextWriter output, string? page)
    {
        switch (words)
        {
            case ["confirm", "page"]: ConfirmPage(pilot, page); return true;
            // At least one word must follow "server"; alone it falls through to the default and
            // counts as unknown.
            case ["server", _, ..]: output.WriteLine(TypeOnServer(string.Join(' ', words[1..]))); pilot.Frames(); return true;
            case ["deploy", var place]: Deploy(pilot, StepFile.Point(pilot, place)); return true;
            case ["win"]: Win(pilot); return true;
            case ["follow"]: pilot.Obey(); return true;
            case ["follow", "until", var target]: Follow(pilot, target); return true;
            case ["autoplay"]: LetRobotPlay(); return true;
            case ["language", var code]: ChooseLanguage(code); pilot.Frames(); return true;
            default: return false;
        }
    }

    // As the browser does when the page's only button is pressed.
    private static void ConfirmPage(Pilot pilot, string? page)
    {
        var answer = WebRequest.Post(page ?? throw new PilotException("The game has opened no web page."), []);
        pilot.Until("the page's answer", () => answer.IsDone);
    }

    // A file cannot name the card, because the deal is a matter of chance.
    private static void Deploy(Pilot pilot, Vector2 place)
    {
        var player = BattlePlayerManager.inst.GetLocalPlayerCtrl() ?? throw new PilotException("There is no battle with a hand.");
        // Evaluated afresh at each call, because the hand, the points to spend and the icons'
        // movement change while the pilot waits.
        CardBaseModel? Troop() => player.HandCards.FirstOrDefault(card =>
            card.Type is CardType.Pawn or CardType.Hero && card.Cost <= player.CurrentCostNum &&
            player.View!.HandCardObjs.Any(icon => icon.Model == card && !icon.IsTweening));
        pilot.Until("a troop card that can be paid", () => Troop() != null);

        int cardId = Troop()!.CardId;
        int Units() => ArmyHelper.GetFriends(CardFaction.Local, onlyAlive: true).Count(unit => unit.CardID == cardId);
        // Counted before the card is played, as units of the same card may already stand there:
        // with 2 alive, the wait ends at 3.
        int before = Units();
        pilot.Play(cardId, place);
        pilot.Until($"the units of card {cardId}", () => Units() > before);
    }

    private static void Follow(Pilot pilot, string target)
    {
        const double longestLesson = 180;
        // The target is looked for before each attempt, so one that is already on screen ends the
        // step without obeying any guide.
        for (double end = Clock.RealTime + longestLesson; !pilot.Sees(target); pilot.Wait(0.25))
        {
            if (Clock.RealTime > end)
                throw new PilotException(
                    $"Following the guides did not lead to {target}. On screen: {string.Join(" | ", pilot.Texts)}");
            pilot.TryObey();
        }
    }

    private static void LetRobotPlay()
    {
        if (BattlePlayerManager.inst.GetLocalPlayerCtrl() == null)
            throw new PilotException("There is no battle whose hand a robot could play.");
        StoryFight.LetRobotPlay();
    }

    // Also for Arabic, which the login screen's list does not offer.
    private static void ChooseLanguage(string code)
    {
        // The parse heeds case, so "EN" does not pass for "en".
        if (LogonManagerCtrl.inst is not { } screen || !Enum.TryParse(code, out ZrLanguage.Language language))
            throw new PilotException("A language is chosen on the login screen, and is en, cn, tw, fa or ar.");
        LanguageChoosePanelCtrl.Show(screen.SceneObject).OnChooseLanguage(new(language, code));
    }

    private static void Win(Pilot pilot)
    {
        var field = BattleFieldController.inst ?? throw new PilotException("There is no battle to win.");

        // The server sees nothing of a story battle, and believes no win that comes too soon.
        const float shortestWin = 16;
        if (!BattleNet.IsPVE)
        {
            Sparring.Win(EmbeddedServer.Server);
            return;
        }
        // A battle 10 seconds old waits 6 more; from 16 on the difference is not positive and the
        // wait is 0.
        pilot.Wait(Math.Max(shortestWin - BattleFieldController.DurationTime, 0));
        field.ForceBattleVictory();
    }

    /// <summary>
    /// The answer serves both outcomes: it is returned for printing on success and becomes the
    /// exception's message on failure. Asking for the server starts it if it was not running.
    /// </summary>
    private static string TypeOnServer(string line) =>
        EmbeddedServer.Server.Get<ServerConsole>().TryExecute(line, out var answer) ? answer : throw new PilotException(answer);
}
