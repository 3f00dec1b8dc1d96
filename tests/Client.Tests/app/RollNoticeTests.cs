/*
 * Checks when server notices roll across the strip, by feeding AnnounceSystem fetched lists and
 * pushes and reading the label's movement. The constructor logs in and waits for the server clock,
 * because the stop times are reckoned from it. Begin supplies the fetched list and returns with
 * the first strip on screen. Watch then turns the following rolls into a string of first letters,
 * which the tests compare.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class RollNoticeTests : NetTest
{
    private const string Fetch = "logon.logic_notice.on_getRollNotice";
    private const string NoticePush = "BROADCAST_ROLL_NOTICE_EX";

    public RollNoticeTests()
    {
        GameScene.Open();
        LogIn();
        App.inst.StartUpdateServerTime();
        RunUntil(() => RpcClient.inst.MainServerTimeMS != 0);
    }

    private static RollNoticeCtrl? Strip => SceneObject.FindFirst<RollNoticeCtrl>();

    [Fact]
    public void The_notice_that_has_waited_longest_rolls_next()
    {
        Begin(Notice("A", interval: 0), Notice("B", interval: 0), Notice("C", interval: 0));

        Assert.Equal("ABCABC", Watch(seconds: 60)[..6]);
    }

    [Fact]
    public void A_notice_returns_at_its_interval_until_its_stop_time()
    {
        Begin(Notice("A", interval: 20, stopAfter: 60));

        // Three rolls fit in before the stop time at 60 seconds, and the second minute shows that
        // none follows.
        Assert.Equal("AAA", Watch(seconds: 120));
    }

    [Fact]
    public void Notices_roll_over_a_battle_that_stands_still()
    {
        BattleTimeScaleManager.inst.PauseByTag("TEST", true);

        Begin(Notice("A", interval: 20, stopAfter: 60));

        Assert.Equal("AAA", Watch(seconds: 120));
    }

    [Fact]
    public void A_waiting_notice_does_not_sit_out_its_interval_when_the_one_before_it_has_expired()
    {
        // After one roll A is not due again for 3600 seconds, but it stops at 600, so it can never
        // return. B has to follow within the 20 seconds all the same.
        Begin(Notice("A", interval: 3600), Notice("B", interval: 3600));

        Assert.Equal("AB", Watch(seconds: 20));
    }

    [Fact]
    public void A_rare_notice_keeps_its_interval_beside_a_frequent_one()
    {
        Begin(Notice("A", interval: 100), Notice("B", interval: 8));

        // With 100 seconds between them, 250 seconds hold three rolls of A, near 0, 100 and 200,
        // however often B comes between.
        Assert.Equal(3, Watch(seconds: 250).Count(letter => letter == 'A'));
    }

    [Fact]
    public void While_the_strip_is_free_a_new_notice_rolls_at_once_and_a_stopped_one_no_more()
    {
        Begin(Notice("A", interval: 30));
        Watch(seconds: 10);

        Push(NoticePush, Notice("B", interval: 300));
        Assert.Equal("B", Watch(seconds: 10));

        // B is not due again for 300 seconds, so with A stopped the strip must stay empty for the
        // whole minute.
        Push(NoticePush, new MessageMap { ["uuid"] = "A", ["state"] = 0 });
        Assert.Equal("", Watch(seconds: 60));
    }

    [Fact]
    public void Pushes_replace_and_stop_a_fetched_notice_by_its_id()
    {
        Begin(Notice("A", interval: 1));

        var replacement = Notice("B", interval: 1);
        replacement["uuid"] = "A";
        Push(NoticePush, replacement);
        // The roll under way still ends as A; only the rolls after it show the new text.
        Assert.Matches("^AB+$", Watch(seconds: 20));

        Push(NoticePush, new MessageMap { ["uuid"] = "A", ["state"] = 0 });
        // Lets a roll that has already begun run out, so that the next watch sees only new ones.
        Watch(seconds: 10);
        Assert.Equal("", Watch(seconds: 20));
    }

    [Theory]
    [InlineData(ZrLanguage.Language.en, -1)]
    [InlineData(ZrLanguage.Language.fa, 1)]
    public void A_roll_goes_against_the_reading_direction_and_lasts_as_long_as_its_text_is_wide(
        ZrLanguage.Language language, int way)
    {
        ZrLanguage.language = language;
        Begin(Notice("A", interval: 60));
        // Kept in a variable because Strip is null by the time the label's last position is read.
        var label = Strip!.LabelRectTrans;
        double start = Clock.RealTime;

        RunUntil(() => Strip == null);

        Assert.Equal(way, Math.Sign(label.Transform.LocalPosition.X));
        // The text moves 100 units a second, so a label 800 wide takes 8 seconds.
        Assert.Equal(label.Width / 100, Clock.RealTime - start, 0.1);
    }

    [Fact]
    public void A_list_that_arrives_after_the_logout_is_ignored()
    {
        Answer(Fetch, new List<object?> { Notice("A", interval: 1) });

        // Creating the system sends the fetch, and Clear comes before a frame has run to deliver
        // the answer.
        AnnounceSystem.GetInstance();
        AnnounceSystem.Clear();

        Assert.Equal("", Watch(seconds: 5));
    }

    private static MessageMap Notice(string id, int interval, int stopAfter = 600) => new()
    {
        ["uuid"] = id,
        ["content"] = $"{id}: the gates open at dawn",
        ["interval"] = interval,
        ["stopTime"] = RpcClient.inst.MainServerTime + stopAfter,
    };

    private void Begin(params MessageMap[] notices)
    {
        // The real server's clock does not run at the test's pace.
        Silence("main.logic_player.on_getServerTime");
        AllowError("Time Out");
        AllowError("on_getServerTime");
        // Must come before GetInstance, which starts the fetch.
        Answer(Fetch, notices.ToList<object?>());
        AnnounceSystem.GetInstance();
        RunUntil(() => Strip != null);
    }

    /// <summary>The first letters of the notices that roll in that time.</summary>
    private string Watch(double seconds)
    {
        string rolled = "";
        // In English a roll only lowers x, so a rise marks the start of a new one. Starting at
        // negative infinity, and falling back to it without a strip, counts a strip that is
        // already there and each one that appears later.
        float lastX = float.NegativeInfinity;
        World.RunUntil(() =>
        {
            float x = Strip?.LabelRectTrans.Transform.LocalPosition.X ?? float.NegativeInfinity;
            if (x > lastX)
                rolled += Strip!.lbText.Value[0];
            lastX = x;
            // Never true, so that the run lasts the full time.
            return false;
        }, seconds);
        return rolled;
    }
}
