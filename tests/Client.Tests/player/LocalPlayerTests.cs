/*
 * Checks how the local player's record is fetched anew and who learns of it. Most tests call
 * UpdatePlayerData, often through Refresh, let the exchange settle and compare _heard, into which
 * the callbacks and the static update event write in order. Answer and Refuse set the server's
 * reply on RecordRoute beforehand.
 */
namespace Arvenhold.Client.Tests;

public class LocalPlayerTests : PlayerTest
{
    private readonly List<string> _heard = [];

    /// <summary>
    /// An expected list without "event" therefore also states that the event was not raised.
    /// </summary>
    public LocalPlayerTests() => Player.UpdatePlayDataEvent += () => _heard.Add("event");

    [Fact]
    public void A_refresh_puts_a_new_model_into_the_same_player_before_anybody_hears_of_it()
    {
        var (player, gold) = (Me, Me.UserGoldCoin);
        TypeOnServer("grant Ann Gold 25");

        // The callback reads the gold while it runs, so "success 25" shows that the new model was
        // in place by then.
        player.UpdatePlayerData(() => _heard.Add($"success {player.UserGoldCoin - gold}"));
        Settle();

        Assert.Same(player, Player.LocalPlayer);
        Assert.Equal(["success 25", "event"], _heard);
    }

    [Fact]
    public void The_top_bar_and_the_badges_follow_a_refresh_by_themselves()
    {
        Cookie.InitCookiesPrivate(Me.PlayerID);
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        World.RunSeconds(3);
        var (bar, gold, essence) = (HeadBannerCtrl.GetInstance()!, Me.UserGoldCoin, Me.UserCrystalEssence);
        foreach (var line in (string[])["grant Ann Gold 25", "grant Ann CrystalEssence 5", "mail Ann 3"])
            TypeOnServer(line);

        Me.UpdatePlayerData();
        World.RunSeconds(1);

        // Nothing here tells the bar or the badge to redraw; they must follow the refresh alone.
        Assert.Equal(($"{gold + 25}", $"{essence + 5}"), (bar.cionText.Value, bar.crystalEssence.Value));
        Assert.True(RedPointManager.Inst.GetRedPointByType(RedPointinfoType.MailTip)!.IsInShow);
    }

    /// <summary>
    /// The choice lives only until a new record replaces the model; -1 then stands for no choice.
    /// </summary>
    [Fact]
    public void A_chosen_deck_is_read_back_until_the_next_record()
    {
        Me.SelectedCorpsId = 4;
        Assert.Equal(4, Me.SelectedCorpsId);

        Refresh();
        Assert.Equal(-1, Me.SelectedCorpsId);
    }

    /// <summary>
    /// An empty reply counts as a success and is merely logged, while a record that lacks its keys
    /// is a failure. In both cases the model stays and no event is raised.
    /// </summary>
    [Theory]
    [InlineData("null", "success", "没有获取到数据")]
    [InlineData("{'playerCoin': 1}", "failure", "cannot be read")]
    public void A_reply_without_a_usable_record_keeps_the_old_one(string reply, string outcome, string logged)
    {
        var model = Me.model;
        Answer(RecordRoute, Json(reply));

        Refresh();

        Assert.Same(model, Me.model);
        Assert.Equal([outcome], _heard);
        AssertLogged(logged);
    }

    [Fact]
    public void A_refusal_is_shown_and_handed_on()
    {
        Refuse(RecordRoute, "Gone fishing");

        Refresh();

        Assert.Equal(["failure"], _heard);
        Assert.Contains("Gone fishing", Pilot.Texts);
        AssertLogged("更新失败！");
    }

    [Fact]
    public void A_record_that_comes_after_the_logout_is_not_the_next_players()
    {
        var model = Me.model;
        // The request is under way when the player logs out, so its reply must change no model and
        // call nobody.
        Me.UpdatePlayerData(() => _heard.Add("success"));
        RpcClient.inst.LogOut();
        Settle();

        Assert.Same(model, Me.model);
        Assert.Empty(_heard);
    }

    [Fact]
    public void Without_an_id_nothing_is_sent()
    {
        // Counted first, since requests may have gone out before the test; only the difference
        // matters.
        var sent = Received(RecordRoute).Count;
        Player.InitLocalPlayer(new PlayerModel());

        Refresh();
        // An empty id calls neither callback, whereas Refresh reports a failure.
        Player.GetPlayerData("", _ => _heard.Add("fetched"), _ => _heard.Add("not fetched"));

        Assert.Equal(["failure"], _heard);
        Assert.Contains(LangDicPlayerInfo.pidError.value, Pilot.Texts);
        Assert.Equal(sent, Received(RecordRoute).Count);
    }

    [Fact]
    public void Fetching_somebody_else_leaves_the_local_player_alone()
    {
        var bob = Server.Run(() => Server.Get<LocalServer.Players>().Create("bob", "8", "Bob", faceId: 2));

        Player.GetPlayerData(bob.Id, model => _heard.Add(((PlayerModel)model!).PlayerNickName), null);
        Settle();

        Assert.Equal(["Bob"], _heard);
        Assert.Equal("Ann", Me.PlayerNickname);
    }

    [Fact]
    public void In_a_battle_only_the_plain_accessor_complains()
    {
        WriteAsset("Scenes/Map_Test.xml", """<object name="Map_Test"><object name="Field"><ZrBaseScene /></object></object>""");
        ZrSceneManager.inst.Forward("Map_Test");

        // Asked first, because a line logged by the plain accessor would stay in the log and spoil
        // the check for silence.
        var player = Player.ForceGetLocalPlayer();
        Assert.DoesNotContain(LogLines, line => line.Contains("战斗界面"));

        Assert.Same(player, Player.LocalPlayer);
        AssertLogged("当前处于战斗界面");
    }

    /// <summary>
    /// Reduces each outcome to one word; the failure's argument is dropped.
    /// </summary>
    private void Refresh()
    {
        Me.UpdatePlayerData(() => _heard.Add("success"), _ => _heard.Add("failure"));
        Settle();
    }
}
