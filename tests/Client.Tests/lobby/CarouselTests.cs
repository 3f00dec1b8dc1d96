/*
 * Checks the ring of battle modes: which tile is in front, how a turn runs and what it announces
 * and stores. Show puts a new ring into the panel and lets it settle for half a second, so cookies
 * and server answers must be set before it. The modes that AnimationFinished reports gather in
 * _announced, in the order in which the turns end.
 */
namespace Arvenhold.Client.Tests;

public sealed class CarouselTests : LobbyTest
{
    private readonly List<BattleMode> _announced = [];

    public CarouselTests() => ModeSelectController.AnimationFinished += _announced.Add;

    /// <summary>
    /// The front tile is found by position alone: it is the one nearest to its parent's origin.
    /// </summary>
    private static string Front => Panel.GetAllInChildren<BattleModeController>()
        .MinBy(tile => tile.Transform.LocalPosition.Length())!.SceneObject.Name;

    [Theory]
    [InlineData("", "Train")]
    [InlineData("3", "ConstructionOneToOne")]
    [InlineData("11", "Train")]
    public void The_stored_tile_starts_in_front_without_a_turn(string stored, string front)
    {
        Cookie.SetPublic(ModeSelectController.SelectionKey, stored);
        Show();
        Assert.Equal(front, Front);
        // Placing the stored tile must not count as a turn, so no mode may be announced.
        Assert.Empty(_announced);
    }

    [Theory]
    [InlineData(0, BattleMode.Train)]
    [InlineData(3, BattleMode.ConstructionOneToOne)]
    [InlineData(8, BattleMode.FB2V1)]
    public void Any_turn_takes_a_fifth_of_a_second_and_announces_its_mode(int index, BattleMode mode)
    {
        var ring = Show();
        ring.SelectItem(index);
        // This second choice comes while the first turn is still running and must be dropped;
        // otherwise mode 5 would be announced or stored.
        ring.SelectItem(5);
        World.RunSeconds(0.27);
        Assert.Equal([mode], _announced);
        Assert.Equal(($"{mode}", $"{index}"), (Front, Cookie.GetPublic(ModeSelectController.SelectionKey)));
    }

    [Fact]
    public void A_swipe_turns_one_step_and_a_swipe_during_the_turn_changes_nothing()
    {
        var ring = Show();
        // No time passes between the three drags, so once one has started a turn, the next comes
        // in the middle of it.
        foreach (float distance in new[] { 10, 11, 300 })
        {
            ring.OnBeginDrag(new PointerEventData());
            ring.OnEndDrag(new PointerEventData { position = new Vector2(distance, 0) });
        }
        World.RunSeconds(0.5);
        ring.PreviousItem();
        World.RunSeconds(0.5);
        // The step back ends at Train, which shows that the three swipes together had moved the
        // ring by one tile only.
        Assert.Equal([BattleMode.None, BattleMode.Train], _announced);
    }

    [Fact]
    public void A_closed_draft_shows_its_hours_and_counts_down()
    {
        // The fields are separated by # and the two hours by a semicolon. 3725 seconds are 1 hour,
        // 2 minutes and 5 seconds, so the countdown starts at 01:02:05; the last digit is left
        // open below because time runs while the ring is shown.
        Answer("main.logic_constructionMatch.on_getConsMatchIsOpen",
            $"0#18:00:00;22:30:00#{RpcClient.inst.MainServerTime + 3725}#0");
        var texts = Show().SceneObject.Child("ConstructionOneToOne")!.GetAllInChildren<Text>()
            .Select(label => label.Value).ToList();
        Assert.Equal("Opening hours:\n18:00-22:30", texts[0]);
        Assert.StartsWith("01:02:0", texts[1]);
    }

    private ModeSelectController Show()
    {
        var ring = Assets.Load<Template>("Gallery/Lobby/Carousel")!.Instantiate(Panel.Transform).Get<ModeSelectController>()!;
        World.RunSeconds(0.5);
        return ring;
    }
}
