namespace Arvenhold.Server.Tests;

public class CardCommentTests : ServerTest
{
    private const string Get = "main.logic_comment.on_getCardComments", Set = "main.logic_comment.on_setCardComment";

    [Fact]
    public void A_player_gets_his_own_comment_back_and_the_newest_twenty_of_the_others()
    {
        var ann = Join("ann");
        ann.Call(Set, Comment(107, "first thought"));
        ann.Call(Set, Comment(8000107, "'); second thought"));
        for (int i = 1; i <= 22; i++)
            Join($"p{i}").Call(Set, Comment(i == 22 ? 101 : 107, $"{i}"));

        Assert.Equal("'); second thought", ann.Call(Get, new() { ["cardId"] = "107" }).AsText());
        Assert.Equal(Enumerable.Range(2, 20).Reverse(), ann.Pushes.Single().Data.Items.Select(comment => comment.AsInt()));
    }

    [Theory]
    [InlineData(107, "  ", CardCommentModule.BadComment)]
    [InlineData(107, "1234567890123456789012345678901", CardCommentModule.BadComment)]
    [InlineData(107, "two\nlines", CardCommentModule.BadComment)]
    [InlineData(7, "fine", CardCatalogue.NoSuchCard)]
    public void Only_one_short_line_on_a_real_card_is_taken(int card, string text, string error) =>
        Assert.Equal(error, Join("ann").Refused(Set, Comment(card, text)));

    private static MessageMap Comment(int card, string text) => new() { ["cardId"] = $"{card}", ["content"] = text };

    private TestClient Join(string uid)
    {
        Server.Run(() => Server.Get<Players>().Create(uid, uid, uid, faceId: 1));
        return LogIn(uid);
    }
}
