/*
 * Works the dialogs that ask for text as a player would, with clicks on captions, typing and
 * Return, and collects in _answers what their callbacks receive. The constructor opens the game
 * scene first, since the boxes appear within it. Two further tests build a box or a field straight
 * from markup, to check the layout against numbers and the cutting of text that is too long.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public class InputBoxTests : WorldTest
{
    private readonly Pilot _pilot = new();
    private readonly List<string> _answers = [];

    public InputBoxTests() => GameScene.Open();

    [Fact]
    public void An_empty_answer_is_refused_with_a_tip_and_a_typed_one_closes_the_box()
    {
        DialogManager.ShowInputBox("Name", "Who are you?", _answers.Add);
        _pilot.Click("\"OK\"");
        _pilot.Expect($"\"{LangDicCommon.nullContentTip.value}\"");

        _pilot.Click("InputBox/Box/Input");
        _pilot.Type("a");
        // Return is pressed twice, yet the answer may arrive only once. The refused empty one must
        // not be in the list either.
        _pilot.Press(KeyCode.Return);
        _pilot.Press(KeyCode.Return);
        _pilot.WaitUntilGone("InputBox");
        Assert.Equal(["a"], _answers);
    }

    [Fact]
    public void A_question_asked_by_the_answer_to_the_one_before_gets_a_box_of_its_own()
    {
        DialogManager.ShowInputBox("", "first",
            _ => DialogManager.ShowInputBox("", "second", _answers.Add, () => _answers.Add("no")));
        // The half second lets the box open. Nothing clicks its field before the typing, so it has
        // to take the focus by itself: an empty answer would be refused and the second question
        // would never come.
        World.RunSeconds(0.5);
        _pilot.Type("a");
        _pilot.Click("\"OK\"");
        World.RunSeconds(0.5);

        _pilot.Expect("\"second\"");
        _pilot.Click("\"Cancel\"");
        Assert.Equal(["no"], _answers);
    }

    [Fact]
    public void The_callback_of_several_inputs_gets_them_in_order_and_decides_on_closing()
    {
        var box = MultiInputBoxCtrl.GetMultiInputBox();
        // The result of the callback decides: false keeps the box open, true closes it. The first
        // OK delivers "ada|", which has an empty part, and the second "ada|a@b".
        box.Init(["Name", "Mail"], texts =>
        {
            _answers.Add(string.Join('|', texts));
            return !texts.Contains("");
        }, null);

        foreach (var (field, text) in box.SceneObject.GetAllInChildren<InputField>().Zip(["ada", "a@b"]))
        {
            _pilot.Click(field.SceneObject);
            _pilot.Type(text);
            _pilot.Click("\"OK\"");
        }

        _pilot.WaitUntilGone("MultiInputBox");
        Assert.Equal(["ada|", "ada|a@b"], _answers);
    }

    /// <summary>
    /// Rows are 60 high and 70 apart, the buttons 80 high. Five rows and the buttons take 5 * 70 +
    /// 80 = 430, from 215 down to -215, and 60 of margin make 490. Four would need only 420, so the
    /// panel keeps its least height of 476.
    /// </summary>
    [Theory]
    [InlineData(1, 476, 45, -35)]
    [InlineData(4, 476, 150, -140)]
    [InlineData(5, 490, 185, -175)]
    public void Rows_and_buttons_are_centred_in_a_panel_that_grows(int rows, float height, float firstRow, float buttons)
    {
        var box = Instantiate("""
            <object name="Box">
              <MultiInputBoxCtrl ClickBG="@BG" BG="@Panel" InputParent="@Panel" BtnParent="@Buttons"/>
              <object name="BG"><RawImage/></object> <object name="Panel" size="600,100"/> <object name="Buttons" size="600,80"/>
            </object>
            """, App.inst.defaultPanel.Transform).Get<MultiInputBoxCtrl>()!;
        box.Init(Enumerable.Repeat("", rows), null, null);
        box.SetItemPos(60);

        Assert.Equal((height, firstRow, buttons),
            (box.BG.Height, box.InputParent.Transform.Children[0].LocalPosition.Y, box.BtnParent.Transform.LocalPosition.Y));
    }

    /// <summary>
    /// A letter counts one, a Chinese character two, and so does the question mark here: "abc?"
    /// needs 5. An emoji is kept or dropped whole, without leaving half of its surrogate pair. A
    /// limit of 0 admits nothing.
    /// </summary>
    [Theory]
    [InlineData(10, "abcdefghijk", "abcdefghij")]
    [InlineData(10, "一二三四五六", "一二三四五")]
    [InlineData(4, "abc?", "abc")]
    [InlineData(5, "abc?", "abc?")]
    [InlineData(4, "a😀😀", "a😀")]
    [InlineData(0, "a", "")]
    public void A_limited_field_keeps_the_beginning_that_fits(int limit, string typed, string kept)
    {
        var field = Instantiate($"""<object name="Field" style="input"><InputLimitCtrl LimitCharCount="{limit}"/></object>""",
            App.inst.defaultPanel.Transform).Get<InputField>()!;
        _pilot.Click(field.SceneObject);
        _pilot.Type(typed);

        Assert.Equal(kept, field.Value);
    }
}
