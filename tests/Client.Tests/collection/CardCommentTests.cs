/*
 * Tests the comments that fly across the information screen: writing one's own, and showing the
 * batches that the server pushes. Send goes through the controller as a player's click would, Push
 * plays the server, and Flying lists the comments on the screen at that moment.
 */
namespace Arvenhold.Client.Tests;

public class CardCommentTests : CardInfoTest
{
    private const string SendRoute = "main.logic_comment.on_setCardComment", Batch = "BROADCAST_CARD_COMMENTS";

    private static CardCommentsBulletScreenCtrl Comments => OnScreen<CardCommentsBulletScreenCtrl>()!;

    private static IEnumerable<BulletScreenItemCtrl> Flying =>
        Comments.BulletScreenShowParent.GetAllInChildren<BulletScreenItemCtrl>();

    /// <summary>
    /// The foil's id is the plain card's plus 8000000, yet both share one comment. The spaces
    /// around it are trimmed.
    /// </summary>
    [Fact]
    public void A_comment_on_a_foil_is_there_again_on_the_plain_card()
    {
        Open(8000107);
        Pilot.Click("Say");
        Pilot.Type(" Regal ");
        Pilot.Press(KeyCode.Return);
        Close();

        Open(107);

        Assert.Equal("Regal", Comments.BulletScreenInput.Value);
    }

    [Fact]
    public void Only_a_short_comment_is_sent_and_only_one_at_a_time()
    {
        Open(107);
        string longest = new('a', 30);

        // The blank text is dropped, the second is cut to its first 30 characters, and the third
        // comes before the wait is over.
        foreach (string text in new[] { "  ", longest + " and what is cut off", "too soon" })
            Send(text);
        World.RunSeconds(10.1);
        Send("later");
        // Skipping lifts the wait, so the next comment goes out straight after 'later'.
        Comments.OnClickSkip();
        Send("after a skip");
        Settle();

        Assert.Equal([longest, "later", "after a skip"], Received(SendRoute).Select(call => call.Text("content")));
    }

    [Fact]
    public void A_batch_replaces_the_last_takes_the_lanes_in_turn_and_shows_tags_as_written()
    {
        Open(107);
        Push(Batch, Json("['old', 'older']"));
        Push(Batch, Json("['<size=300>a', 'b', 'c', 'd', 'e', 'f']"));
        Assert.Equal("<size=300>a", Flying.Single().Content.PlainValue);

        // Keeps texts in the order of their first appearance, each with the height of its lane.
        // Five lanes, 60 apart, are filled before the sixth comment returns to the lane of the
        // first.
        var lanes = new OrderedDictionary<string, float>();
        for (int i = 0; i < 27; i++)
        {
            foreach (var item in Flying)
                lanes[item.Content.Value] = item.Transform.LocalPosition.Y;
            World.RunSeconds(1);
        }

        Assert.Equal([260, 320, 380, 440, 500], lanes.Values.Take(5).Order());
        Assert.Equal((lanes["<size=300>a"], 0), (lanes["f"], Flying.Count()));
    }

    [Fact]
    public void Switched_off_nothing_flies_at_the_next_opening_either()
    {
        Open(107);
        Push(Batch, Json("['a']"));
        Pilot.Click("Switch/On");
        Assert.Empty(Flying);
        // Closing and reopening shows that the switch outlives the screen.
        Close();

        Open(107);
        Push(Batch, Json("['a']"));

        Assert.Equal((false, 0), (Comments.Switch.IsON, Flying.Count()));
    }

    [Fact]
    public void What_the_player_begins_to_write_stays_when_the_last_comment_comes_late_and_stops_at_the_longest()
    {
        // The stored comment arrives after the player has begun to write and must not overwrite
        // the field, which holds 30 characters at most.
        Delay("main.logic_comment.on_getCardComments", 2);
        Open(107);
        var field = Comments.BulletScreenInput;

        field.Value = "This one holds the bridge until help comes";
        Pilot.Wait(3);

        Assert.Equal("This one holds the bridge unti", field.Value);
    }

    private static void Send(string text)
    {
        Comments.NowSetComment(text);
        Comments.OnClickSetComment();
    }
}
