/*
 * Checks that RecordReader reports a bad field with its full path, and that null gives way to a
 * default only after WithoutNulls.
 */
namespace Arvenhold.Client.Tests;

public sealed class RecordReaderTests
{
    [Theory]
    [InlineData("{}", "is missing.")]
    [InlineData("{\"id\":null}", "is null.")]
    [InlineData("{\"id\":\"x\"}", "must be a whole number, not \"x\".")]
    [InlineData("{\"id\":3000000000}", "must be a whole number, not \"3000000000\".")]
    public void An_error_names_the_place(string card, string problem)
    {
        // The faulty card is the second of the list and indexes start at zero, hence
        // "deck/cards/1/id". The value 3000000000 is refused because it exceeds the largest int,
        // 2147483647.
        var reply = new RecordReader(MessageJson.Read($$$"""{"deck":{"cards":[{"id":1},{{{card}}}]}}"""));
        var cards = reply.Record("deck").Records("cards");

        Assert.Equal(1, cards[0].Int("id"));
        var error = Assert.Throws<FormatException>(() => cards[1].Int("id"));
        Assert.Equal("\"deck/cards/1/id\" " + problem, error.Message);
    }

    [Fact]
    public void A_null_counts_as_missing_only_in_a_record_without_nulls()
    {
        var card = new RecordReader(MessageJson.Read("""{"name":null,"count":null,"time":null,"cost":null,"isNew":null}"""));
        // The default "none" does not help here, since the key is present and its null is an error
        // of its own.
        Assert.Throws<FormatException>(() => card.Text("name", "none"));
        card = card.WithoutNulls();

        Assert.Equal(("none", 1, 2L, 0.5f), (card.Text("name", "none"), card.Int("count", 1), card.Long("time", 2),
            card.Float("cost", 0.5f)));
        Assert.False(card.Bool("isNew"));
    }
}
