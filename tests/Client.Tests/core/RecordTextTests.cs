/*
 * Fixes the exact text format of ZrStringBasedSerialize, its refusal of damaged input and its
 * memory use. The nested classes are sample records: each lists its fields in OnStreaming, and the
 * same method serves writing and reading. The order of those calls is therefore the order of
 * values in the texts below, and moving one breaks the expected strings. The tests need no world,
 * so the class has no base.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class RecordTextTests
{
    private enum Mood { Calm, Wild = 4 }

    [Fact]
    public void Fields_are_written_in_order_each_ended_by_a_caret()
    {
        var record = new Sample { Number = 7, Text = "a^b", Real = -1.5f, Flag = true, List = [1, 2], Map = [] };
        // In order: 7, a text of length 3, -1.5, true, no inner record, two list items and an
        // empty map. The length lets the text contain a caret. Whatever follows the last field is
        // ignored on reading.
        Assert.Equal("7^3^a^b^-1.5^1^0^2^1^2^0^", record.Serialize());

        var read = ZrStringBasedSerialize.Deserialize<Sample>("7^3^a^b^-1.5^1^0^2^1^2^0^trailing");
        Assert.Equivalent(record, read, strict: true);
    }

    [Fact]
    public void Absent_and_empty_stay_apart_and_nested_records_carry_their_length()
    {
        // -1 marks an absent text, list or map and 0 an empty one, while for a record 0 means
        // absent. The inner record is the 19 characters from 5^ to 3^, followed by a caret of its
        // own. A text of length 0 adds no caret after its length.
        const string Text = "0^-1^0^0^19^5^0^0^0^0^-1^1^0^3^^-1^-1^";
        var record = new Sample { Inner = new Sample { Number = 5, Text = "", Map = new() { [""] = 3 } } };
        Assert.Equal(Text, record.Serialize());
        Assert.Equivalent(record, ZrStringBasedSerialize.Deserialize<Sample>(Text), strict: true);
    }

    /// <summary>
    /// Halves round away from zero, so 0.0625 becomes 0.063, and a value that rounds to zero loses
    /// its minus sign.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "0.1")]
    [InlineData(0.0625f, "0.063")]
    [InlineData(-0.0625f, "-0.063")]
    [InlineData(-0.0004f, "0")]
    [InlineData(float.NaN, "NaN")]
    [InlineData(float.NegativeInfinity, "-Infinity")]
    public void Floats_keep_three_decimals(float value, string text)
    {
        Assert.Equal($"0^-1^{text}^0^0^-1^-1^", new Sample { Real = value }.Serialize());
        Assert.Equal(float.Parse(text), ZrStringBasedSerialize.Deserialize<Sample>($"0^-1^{text}^0^0^-1^-1^").Real);
    }

    [Fact]
    public void The_rarer_kinds_travel_too()
    {
        // The enumeration is written as its number, 4. Then come two rows: a list of one true
        // item, and -1 for the absent list.
        const string Text = "2E-06^-5000000000^x^4^2^1^1^-1^";
        var record = new Rare { Exact = 0.0000015, Big = -5_000_000_000, Letter = 'x', Mood = Mood.Wild, Rows = [[true], null] };
        Assert.Equal(Text, record.Serialize());
        // Compares texts and not records, because 0.0000015 has been rounded to 2E-06 and does not
        // come back unchanged.
        Assert.Equal(Text, ZrStringBasedSerialize.Deserialize<Rare>(Text).Serialize());
    }

    /// <summary>
    /// The rows in turn: the text ends before the flag, the flag is not a number, no caret follows
    /// the two characters announced, the length exceeds the text, the map repeats a key, and there
    /// is no text at all.
    /// </summary>
    [Theory]
    [InlineData("7^0^1^", "Invalid Format! string:7^0^1^")]
    [InlineData("7^0^1^True^", "Invalid Format! substring:True")]
    [InlineData("7^2^abc^", "Invalid Format! substring:ab")]
    [InlineData("7^2147483647^a^", "Invalid Format! string:")]
    [InlineData("7^0^1^1^0^0^2^0^1^0^2^", "Invalid Format! string:")]
    [InlineData(null, "Invalid Format! string:")]
    public void A_damaged_text_is_refused_and_the_record_stays_usable(string? text, string message)
    {
        var record = new Sample();
        Assert.StartsWith(message, Assert.Throws<FormatException>(() => record.Deserialize(text)).Message);
        // The same record is read again, so a failed read must leave no position or state behind.
        // The flag is given as 2 and reads as false: only 1 means true.
        record.Deserialize("9^0^1^2^0^0^0^");
        Assert.Equal((9, false), (record.Number, record.Flag));
    }

    /// <summary>
    /// The count of two billion rows has to be checked against the remaining text before the array
    /// is created. The limit of a million bytes leaves room for the exception.
    /// </summary>
    [Fact]
    public void A_count_that_the_text_cannot_hold_allocates_nothing()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<FormatException>(() => ZrStringBasedSerialize.Deserialize<Rare>("0^0^x^0^2000000000^"));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    [Fact]
    public void Only_the_outermost_record_makes_a_text()
    {
        var record = new Sample { Inner = new Sample { Inner = new Sample { Text = new string('x', 10_000) } } };
        // Warm-up runs let reusable buffers and other one-time allocations happen before the
        // measurement.
        for (int warmUp = 0; warmUp < 5; warmUp++)
            record.Serialize();

        var before = GC.GetAllocatedBytesForCurrentThread();
        var text = record.Serialize();
        // A string takes two bytes per character, so the limit allows the result and 1000 bytes
        // more. A separate string for a nested record would add about 20,000 bytes and fail.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2 * text.Length + 1000);
    }

    [Fact]
    public void A_record_inside_itself_is_refused()
    {
        var record = new Sample { Inner = new Sample() };
        record.Inner.Inner = record;
        Assert.StartsWith("Find cyclic reference to:", Assert.Throws<InvalidOperationException>(record.Serialize).Message);
        record.Inner = null;
        // Once the loop is cut the record is writable again, so the failed attempt must not leave
        // it marked as being written.
        Assert.Equal("0^-1^0^0^0^-1^-1^", record.Serialize());
    }

    /// <summary>
    /// The list is null here, so the element type has to be checked before the null case is written
    /// as -1.
    /// </summary>
    [Fact]
    public void A_list_of_enumerations_is_refused_even_when_absent() =>
        Assert.Equal("List element type:Mood not support!", Assert.Throws<NotSupportedException>(new Moods().Serialize).Message);

    private sealed class Sample : ZrStringBasedSerialize
    {
        public int Number;
        public string? Text;
        public float Real;
        public bool Flag;
        public Sample? Inner;
        public List<int>? List;
        public Dictionary<string, int>? Map;

        protected override void OnStreaming()
        {
            Stream(ref Number);
            Stream(ref Text);
            Stream(ref Real);
            Stream(ref Flag);
            Stream(ref Inner);
            Stream(ref List);
            Stream(ref Map);
        }
    }

    private sealed class Rare : ZrStringBasedSerialize
    {
        public double Exact;
        public long Big;
        public char Letter;
        public Mood Mood;
        public List<bool>?[]? Rows;

        protected override void OnStreaming()
        {
            Stream(ref Exact);
            Stream(ref Big);
            Stream(ref Letter);
            StreamEnum(ref Mood);
            Stream(ref Rows);
        }
    }

    private sealed class Moods : ZrStringBasedSerialize
    {
        private List<Mood>? _moods;

        protected override void OnStreaming() => Stream(ref _moods);
    }
}
