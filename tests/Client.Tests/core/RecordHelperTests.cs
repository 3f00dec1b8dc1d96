/*
 * Covers the ways records are turned into text or copied: JSON models and wrappers, the
 * reflection-based text form, numbered extra parameters, cloning and typed slots. Plain, Link and
 * Card are sample records whose declared fields decide the expected texts and copies. The
 * reflection form reports bad input through the log and a plain result, so those tests pair each
 * result with AssertLogged.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class RecordHelperTests : WorldTest
{
    [Fact]
    public void A_data_record_writes_its_fields_as_json() => Assert.Equal(
        """{"count":1,"ret":true,"data":["a"]}""", new DataResource.ResultModel(true, ["a"], 1).ToStr());

    [Fact]
    public void The_reflection_form_separates_own_fields_then_inherited_ones()
    {
        Assert.Equal("5^x^1^@1^", ZrReflectionSerialize.Serialize(new Plain { Number = 5, Text = "x", Flag = true }));
        Assert.Equivalent(new Plain { Number = 5, Text = "x", Flag = true },
            ZrReflectionSerialize.Deserialize<Plain>("5^x^1^@1^"));
        Assert.Null(ZrReflectionSerialize.Deserialize<Plain>("@2"));
    }

    [Fact]
    public void Records_nest_to_any_depth()
    {
        const string Text = "@3@3@3@2@4^3^@4^2^@4^1^";
        var chain = new Link { Number = 1, Next = new Link { Number = 2, Next = new Link { Number = 3 } } };
        Assert.Equal(Text, chain.Serialize());
        Assert.Equal(3, ZrReflectionSerialize.Deserialize<Link>(Text)!.Next!.Next!.Number);
        Assert.NotSame(chain.Next.Next, chain.Copy<Link>().Next!.Next);
    }

    [Fact]
    public void Reflection_failures_are_logged_and_not_thrown()
    {
        // This form has no length prefixes, so a value containing one of its marks could not be
        // split again and is refused.
        Assert.Equal("", new Plain { Text = "a^b" }.Serialize());
        AssertLogged("属性值:a^b，不能包含保留字符:@1，@2，^，@3，@4");
        Assert.Null(ZrReflectionSerialize.Deserialize<Plain>("5^x"));
        AssertLogged("ERROR Deserialize: 5^x，错误信息：");
    }

    [Fact]
    public void Extra_parameters_keep_their_places()
    {
        var record = new Plain();
        record.SetExtParam(3, "abc");
        record.SetExtParam(7, "x");
        record.SetExtParam(3, "d");
        // The equals sign separates number and value in extParams, so this value is refused and
        // parameter 7 keeps x. The earlier second write to 3 replaced the value in place, ahead of
        // 7.
        record.SetExtParam(7, "a=b");
        AssertLogged("参数中不能包含保留字符");
        Assert.Equal(("3=d|7=x", "x", ""), (record.extParams, record.GetExtParam(7), record.GetExtParam(5)));
    }

    [Fact]
    public void A_clone_has_its_own_arrays_and_records_but_shares_lists()
    {
        var card = new Card { Count = 2, Costs = [1], Tags = ["a"], Back = new Card { Count = 9 } };
        var clone = (Card)card.Clone();
        // Sets the array item, the inner record's count and the clone's own count to 5 in one
        // chain; the original must still show 2, 1 and 9.
        clone.Costs![0] = clone.Back!.Count = clone.Count = 5;
        Assert.Equal((2, 1, 9), (card.Count, card.Costs[0], card.Back.Count));
        Assert.Same(card.Tags, clone.Tags);
    }

    [Fact]
    public void Wrappers_carry_containers_through_json()
    {
        Assert.Equal("""{"target":[1,2]}""", RecordJson.Write(new ListSerialization<int>([1, 2])));
        Assert.Equal("""{"keys":["a"],"values":[1]}""",
            RecordJson.Write(new DictionarySerialization<string, int>(new() { ["a"] = 1 })));
        // The third key has no value and is dropped, so the shorter list sets the size.
        var read = RecordJson.Read<DictionarySerialization<string, int>>("""{"keys":["a","b","c"],"values":[1,2]}""");
        Assert.Equal(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, read!.ToDictionary());
    }

    [Fact]
    public void A_slot_remembers_its_origin()
    {
        var slots = new ZrArrayDatabase();
        slots.Initialize(2);
        slots.InitInt(0, 2);
        slots.SetNumber(0, -1.7f);
        // Reading -1.7 as an integer cuts towards zero and gives -1, not -2. The write leaves the
        // origin at 2, and that integer origin does not read as true.
        Assert.Equal((-1, 2, false), (slots.GetInt(0), slots.GetOriginInt(0), slots.GetOriginBool(0)));
        Assert.Null(slots.GetObject<string>(1));
        // Slot 1 exists but was never given a value: reading a number gives 0 and a log entry, not
        // an exception.
        Assert.Equal(0, slots.GetNumber(1));
        AssertLogged("Convert data failed, index:1 target type:float");
    }

    public sealed class Plain : ZrReflectionSerialize.BaseSerialzableClass
    {
        public int Number;
        public string? Text;
        public bool Flag;
        /// <summary>
        /// Left unset by the tests to show how a null text is written.
        /// </summary>
        public string? Absent;
    }

    public sealed class Link : ZrReflectionSerialize.BaseSerialzableClass
    {
        public Link? Next;
        public int Number;
    }

    private sealed class Card : BaseCloneableObj
    {
        public int Count;
        public int[]? Costs;
        public List<string>? Tags;
        public Card? Back;
    }
}
