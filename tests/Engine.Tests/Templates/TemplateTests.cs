/*
 * Builds scene objects from XML templates and checks what reaches the components, using Holder,
 * Row and Sender as probes. Holder writes what happens to it into Calls, so a test can read both
 * the order of events and the values present at that time. The tests cover links, nested records
 * and signal handlers, then copies, styles and included templates, and last the errors a faulty
 * template logs. Templates are given inline or written with WriteAsset, which has to come before
 * the Instantiate or Load that reads them.
 */
namespace Arvenhold.Engine.Tests;

public class TemplateTests : WorldTest
{
    private const string Full = """
        <object name="Root">
          <Holder _secret="7" Day="friday" Tint="#FF000080" Other="@Panel/Inner" Places="@Panel; @." Numbers="1;2">
            <Rows>
              <Row Label="first" Target="@Panel" />
            </Rows>
          </Holder>
          <object name="Panel">
            <object name="Inner"><Sender plain="OnPlain; OnFixed(2)" valued="OnValue" /></object>
          </object>
        </object>
        """;

    [Fact]
    public void Fields_links_and_records_are_set_before_the_component_wakes()
    {
        var root = Instantiate(Full);
        var holder = root.Get<Holder>()!;

        Assert.EndsWith("(Clone)", root.Name);
        // OnAwake formats _secret and Other at the moment it runs, so "7 Inner" shows that both
        // were set before it. A later assignment would give "awake 0 ".
        Assert.Equal(["awake 7 Inner"], holder.Calls);
        // The last byte of #FF000080 is alpha: hexadecimal 80 is 128.
        Assert.Equal((DayOfWeek.Friday, Color.FromBytes(255, 0, 0, 128)), (holder.Day, holder.Tint));
        Assert.Equal([root.Transform.Find("Panel"), root.Transform], holder.Places);
        Assert.Equal([1, 2], holder.Numbers);
        Assert.Same(root.Child("Panel"), Assert.Single(holder.Rows).Target);
    }

    [Fact]
    public void Handlers_of_the_template_run_first_and_outlast_remove_all()
    {
        var holder = Instantiate(Full).Get<Holder>()!;
        // Drops the "awake" entry, so that only handler calls are compared below.
        holder.Calls.Clear();
        holder.Other.Plain.AddListener(() => holder.Calls.Add("code"));

        holder.Other.Plain.Raise();
        // Removal comes before the raise, yet "value hello" is still expected: it takes away
        // listeners added by code, not handlers from the template.
        holder.Other.Valued.RemoveAllListeners();
        holder.Other.Valued.Raise("hello");

        Assert.Equal(["plain", "fixed 2", "code", "value hello"], holder.Calls);
    }

    [Fact]
    public void A_copy_has_links_and_handlers_of_its_own_and_none_of_the_listeners_that_code_added()
    {
        var original = Instantiate(Full).Get<Holder>()!;
        original.Day = DayOfWeek.Monday;
        original.Other.Plain.AddListener(() => Assert.Fail("The copy called the original's listener."));

        // The copy becomes a child of its original, so a link that was looked up too far up the
        // tree would find the wrong Panel.
        var copy = original.SceneObject.Copy(original.Transform).Get<Holder>()!;
        copy.Other.Plain.Raise();

        Assert.Equal(DayOfWeek.Monday, copy.Day);
        Assert.Equal(["awake 7 Inner", "plain", "fixed 2"], copy.Calls);
        // The original holds just its own awake entry, so raising the copy's signal did not reach
        // the original's handlers.
        Assert.Single(original.Calls);
        Assert.Same(copy.SceneObject.Child("Panel"), copy.Rows[0].Target);
        Assert.Same(original.SceneObject.Child("Panel"), original.Rows[0].Target);
    }

    [Fact]
    public void Styles_and_included_templates_lie_under_what_the_object_says_itself()
    {
        // The style belongs to the Holder element but also sets the size of the object around it
        // and adds a child named Label. "test-red/0.5" is a theme colour followed by its alpha.
        WriteAsset("Theme/test.xml", """
            <theme>
              <color name="test-red" value="#FF0000" />
              <style name="test-box" size="30,40">
                <Holder Day="monday" Tint="test-red/0.5" /><object name="Label" tag="a" />
              </style>
            </theme>
            """);
        WriteAsset("Box.xml", """<object><Holder style="test-box" Day="sunday" /></object>""");

        // Label here and Label in the style merge by name into one child, which keeps tag "a" from
        // the style and takes active="false" from this text. Likewise Day is Sunday from Box.xml,
        // over the style's Monday, while Tint comes through from the style.
        var box = Instantiate("""<object template="Box.prefab" at="5,6"><object name="Label" active="false" /></object>""");

        Assert.Equal((DayOfWeek.Sunday, new Color(1, 0, 0, 0.5f)), (box.Get<Holder>()!.Day, box.Get<Holder>()!.Tint));
        Assert.Equal((new Vector2(30, 40), new Vector2(5, 6)), (box.Rect!.Size, box.Rect.AnchoredPosition));
        Assert.True(Assert.Single(box.Transform.Children).SceneObject is { Tag: "a", Active: false });
    }

