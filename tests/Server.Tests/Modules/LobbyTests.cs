/*
 * Checks the lobby's replies through one logged-in client: texts in each language, the training
 * battle, tribute, the gift after an absence and the uploaded store. The constructor logs "ann" in
 * and creates her player inside Server.Run, so each test starts with a fresh record. Tests send
 * calls, move Time.Now to let days pass and call Restart to prove that a result was stored and not
 * just held in memory.
 */
namespace Arvenhold.Server.Tests;

public sealed class LobbyTests : ServerTest
{
    private const string Enter = "main.logic_main_scene.on_enter";
    private const string Waiting = "main.logic_pve_mainscene.on_showStarGlodsIcome";
    private const string Collect = "main.logic_pve_mainscene.on_getStarGlodsIcome";

    private readonly TestClient _ann;
    private readonly PlayerRecord _player;

    public LobbyTests()
    {
        _ann = LogIn("ann");
        _player = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1));
    }

    [Theory]
    [InlineData("lobby/lobby.json")]
    [InlineData("stages/battles.json")]
    [InlineData("shop/shops.json")]
    [InlineData("shop/chests.json")]
    [InlineData("shop/wishes.json")]
    [InlineData("progress/quests.json")]
    [InlineData("progress/pass.json")]
    [InlineData("progress/activities.json")]
    [InlineData("players/achievements.json")]
    [InlineData("refusals/shop.json")]
    public void Every_text_is_there_in_all_five_languages(string file) => AssertTranslated(Content.Load(file));

    [Fact]
    public void Training_is_an_open_battle_against_the_computer()
    {
        var lobby = _ann.Call(Enter)["mainSceneInfo"];
        // The battle mode is taken from the lobby's own item 1, so the test follows the content
        // and does not repeat its name.
        string battle = lobby["itemInfo"].Items.Single(item => item.Int("id") == 1).Text("battle_mode");
        var locks = lobby["battleInfo"]["isBattleUnlock"].Items;
        Assert.True(locks.Single(each => each.Items[0].AsText() == battle).Items[1].AsBool());

        // The mode is asked for twice, along with an unknown one; Single below holds only if the
        // duplicate is merged and the unknown dropped.
        var records = _ann.Call("main.logic_stage_battle.on_getMainSceneBattleInfo",
            new() { ["mainSceneBattleId"] = new List<object?> { battle, battle, "unknown" } });
        Assert.Equal(1, records.Items.Single()["stageBattle"].Int("enemy_type"));
    }

    [Fact]
    public void Tribute_is_paid_once_and_that_is_remembered()
    {
        // An amount other than what is waiting is turned down and must leave the 60 untouched for
        // the next line.
        Assert.NotEqual("ok", Take(9999));
        Assert.Equal("ok", Take(60));
        Restart();
        Assert.NotEqual("ok", Take(60));
        Assert.NotEqual("ok", Take(0));
        Assert.False(_ann.Call(Enter)["starDic"].Bool("canGet"));
    }

    /// <summary>
    /// From the starting clock, 0.4 days (9.6 hours) stays short of midnight and 0.5 (12 hours)
    /// reaches it; 40 days still give five.
    /// </summary>
    [Theory]
    [InlineData(0.4, 0)]
    [InlineData(0.5, 1)]
    [InlineData(3, 3)]
    [InlineData(40, 5)]
    public void Tribute_grows_at_midnight_for_five_days_at_most(double daysAway, int waiting)
    {
        // Empties what a new player already has waiting, which would otherwise be counted too.
        Take(60);
        Time.Now += TimeSpan.FromDays(daysAway);
        Restart();
        Assert.Equal(waiting, _ann.Call(Waiting)["sendData"].Items.Count);
    }

    [Fact]
    public void A_player_who_was_away_for_two_weeks_is_given_cards_once()
    {
        int before = CountCards();
        // The visits run from left to right on one moving clock: 13 days away give nothing, 14
        // more give three cards, and entering again at once gives none.
        Assert.Equal([0, 0, 3, 0], [VisitAfter(0), VisitAfter(13), VisitAfter(14), VisitAfter(0)]);
        Assert.Equal(before + 3, CountCards());

        int CountCards() => Server.Run(() => Server.Get<CardCollection>().Of(_player.Id).Sum(held => held.Copies));

        int VisitAfter(int days)
        {
            Time.Now += TimeSpan.FromDays(days);
            return _ann.Call(Enter).Int("awardCardCount");
        }
    }

    [Fact]
    public void The_latest_upload_of_the_local_store_is_kept()
    {
        _ann.Call("main.logic_cookie.on_logCookies", new() { ["common"] = "old" });
        _ann.Call("main.logic_cookie.on_logCookies", new() { ["common"] = "new" });
        Assert.Contains("new", Server.Run(() => Server.Get<StoreBackupModule>().LatestOf("ann")));
    }

    private static void AssertTranslated(Node node)
    {
        // A map with an "en" key counts as a text and ends the descent; other maps and lists are
        // searched further, and plain values yield an empty list, which passes.
        if (node.Value is MessageMap map && map.ContainsKey("en"))
            Assert.All(Enum.GetValues<Language>(), language => Assert.True(node.AsLocalText().Has(language), node.Text("en")));
        else
            Assert.All(node.Value is MessageMap ? node.Entries : node.Value is List<object?> ? node.Items : [], AssertTranslated);
    }

    /// <summary>
    /// A refused amount comes back as an ordinary reply other than "ok", hence Call and not
    /// Refused.
    /// </summary>
    private string Take(int gold) => _ann.Call(Collect, new() { ["num"] = gold }).AsText();
}
