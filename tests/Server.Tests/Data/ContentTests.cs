using System.Text;

namespace Arvenhold.Server.Tests;

public sealed class ContentTests
{
    private static readonly Node Cards = Parse("""
        [ // A comment
          { "id": 1, "name": { "en": "Archer", "cn": "弓手" }, },
          {
            "id": 2,
            "cost": "much",
            "name": { "en": "Pike", "de": "Pike" }
          }
        ]
        """);

    [Fact]
    public void Mistakes_name_their_file_and_line()
    {
        Assert.Equal("cards.json:5: 1/cost must be a whole number", ErrorOf(() => Cards.Items[1].Int("cost")));
        Assert.Equal("cards.json:3: 1/art/face is missing", ErrorOf(() => Cards.Items[1]["art"].Text("face")));
        Assert.StartsWith("cards.json:6: 1/name/de is none of the languages", ErrorOf(() => Cards.Items[1].LocalText("name")));
        Assert.Equal("cards.json:3: a is given twice", ErrorOf(() => Parse("{\n\"a\": 1,\n\"a\": 2}")));
        Assert.StartsWith("cards.json:3: ", ErrorOf(() => Parse("{\n\"a\": 1\n\"b\": 2}")));
    }

    [Theory]
    [InlineData(Language.cn, "弓手")]
    [InlineData(Language.tw, "弓手")]
    [InlineData(Language.fa, "Archer")]
    public void A_copy_for_a_reply_has_its_texts_in_the_nearest_language(Language language, string name) =>
        Assert.Equal($$"""{"id":1,"name":"{{name}}"}""", MessageJson.Write(Cards.Items[0].ToMessage(language)));

    private static Node Parse(string json) => Content.Parse("cards.json", Encoding.UTF8.GetBytes(json));

    private static string ErrorOf(Func<object> read) => Assert.Throws<ContentException>(read).Message;
}