    [Fact]
    public void Bare_objects_above_an_interface_element_fill_the_screen_but_those_above_a_canvas_stay_in_space()
    {
        var screen = Instantiate("""
            <object><object name="Group"><object name="Corner" anchor="top-right" size="10" /></object></object>
            """, Instantiate("<object><Canvas /></object>").Transform);
        var unit = Instantiate("""<object><object name="Head"><object><Canvas /></object></object></object>""");
        World.RunFrames();

        // Corner touches the screen's top right only if both bare objects above it, which state no
        // size, span the whole canvas.
        Assert.Equal(Screen.Size, screen.Child("Group/Corner")!.Rect!.ScreenBounds().Max);
        Assert.Equal((null, null), (unit.Rect, unit.Child("Head")!.Rect));
    }

    [Fact]
    public void A_value_that_a_property_refuses_is_reported_and_the_instance_is_made_all_the_same()
    {
        var holder = Instantiate("<object>\n<Holder Even='3' Day='friday' /></object>").Get<Holder>()!;

        Assert.Equal((DayOfWeek.Friday, true), (holder.Day, holder.IsActiveAndEnabled));
        AssertLogged(".xml:2: System.ArgumentException");
    }

    [Fact]
    public void A_copy_shares_no_list_or_map_with_its_original()
    {
        var original = Instantiate("""<object><Holder Numbers="1;2" /></object>""").Get<Holder>()!;
        original.Named["me"] = original.Transform;

        var copy = original.SceneObject.Copy().Get<Holder>()!;
        // Cleared after the copy was made: a shared list or map would now be empty in the copy
        // too.
        original.Numbers.Clear();
        original.Named.Clear();

        Assert.Equal([1, 2], copy.Numbers);
        // The entry pointed to the original's own Transform, and in the copy it points to the
        // copy's. Links inside a map are redirected like those in fields.
        Assert.Same(copy.Transform, copy.Named["me"]);
    }

    [Theory]
    [InlineData("<Holder><Other /></Holder>", "is no record")]
    [InlineData("<object layer='32' />", "0 to 31")]
    [InlineData("<Nothing />", "no component class Nothing")]
    [InlineData("<Holder Colour='1' />", "no field Colour")]
    [InlineData("<Holder Day='someday' />", "is no DayOfWeek")]
    [InlineData("<Holder Other='@Nowhere' />", "no object \"Nowhere\"")]
    [InlineData("<Holder Other='@.' />", "has no Sender")]
    [InlineData("<Sender plain='OnMissing' />", "\"OnMissing\"")]
    [InlineData("<object style='unheard-of' />", "no style")]
    [InlineData("<object width='3' />", "no width")]
    [InlineData("<object template='Broken' />", "missing or broken")]
    public void A_fault_is_reported_with_file_and_line(string line, string problem)
    {
        WriteAsset("Broken.xml", $"<object>\n{line}\n</object>");
        AllowError("Broken.xml");

        Assert.Null(Assets.Load<Template>("Broken"));
        Assert.Contains(LogLines, logged => logged.Contains("Broken.xml:2: ") && logged.Contains(problem));
    }

    /// <summary>
    /// Not a Component, so a template can fill it only as a nested record, as in Rows.
    /// </summary>
    public sealed class Row
    {
        public string Label = "";
        public SceneObject? Target;
    }

    public sealed class Sender : Component
    {
        public Signal Plain { get; } = new();
        public Signal<string> Valued { get; } = new();
    }

    public sealed class Holder : Component
    {
        public DayOfWeek Day;
        public Color Tint;
        public Sender Other = null!;
        public Transform?[] Places = [];
        public List<int> Numbers = [];
        public Row[] Rows = [];
        public Dictionary<string, Transform> Named = [];
        /// <summary>
        /// Private and never assigned in code, so a 7 can come only from a template or from a copy
        /// of such an instance.
        /// </summary>
        private int _secret = 0;

        /// <summary>
        /// Throws before the backing field is assigned, so a refused odd value leaves the former
        /// one in place.
        /// </summary>
        public int Even { get; set => field = value % 2 == 0 ? value : throw new ArgumentException("odd"); }

        public List<string> Calls { get; } = [];

        /// <summary>
        /// Other is null wherever a template sets no link, hence the null-conditional access.
        /// </summary>
        protected override void OnAwake() => Calls.Add($"awake {_secret} {Other?.SceneObject.Name}");

        private void OnPlain() => Calls.Add("plain");

        private void OnFixed(int number) => Calls.Add($"fixed {number}");

        private void OnValue(string text) => Calls.Add($"value {text}");
    }
}
