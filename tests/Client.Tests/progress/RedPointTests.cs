/*
 * Checks the counts behind the red badges: which kinds a scene asks the server for, how a count is
 * drawn and how a local change alters it. The usual path is Badge, which puts a control on the
 * panel and ties it to a kind, then ServerSays, which feeds counts through the manager, then
 * Shown, which reads the control back as text. The manager is shared and keeps its counts, so a
 * badge made after a reply shows them too.
 */
using static Arvenhold.Protocol.RedPointinfoType;

namespace Arvenhold.Client.Tests;

public class RedPointTests : PlayerTest
{
    private const string Route = "main.logic_redPoint.on_updateRedPointDataWithType";

    private static RedPointManager Manager => RedPointManager.Inst;

    /// <summary>
    /// A number is written out up to 99, and from 100 on it becomes "99+". With the look None
    /// nothing is drawn for 5, yet IsInShow is still true, since it follows the count and not the
    /// look.
    /// </summary>
    [Theory]
    [InlineData(RedPointType.Num, 99, "99")]
    [InlineData(RedPointType.Num, 100, "99+")]
    [InlineData(RedPointType.Num, 0, "")]
    [InlineData(RedPointType.Point, 5, "dot")]
    [InlineData(RedPointType.None, 5, "")]
    public void The_servers_mail_count_becomes_a_badge(RedPointType look, int count, string shown)
    {
        var badge = Badge(MailTip, look);
        TypeOnServer($"mail Ann {count}");

        Manager.UpdatePointDataWithScene("HeadBanner");

        Assert.Equal("4,17,18,20,21", Received(Route).Single().Text("redPointTypesStr"));
        Assert.Equal(shown, Shown(badge));
        Assert.Equal(count > 0, badge.IsInShow);
    }

    [Fact]
    public void Only_a_screen_with_badges_asks_for_them_when_it_is_entered()
    {
        WriteAsset(Scenes.MainScene + ".xml", "<object><ZrBaseScene /></object>");
        WriteAsset("BuildOut/Plain.xml", "<object><ZrBaseScene /></object>");

        foreach (var screen in (string[])["BuildOut/Plain", Scenes.MainScene])
        {
            ZrSceneManager.inst.Forward(screen);
            World.RunSeconds(1);
        }

        // Requests starting with "4,", as the one for HeadBanner does, are left out. What remains
        // must be a single request from the main scene and none from the plain one.
        Assert.Equal(["5,6,7,13,15,16,23"], Received(Route).Select(Kinds).Where(kinds => !kinds.StartsWith("4,")));

        static string Kinds(LocalServer.Node data) => data.Text("redPointTypesStr");
    }

    [Fact]
    public void Computed_kinds_ignore_what_the_server_says_of_them()
    {
        Me.model.PlayerBox = 2;
        Me.model.IsSignInToday = false;
        ServerSays("{'1': 9, '2': 9, '3': 9, '19': 9, '21': 9, '22': 9}");

        // The server's nines are ignored: the box count is the player's own 2, and a missing
        // sign-in counts as 1. The two shops show 1 until the cookie holds today's day of the
        // month, and a later server count for kind 17 lights only the second shop again.
        Assert.Equal(["2", "1", "", ""], ShownFor(BoxCount, IsSignIn, MsgCount, MoxiFacebookActicity));
        Assert.Equal(["1", "1"], ShownFor(RaceShop, MallShop));

        Cookie.SetPublic("RaceBoxLastEnterDay", $"{Clock.Now.Day}");
        Assert.Equal(["", ""], ShownFor(RaceShop, MallShop));

        ServerSays("{'17': '3'}");
        Assert.Equal(["", "1"], ShownFor(RaceShop, MallShop));
    }

    /// <summary>
    /// All start from 2. InviteTip adds the change and shows nothing at 2 - 3, LuckyPool takes 7 as
    /// its new value instead of reaching 9, and MailTip reports that the change matters but keeps
    /// its 2.
    /// </summary>
    [Theory]
    [InlineData(InviteTip, -3, true, "")]
    [InlineData(InviteTip, 0, false, "2")]
    [InlineData(InviteTip, 1, true, "3")]
    [InlineData(WonderfulReportNewTip, 2, false, "2")]
    [InlineData(WonderfulReportForRankLevelNewTip, 0, true, "")]
    [InlineData(LuckyPool, 7, true, "7")]
    [InlineData(UndeadsNewCardTip, 0, false, "2")]
    [InlineData(MailTip, 7, true, "2")]
    public void A_local_change_follows_its_kinds_rule(RedPointinfoType kind, int change, bool matters, string shown)
    {
        var badge = Badge(kind);
        ServerSays($"{{'{(int)kind}': 2}}");

        Assert.Equal(matters, Manager.UpdateLocalPointData(kind, change));
        Assert.Equal(shown, Shown(badge));
    }

    [Fact]
    public void New_cards_that_were_seen_come_off_both_books()
    {
        RedPointCtrl[] badges = [Badge(TerransNewCardTip), Badge(SageBookNewCardTip), Badge(HandBookNewCardTip)];
        ServerSays("{'8': 3, '6': 7, '7': 50}");

        Manager.UpdateLocalPointData(TerransNewCardTip, -2);

        // The seen kind falls from 3 to 1. Both books show 5, which is 7 - 2; the server's 50 does
        // not turn up as 48 on either.
        Assert.Equal(["1", "5", "5"], badges.Select(Shown));
    }

    [Fact]
    public void A_kind_belongs_to_the_badge_enabled_last_but_a_reply_reaches_all()
    {
        var (first, second) = (Badge(LuckyPool), Badge(LuckyPool));

        Manager.UpdateLocalPointData(LuckyPool, 4);
        // The later badge has taken over the kind, so a local change reaches it alone. A server
        // reply reaches both.
        Assert.Equal(("", "4"), (Shown(first), Shown(second)));

        ServerSays("{'18': 6}");
        Assert.Equal(("6", "6"), (Shown(first), Shown(second)));

        first.SceneObject.Active = false;
        // Disabling the first badge clears the entry for the kind, even though the second was the
        // one registered and is still enabled.
        Assert.Null(Manager.GetRedPointByType(LuckyPool));
    }

    [Fact]
    public void A_failed_request_is_shown_and_the_counts_stay()
    {
        ServerSays("{'4': 2}");
        Refuse(Route, "The post is on strike");

        Manager.UpdateRedPointDataWithTypes(MailTip);

        Pilot.WaitFor("\"The post is on strike\"");
        Assert.Equal(["2"], ShownFor(MailTip));
    }

    private static string Shown(RedPointCtrl badge) =>
        (badge.RedPoint.Active ? "dot" : "") + (badge.NumPoint.Active ? badge.NumText.Value : "");

    private static string[] ShownFor(params RedPointinfoType[] kinds) => [.. kinds.Select(kind => Shown(Badge(kind)))];

    private static RedPointCtrl Badge(RedPointinfoType kind, RedPointType look = RedPointType.Num)
    {
        var badge = LogicUtils.AddChild<RedPointCtrl>(Panel, RedPointCtrl.TemplatePath)!;
        badge.ShowType = look;
        badge.UpdateType(kind);
        return badge;
    }

    /// <summary>
    /// The request names only MailTip, but the reply may carry any kinds, and the manager takes
    /// them all in. Settle is needed because the reply does not come at once.
    /// </summary>
    private void ServerSays(string counts)
    {
        Answer(Route, Json(counts));
        Manager.UpdateRedPointDataWithTypes(MailTip);
        Settle();
    }
}
