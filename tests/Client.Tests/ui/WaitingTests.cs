/*
 * Checks the wait box and the loading overlay, whose show calls return ids that the hide calls
 * take back. Each display stays up while one of its ids is held, so the tests release ids in
 * chosen orders and read the shared instances through WaitText and IsOverlayUp. The last test ties
 * the overlay to remote calls with CoverRemoteCalls and prepares the reply, the refusal and the
 * delay before it makes the call.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class WaitingTests : NetTest
{
    private const string Route = "main.logic_test.on_ask";

    /// <summary>
    /// Null stands both for a box that does not exist and for one that is inactive.
    /// </summary>
    private static string? WaitText =>
        AlertWaitBox.GetInstance() is { SceneObject.Active: true } box ? box.tipsWaitText.Value : null;

    private static bool IsOverlayUp => AlertLoading.GetInstance()!.SceneObject.Active;

    [Fact]
    public void The_wait_box_shows_the_newest_text_that_is_still_held()
    {
        GameScene.Open();
        string a = AlertManager.ShowWaitBox("A"), b = AlertManager.ShowWaitBox("B"), c = AlertManager.ShowWaitBox("C");
        string overlay = AlertManager.ShowLoading();

        (string?, string?)[] releases = [(null, "C"), (overlay, "C"), (a, "C"), (c, "B"), (c, "B"), (b, null)];
        // Null, an overlay's id and a second release of C change nothing. Releasing A leaves C,
        // the newest, on show; releasing C uncovers B, and releasing B hides the box.
        foreach (var (released, shown) in releases)
        {
            AlertManager.HideWaitBox(released);
            Assert.Equal(shown, WaitText);
        }
        Assert.True(IsOverlayUp);
    }

    [Fact]
    public void The_overlay_blocks_clicks_while_any_id_is_held_and_the_last_holder_decides_on_the_spinner()
    {
        GameScene.Open();
        string first = AlertManager.ShowLoading(), second = AlertManager.ShowLoading(needUI: false);
        // The second call was the latest to ask and wanted no spinner. Its release leaves the
        // overlay up for the first id, but does not bring the spinner back.
        AlertManager.HideLoading(second);
        AlertManager.HideLoading(null);
        World.RunFrames();
        Assert.Equal(AlertLoading.GetInstance()!.SceneObject, HitTest.At(new Vector2(40, 40)));
        Assert.False(AlertLoading.GetInstance()!.loadTipsIcon.SceneObject.Active);

        AlertManager.HideLoading(first);
        Assert.False(IsOverlayUp);
    }

    [Fact]
    public void The_loading_scene_can_show_a_wait_before_the_resources_and_the_game_scene_exist()
    {
        // No game scene is opened here: the box has to find this bare canvas and become its child.
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        AlertManager.ShowWaitBox("early");
        World.RunSeconds(0.5);

        Assert.Same(canvas.Transform, AlertWaitBox.GetInstance()!.Transform.Parent);
        Assert.Equal(["early"], new Pilot().Texts);
    }

    [Theory]
    [InlineData(2, null, "answered")]
    [InlineData(2, "NO_GOLD", "NO_GOLD")]
    [InlineData(float.PositiveInfinity, null, "Client Time Out !")]
    public void A_waiting_call_holds_the_overlay_until_its_reply_its_error_or_its_time_out(
        float delay, string? error, string expected)
    {
        GameScene.Open();
        LogIn();
        AllowError(Route);
        AlertManager.CoverRemoteCalls();
        if (error == null)
            Answer(Route, "answered");
        else
            Refuse(Route, error);
        Delay(Route, delay);

        string? outcome = null;
        // Both callbacks write to one variable, so the text tells which way the call ended; a
        // reply that never comes arrives as an error text.
        RpcClient.inst.RpcWait(Route, null, data => outcome = (string?)data, errmsg => outcome = errmsg);
        World.RunSeconds(1);
        // After one second even the reply with a delay of 2 is still out, so the overlay must be
        // up.
        Assert.True(IsOverlayUp);

        RunUntil(() => outcome != null);
        Assert.Equal((expected, false), (outcome, IsOverlayUp));
    }
}
