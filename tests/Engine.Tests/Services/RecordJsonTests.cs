/*
 * Pins down the JSON that RecordJson writes for public fields and how it reads it back. Entry
 * covers numbers, enums, nested values and a list of its own type; Lengths covers the callbacks
 * around writing and reading. Expected texts are spelt out in full, so a change of field order or
 * of a default shows up as a failure.
 */
using System.Text.Json;

namespace Arvenhold.Tests;

public class RecordJsonTests
{
    [Fact]
    public void Fields_are_written_in_order_and_read_back()
    {
        var entry = new Entry { Id = 1L << 60, Day = DayOfWeek.Friday, Place = new(0.1f, -2) };
        entry.Replies = [new() { Text = "汉\"\n" }];

        string json = RecordJson.Write(entry);

        // The reply sets nothing but Text, so it shows the defaults: a null list is written as [],
        // and the outer entry's null Text as "".
        const string reply = """{"Id":0,"Text":"汉\"\n","Day":0,"IsRead":true,"Place":{"X":0,"Y":0},"Replies":[]}""";
        Assert.Equal(
            $$"""{"Id":{{1L << 60}},"Text":"","Day":5,"IsRead":true,"Place":{"X":0.1,"Y":-2},"Replies":[{{reply}}]}""", json);
        // Entry has no equality of its own, so the round trip is compared by writing it again.
        Assert.Equal(json, RecordJson.Write(RecordJson.Read<Entry>(json)));
    }

    [Fact]
    public void Half_an_emoji_costs_nothing()
    {
        // A lone surrogate is not valid Unicode and a plain UTF-8 encoding would replace it; here
        // it must come back unchanged.
        Assert.Equal("a\ud83d", RecordJson.Read<Entry>(RecordJson.Write(new Entry { Text = "a\ud83d" }))!.Text);
        Assert.Equal("😀\ud83d", RecordJson.Read<Entry>("{\"Text\":\"😀\ud83d\"}")!.Text);
    }

    [Fact]
    public void Unknown_members_are_passed_over_and_missing_ones_keep_their_initial_value() =>
        Assert.True(RecordJson.Read<Entry>("""{"Other":[1]}""")!.IsRead);

    [Theory]
    [InlineData("{")]
    [InlineData("[1]")]
    [InlineData("""{"Id":"many"}""")]
    [InlineData("""{"Replies":3}""")]
    public void A_text_of_another_shape_is_refused(string json) =>
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<Entry>(json));

    [Fact]
    public void Callbacks_carry_a_map_that_is_left_out_itself()
    {
        // OnBeforeWrite copies the map's keys into Keys, the one field written. OnAfterRead
        // rebuilds the map from them, giving "ab" its length, 2.
        string json = RecordJson.Write(new Lengths(new() { ["ab"] = 2 }));

        Assert.Equal("""{"Keys":["ab"]}""", json);
        Assert.Equal(2, RecordJson.Read<Lengths>(json)!.Map["ab"]);
    }

    public sealed class Entry
    {
        public long Id;
        public string? Text;
        public DayOfWeek Day;
        public bool IsRead = true;
        public Vector2 Place;
        public List<Entry>? Replies;
    }

    public sealed class Lengths(Dictionary<string, int> map) : IRecordCallbacks
    {
        public Dictionary<string, int> Map = map;
        public string[] Keys = [];

        public void OnBeforeWrite() => Keys = [.. Map.Keys];

        public void OnAfterRead() => Map = Keys.ToDictionary(key => key, key => key.Length);
    }
}
