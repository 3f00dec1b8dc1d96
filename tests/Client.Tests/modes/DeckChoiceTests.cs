/*
 * Opens the deck screen for a training battle and checks when its buttons lead on: the decks must
 * have come and one must be selected. The server's deck answer is delayed or refused per test
 * before Open is called, because the screen asks for it on opening.
 */
namespace Arvenhold.Client.Tests;

public sealed class DeckChoiceTests : BattleTest
{
    private const string Decks = "main.logic_corps.on_getInfo", Begin = "main.logic_match.on_beginMatch";

    [Fact]
    public void The_selected_deck_goes_to_battle_but_not_before_the_decks_have_come()
    {
        Me.SelectedCorpsId = new CorpsModel(((List<object?>)Ask(Decks)!)[0]).CorpsId;
        // Set only after the first deck's id has been asked for. Open waits one second, so the
        // first click falls before the list arrives.
        Delay(Decks, 3);
        Open();
        Pilot.Click("PackerScene/Battle");
        Assert.Empty(Received(Begin));

        Pilot.WaitFor("PackerScene/Shieldwall");
        Pilot.Click("PackerScene/Battle");

        Pilot.Until("the field", () => BattleFieldController.inst is { didStart: true });
        Assert.Equal(Me.SelectedCorpsId, Assert.Single(Received(Begin)).Int("corpsid"));
    }

    [Theory]
    [InlineData("Battle")]
    [InlineData("Edit")]
    public void Without_a_choice_the_buttons_ask_for_one(string button)
    {
        Open();

        Pilot.Click("PackerScene/" + button);

        Pilot.WaitFor($"\"{LangDicCorps.selectACorpToBattle.value}\"");
    }

    [Fact]
    public void Without_decks_there_is_no_battle()
    {
        Refuse(Decks, "ERROR_NO_CORPS");

        Open();

        Assert.False(SceneObject.FindFirst<PackerScene>()!.BtnMatch.Interactable);
    }

    private void Open()
    {
        ZrSceneManager.inst.Forward(Scenes.PackerScene, (int)BattleMode.Train);
        Pilot.Wait(1);
    }
}
