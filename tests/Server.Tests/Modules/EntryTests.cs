/*
 * Checks how a user gets a role, which names it may have, what entering shows of it, and when a
 * minor is next warned. Tests act through a logged-in client, and reach into the services with
 * Server.Run for state they cannot request here. Failure has two forms: Refused returns an error
 * text, while a taken name comes back as a normal reply carrying msg.
 */
namespace Arvenhold.Server.Tests;

public sealed class EntryTests : ServerTest
{
    private const string Enter = "main.logic_player.on_enter";
    private const string Create = "main.logic_player.on_create";
    private const string RandomName = "main.logic_player_information.on_randomName";

    [Fact]
    public void A_user_makes_one_role_under_a_free_name_and_enters_with_it()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        Assert.Equal("ERROR_NOT_EXISTED", ann.Refused(Enter));

        Assert.False(ann.Call(Create, Role("Aldith", face: 7)).Has("msg"));
        Assert.Equal("ERROR_PLAYER_EXISTED", ann.Refused(Create, Role("Another")));
        // Blanks at the ends and letter case do not make a name free, so " aldith " collides with
        // Aldith.
        Assert.Equal("Used", bob.Call(Create, Role(" aldith ")).Text("msg"));

        var info = ann.Call(Enter)["roleData"]["playerInfo"];
        Assert.Equal(("Aldith", 7), (info.Text("playerNickName"), info.Int("faceId")));
        Assert.Equal("ERROR_NOT_EXISTED", bob.Refused(Enter));
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void A_name_shines_as_long_as_the_pass_lasts(bool hasPass, int effect)
    {
        var ann = LogIn("ann");
        Server.Run(() =>
        {
            var players = Server.Get<Players>();
            var player = players.Create("ann", "1", "Ann", faceId: 1) with { NameEffectId = 2, TextEffectId = 2 };
            // The with expression yields a changed copy, so the two effects reach the stored
            // player only through this Save.
            players.Save(player);
            if (hasPass)
                Server.Get<Rewards>().Grant(player.Id, [new Reward(ResType.LordToken, 1)], Language.en);
        });

        var info = ann.Call(Enter)["roleData"]["playerInfo"];

        Assert.Equal((effect, effect), (info.Int("nameEffectId"), info.Int("textEffectId")));
    }

    /// <summary>
    /// The last case pairs a good name with a bad face. The seventeen ideographs weigh 34 by the
    /// measure used for proposed names below, over even the widest limit of 32.
    /// </summary>
    [Theory]
    [InlineData("   ", 1)]
    [InlineData("\u200b", 1)]
    [InlineData("two\nlines", 1)]
    [InlineData("<size=900>", 1)]
    [InlineData("two\u2028lines", 1)]
    [InlineData("two  blanks", 1)]
    [InlineData("Ald\u200cith", 1)]
    [InlineData("\u202ehtidlA", 1)]
    [InlineData("\u0410ldith", 1)]
    [InlineData("\uff21ldith", 1)]
    [InlineData("A\u0301\u0301\u0301", 1)]
    [InlineData("\u3164", 1)]
    [InlineData("...", 1)]
    [InlineData("一二三四五六七八九十一二三四五六七", 1)]
    [InlineData("Aldith", 99)]
    public void A_role_with_an_unusable_name_or_face_is_refused(string name, int face) =>
        LogIn("ann").Refused(Create, Role(name, face));

    [Theory]
    [InlineData("Aldith", "AIdith")]
    [InlineData("Odo the 1st", "0dothelst")]
    [InlineData("Émile", "émile")]
    [InlineData("\u0639\u0644\u06cc\u200c\u0631\u0636\u0627", "\u0639\u0644\u064a\u0631\u0636\u0627")]
    public void A_name_that_looks_like_a_taken_one_is_taken(string name, string lookAlike)
    {
        Assert.False(LogIn("ann").Call(Create, Role(name)).Has("msg"));

        Assert.Equal("Used", LogIn("eve").Call(Create, Role(lookAlike)).Text("msg"));
    }

    [Theory]
    [InlineData(Language.en, 14)]
    [InlineData(Language.cn, 14)]
    [InlineData(Language.tw, 14)]
    [InlineData(Language.fa, 32)]
    [InlineData(Language.ar, 32)]
    public void Proposed_names_stay_free_and_short_enough_when_the_plain_ones_run_out(Language language, int maxWeight)
    {
        // Each proposal is taken at once, so later users can only be offered what is left, and a
        // repeated name would fail the Create below.
        for (var i = 0; i < 400; i++)
        {
            var client = LogIn($"user{i}");
            client.Language = language;
            var name = client.Call(RandomName).AsText();

            // ASCII letters and digits weigh 1 and other UTF-16 units 2, so seven Chinese
            // characters fill a limit of 14.
            Assert.InRange(name.Sum(unit => char.IsAsciiLetterOrDigit(unit) ? 1 : 2), 1, maxWeight);
            Assert.False(client.Call(Create, Role(name)).Has("msg"));
        }
    }

    [Fact]
    public void A_minors_next_notice_is_due_at_the_next_full_hour_and_later_at_each_half()
    {
        var ann = LogIn("ann");
        ann.Call(Create, Role("Aldith"));
        (int Type, long SecondsLeft) Check() => ann.Call("main.logic_fatigueSys.on_checkPlayerOnlineTime") is var state
            ? (state.Int("type"), state.Long("nextTipTime") - Time.Now.ToUnixTimeSeconds())
            : default;
        Assert.Equal(2, Check().Type);

        Server.Run(() => Server.Get<PlayTimeModule>().Set($"{Server.Get<Players>().FindByUser("ann")!.Id} minor 1.25"));
        // 1.25 hours leave 45 minutes, or 2700 seconds, to hour 2. Two hours later, 3.25 leave 15
        // minutes, or 900 seconds, to 3.5.
        Assert.Equal((1, 2700), Check());
        Time.Now += TimeSpan.FromHours(2);
        Assert.Equal((1, 900), Check());
    }

    private static MessageMap Role(string name, int face = 1) =>
        new() { ["vsid"] = "1000", ["faceId"] = face, ["nickName"] = name };
}
