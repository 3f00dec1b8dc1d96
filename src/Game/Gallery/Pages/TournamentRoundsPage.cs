/*
 * Walks one season of a tournament through its stages, from the sign-up list to the champions.
 * `DemoRounds` drives it: `AdvanceTo` moves the season on, `Show` opens a view and `Enter` a room.
 * The steps share that one object and its season, which moves only forwards from `Wait_N1` over
 * `Fight_N1` and `Wait_N2` to `SeasonWaiting`. A step therefore relies on the stage and windows
 * left by those before it.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>
/// A tournament's rounds from the list of those who have signed up to the book of champions, without the battles.
/// </summary>
public sealed class TournamentRoundsPage : LobbyFeaturePage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var rounds = new DemoRounds(DemoPlayer.Server, Pilot);
        rounds.Show(DemoRounds.Detail);

        Step("the prizes", () => rounds.Show(DemoRounds.Awards));
        Step("a bet", () =>
        {
            rounds.AdvanceTo(SeasonStage.Wait_N1);
            rounds.Show(DemoRounds.Bets);
            // Takes the first group whose `GuessObj` is active, and throws if there is none.
            rounds.Bet(SceneObject.FindAll<KGGuessGroupItemCtrl>().First(group => group.GuessObj.Active), 0, 2);
        });
        Step("a group's rooms", () => rounds.Show(DemoRounds.Detail));
        Step("a contestant's cards", () =>
        {
            Click("KGRoomItem/Main/Head");
            Pilot.Wait(2);
        });
        Step("a spectator", () =>
        {
            Click("KGPlayerCorpsInfo/Box/Close");
            // A room in which the player has no seat, so that he enters as audience and can write
            // there.
            rounds.Enter(rounds.Rooms.First(room => !room.Seats(Pid)));
            Click("Writing/Input");
            Pilot.Type("Hold the bridge!");
            Click("Writing/Send");
            Pilot.Wait(2);
        });
        Step("the own room", () =>
        {
            // Leaves the audience's room before the season advances and the player's own room is
            // entered.
            Click("KGRoomForAudience/Back");
            rounds.AdvanceTo(SeasonStage.Fight_N1);
            rounds.Enter(rounds.OwnRoom);
            Pilot.Wait(2);
        });
        Step("the turn to pick", () =>
        {
            Click("KGRoom/Ready");
            // The player may sit on either side: `Main` if its pid is his, otherwise `Friend`.
            var own = rounds.Await<KGRoomCtrl>() is var room && room.Main.Pid == Pid ? room.Main : room.Friend;
            // The light of the own side marks the turn, and the card list is clicked only once it
            // is on.
            Pilot.Until("the turn", () => own.Light.Active);
            Pilot.Click(own.Seat.Corp!.CorpList.DropDownBtn.SceneObject);
            Pilot.Wait(1);
        });
        Step("the own rooms", () =>
        {
            rounds.Show(0);
            rounds.AdvanceTo(SeasonStage.Wait_N2);
            // Shown again because the season has moved on since the first call.
            rounds.Show(0);
            Click("Actions/Matches");
        });
        Step("the last round's bets", () =>
        {
            Click("KGRoomList/Box/Close");
            rounds.Show(DemoRounds.Bets);
            Click("KnockoutGameGuess/Views/Second");
        });
        Step("the groups", () =>
        {
            rounds.Show(DemoRounds.Detail);
            SceneObject.FindFirst<KnockoutGameDetailCtrl>()!.Choose(0, 0);
            Click("Rounds/Views/Second");
        });
        Step("the champions", () =>
        {
            rounds.AdvanceTo(SeasonStage.SeasonWaiting);
            rounds.Show(DemoRounds.Champions);
            Pilot.Wait(1);
        });
    }
}
