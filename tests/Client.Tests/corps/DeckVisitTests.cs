namespace Arvenhold.Client.Tests;

public sealed class DeckVisitTests : GameTest
{
    [Fact]
    public void A_deck_built_by_hand_is_still_there_on_the_next_start()
    {
        StartGame();
        PlaySteps("decks");
        var built = CorpsSystem.GetInstance().SelectedCorps!.Cards.ConvertAll(entry => (entry.CM.CardId, entry.Count));

        RestartGame();
        Pilot.Wait(3);
        Pilot.Press(KeyCode.G);
        Pilot.WaitFor("Cards/Content/CardIconForUI");

        Assert.Equal("Vanguard", CorpsSystem.GetInstance().SelectedCorps!.CorpsName);
        Assert.Equal(built, CorpsSystem.GetInstance().cardInCurCorps.Select(entry => (entry.CM.CardId, entry.Count)));
    }

    [Fact]
    public void The_hand_in_a_training_battle_is_of_the_deck_just_chosen()
    {
        StartGame();
        PlaySteps("new-player");
        Server.Get<LocalServer.ServerConsole>().Execute($"unlock {Player.LocalPlayer.PlayerID} Demons");
        Pilot.Press(KeyCode.F4);

        Pilot.Click("\"Wildfire\"");
        Pilot.Click("\"To Battle\"");
        Pilot.Until("the fight", () => BattleFieldController.inst is { IsFighting: true });
        Pilot.Wait(3);

        var hand = SceneObject.FindAll<CardIconBaseCtrl>().Select(icon => icon.Model?.Race).OfType<CardRace>().ToList();
        Assert.NotEmpty(hand);
        Assert.All(hand, race => Assert.True(race is CardRace.Demons or CardRace.Neutral));
    }
}
