/*
 * Feeds the flying-comment layer as its push channel does: Cheer packs a list as compressed JSON
 * and pushes it, and the tests then read the rows under the layer's show parent. Open binds a
 * layer to that channel and lets it send into _sent. Flying goes through the _layer field at each
 * call, so it follows a layer that a test puts in place of the first.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class SpectatorCommentTests : NetTest
{
    private const string Comments = "BROADCAST_KGROOM_BULLETSCREEN_DATA";

    private readonly List<string> _sent = [];
    private readonly SceneObject _panel;
    private BulletScreenCtrl _layer;

    public SpectatorCommentTests()
    {
        _panel = GameScene.Open().defaultPanel;
        LogIn();
        _layer = Open();
    }

    private List<BulletScreenItemCtrl> Flying => _layer.BulletScreenShowParent.GetAllInChildren<BulletScreenItemCtrl>();

    [Fact]
    public void A_burst_leaves_one_a_step_takes_the_lanes_in_turn_and_its_rows_serve_the_next()
    {
        Cheer([.. Enumerable.Range(0, 30).Cast<object?>()]);
        World.RunSeconds(0.2);
        Assert.InRange(Flying.Count, 9, 13);
        World.RunSeconds(0.5);

        float[] lanes = [.. Flying.Select(row => row.Transform.LocalPosition.Y)];
        Assert.Equal(Enumerable.Range(0, 17).Select(lane => 500f - 60 * lane), lanes[..17].OrderDescending());
        // This also proves the count: 17 rows fill the lanes from 500 down to -460, and the other
        // 13 of the 30 take the same lanes in the same order.
        Assert.Equal(lanes[..13], lanes[17..]);

        World.RunSeconds(10);
        Assert.Empty(Flying);
        Cheer(["<b>again</b>"]);
        World.RunSeconds(0.1);
        // One row flying and 29 hidden make the 30 of the burst, so the new comment reused a row
        // instead of adding one.
        Assert.Equal(("<b>again</b>", 29),
            (Flying.Single().Content.PlainValue, _layer.BulletScreenHideParent.Transform.Children.Count));
    }

    [Fact]
    public void The_next_rooms_layer_keeps_listening_when_the_last_one_goes()
    {
        var old = _layer;
        _layer = Open();
        // The old layer goes after the new one has subscribed, so its clean-up must not take away
        // the new subscription.
        old.SceneObject.DestroyNow();

        Cheer(["hello"]);
        World.RunSeconds(0.1);

        Assert.Single(Flying);
    }

    [Fact]
    public void A_push_that_is_no_packed_list_is_dropped()
    {
        // The bodies fail at different stages: text that cannot be unpacked, values that are no
        // string, and well-packed text that is an object or a list cut short.
        object?[] bodies =
            ["not Base64!", "AAAA", "", 5, null, ZlibCompress.CompressString("{}"), ZlibCompress.CompressString("[1,")];
        foreach (var body in bodies)
            Push(Comments, body);
        World.RunSeconds(0.1);

        Assert.Empty(Flying);
    }

    [Fact]
    public void A_comment_is_sent_as_typed_and_not_shown_before_it_comes_back()
    {
        foreach (string text in (string[])["   ", " gg "])
        {
            _layer.BulletScreenInput.Value = text;
            _layer.OnClickSendBulletScreen();
            // The input is emptied for a blank text too, though only " gg " is sent, with its
            // spaces kept.
            Assert.Equal("", _layer.BulletScreenInput.Value);
        }
        World.RunSeconds(0.1);

        Assert.Equal([" gg "], _sent);
        Assert.Empty(Flying);
    }

    private void Cheer(List<object?> comments) => Push(Comments, ZlibCompress.CompressString(MessageJson.Write(comments)));

    private BulletScreenCtrl Open()
    {
        var layer = BulletScreenCtrl.GetBulletScreen(_panel);
        layer.Init(Comments, _sent.Add);
        return layer;
    }
}
