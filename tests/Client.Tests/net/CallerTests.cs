/*
 * Checks how calls and listeners made through RpcClient.For depend on an owning scene object, a
 * named slot or a held button. The constructor logs in and makes two routes send back their data,
 * one of them a second late, so a test sets the order of replies by its choice of route. Success
 * and error callbacks both end in Hear, so the list of heard texts also reveals unexpected
 * failures.
 */
namespace Arvenhold.Client.Tests;

public sealed class CallerTests : NetTest
{
    private const string Echo = "main.test.on_echo", Slow = "main.test.on_slow", News = "BROADCAST_NEWS";

    private readonly SceneObject _screen;
    private readonly List<string> _heard = [];

    public CallerTests()
    {
        _screen = new SceneObject("Screen");
        ZrLanguage.language = ZrLanguage.Language.en;
        LogIn();
        AnswerWith(Echo, call => call.Data.Value);
        AnswerWith(Slow, call => call.Data.Value);
        Delay(Slow, 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reply_reaches_neither_a_destroyed_owner_nor_a_player_who_logged_out(bool logsOut)
    {
        RpcClient.For(_screen).Rpc(Slow, "late", Hear, Hear);
        if (logsOut)
            RpcClient.inst.LogOut();
        else
            _screen.DestroyNow();
        // Two seconds outlast the one-second delay of the slow route, so an empty list means that
        // the reply was dropped and not that it is still on its way.
        World.RunSeconds(2);

        Assert.Empty(_heard);
    }

    [Fact]
    public void A_list_takes_only_the_reply_to_its_newest_request()
    {
        // The older request is answered after the newer one. Without the shared "rows" slot the
        // late "old" would be heard second and overwrite fresh data.
        RpcClient.For(_screen).Newest("rows").Rpc(Slow, "old", Hear, Hear);
        RpcClient.For(_screen).Newest("rows").Rpc(Echo, "new", Hear, Hear);
        World.RunSeconds(2);

        Assert.Equal(["new"], _heard);
    }

    [Fact]
    public void A_held_control_sends_once_and_is_free_again_afterwards()
    {
        var buy = Instantiate("""<object name="Buy"><Button /></object>""").Get<Button>()!;
        void Click() => RpcClient.For(_screen).Once(buy).Rpc(Slow, "bought", Hear, Hear);

        Click();
        Click();
        Assert.False(buy.IsUsable);
        World.RunSeconds(2);

        Assert.Single(Received(Slow));
        Assert.Equal(["bought"], _heard);
        Assert.True(buy.IsUsable);
    }

    [Fact]
    public void A_reply_before_the_second_click_of_a_double_click_is_heard_but_frees_the_button_only_after_it()
    {
        var buy = Instantiate("""<object name="Buy"><Button /></object>""").Get<Button>()!;
        Click();
        Click();
        // Each click lets 0.2 seconds pass, so the first reply is in by now. The second click fell
        // on a held button and sent nothing, which leaves one text heard and the button still
        // held.
        Assert.Equal((1, false), (_heard.Count, buy.IsUsable));
        World.RunSeconds(0.5);
        Click();

        Assert.Equal(["bought", "bought"], _heard);

        void Click()
        {
            RpcClient.For(_screen).Once(buy, outlastsDoubleClick: true).Rpc(Echo, "bought", Hear, Hear);
            World.RunSeconds(0.2);
        }
    }

    [Fact]
    public void An_old_owner_cannot_remove_a_newer_listener_and_hears_again_when_that_is_gone()
    {
        var (old, dialog) = (new SceneObject("Old"), new SceneObject("Dialog"));
        RpcClient.For(old).On(News, _ => Hear("old"));
        RpcClient.For(_screen).On(News, _ => Hear("screen"));
        RpcClient.For(dialog).On(News, _ => Hear("dialog"));

        // This call takes away the listener of its own owner alone, so the dialog still hears 1.
        // Once the dialog is gone the screen hears 2, and 3 reaches nobody because "old" has
        // already left.
        RpcClient.For(old).RemoveOn(News);
        Push(News, 1);
        dialog.DestroyNow();
        Push(News, 2);
        _screen.DestroyNow();
        Push(News, 3);

        Assert.Equal(["dialog", "screen"], _heard);
    }

    [Fact]
    public void An_unreadable_reply_takes_the_road_of_an_error()
    {
        // The reply is a plain text, so reading "level" from it throws inside the success
        // callback. That exception has to reach the error callback, the only one of the two that
        // can add to the list here.
        RpcClient.For(_screen).Newest().Rpc(Echo, "no record", reply => new RecordReader(reply).Int("level"), Hear);
        World.RunFrames(2);

        AssertLogged("\"level\" is missing");
        Assert.StartsWith("Decode Error!", Assert.Single(_heard));
    }

    private void Hear(object? what) => _heard.Add(ValueText.Of(what));
}
