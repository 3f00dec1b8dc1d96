/*
 * Plays the lobby as a player would, through Pilot, after a full start of the game. One test plays
 * recorded steps and restarts to see that gold and chest were kept; the other clicks each button
 * and item in turn and demands a visible effect.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The whole game, from its start through the real login.</summary>
public sealed class EveningInTheLobbyTests : GameTest
{
    [Fact]
    public void A_new_player_looks_around_and_finds_gold_and_chest_as_left_on_the_next_start()
    {
        StartGame();
        PlaySteps("lobby");

        RestartGame();
        Pilot.WaitFor("\"560\"");
        Pilot.Click("StarBox");
        Pilot.WaitFor("\"Tomorrow\"");
    }

    [Fact]
    public void Nothing_in_the_lobby_is_a_dead_button()
    {
        StartGame();
        PlaySteps("new-player");
        Pilot.Reach("Items/1/Plate");
        ClickEach("Face", "Bar/Shop", "Bar/Messages", "MiniChatDialog", "Pass", "HeadBannerBtn2", "HeadBannerBtn4",
            "HeadBannerBtn5", "HeadBannerBtn6", "HeadBannerBtn7", "HeadBannerBtn10");
        for (int page = 0; page < 3; page++)
        {
            // The targets are all listed before the first click, since a click may leave the
            // lobby, and CurrentPage with it.
            ClickEach([.. MainScene.GetInstance()!.CurrentPage!.Items.Select(item => $"Items/{item.CurrentData.Id}/Plate")]);
            Pilot.Click("Turn/Next");
            Pilot.Wait(2);
        }
    }

    /// <summary>Each must bring up a tip, a dialog or a screen, which is then left again.</summary>
    private void ClickEach(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Wait(4);
            // The texts are counted only after the wait, so a tip that vanishes during it does not
            // blur the comparison.
            var before = Pilot.Texts;
            Pilot.Click(target);
            Pilot.Wait(0.8);
            Assert.True(Pilot.Texts.Count != before.Count || MainScene.GetInstance() == null, $"{target} does nothing.");
            // Two rounds are enough for a dialog on top of another screen: the first Escape closes
            // one, the second the other. In the plain lobby with no dialog open nothing is
            // pressed.
            for (int layer = 0; layer < 2 && (ZrBaseDialog.IsAnyOpen || MainScene.GetInstance() == null); layer++)
            {
                Pilot.Press(KeyCode.Escape);
                Pilot.Wait(1);
            }
        }
    }
}
