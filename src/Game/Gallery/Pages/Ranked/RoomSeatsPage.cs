/*
 * Shows a room with the host's seat on the left and an empty one on the right, which a friend then
 * takes. Build logs in two demo players and asks the server once for the deck choices of both.
 * SeatOf joins a player with those choices, and Seat places a control and fills it. The step
 * refreshes the control that Seat returned instead of making a new one.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The two seats of a room, as its host sees them.</summary>
public sealed class RoomSeatsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        var friend = PlayerSimpleData.Of(DemoPlayer.LogIn(Pilot).model);
        var host = PlayerSimpleData.Of(DemoPlayer.LogIn(Pilot).model);
        var server = DemoPlayer.Server;
        var decks =
            new DeckChoices(server.Run(() => server.Get<DeckChoiceModule>().Choices([host.Pid, friend.Pid], Language.en)));
        Seat(-340, SeatOf(host));
        var other = Seat(340, new());

        Step("a friend comes and is ready", () =>
        {
            other.Refresh(SeatOf(friend));
            other.ShowReady(true);
        });

        // Reads decks and host from Build, so both must be assigned before the first call.
        // IsMainPlayer is true for the host and false for the friend.
        LegendHall2V1RoomPlayerData SeatOf(PlayerSimpleData player) => new()
        {
            PlayerData = player, CorpIdList = decks.IdsOf(player.Pid), PlayerCorpData = decks.ById, RaceDic = decks.Races,
            SelectCorpId = decks.SelectedBy(player.Pid), IsMainPlayer = player == host,
        };
    }

    private LegendHall2V1RoomPlayerCtrl Seat(float x, LegendHall2V1RoomPlayerData data)
    {
        var seat = LegendHall2V1RoomPlayerCtrl.GetLegendHall2V1RoomPlayer(Stage.SceneObject);
        seat.Transform.LocalPosition = new Vector3(x, 0, 0);
        seat.Init("2", data, null, null, null, null);
        return seat;
    }
}
