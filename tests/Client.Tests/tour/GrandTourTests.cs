namespace Arvenhold.Client.Tests;

public sealed class GrandTourTests : GameTest
{
    /// <summary>So the monkey and the bad replies, which start from its stops, miss no screen either.</summary>
    [Fact]
    public void The_tour_comes_by_every_screen()
    {
        HashSet<string?> seen = [];
        ZrSceneManager.onEventSceneCreated += (_, _) => seen.Add(ZrSceneManager.inst.CurSceneData?.cmd);
        var tour = new GrandTour(Pilot);
        StartGame();
        tour.Begin();

        foreach (string stop in GrandTour.Stops)
        {
            tour.GoTo(stop);
            if (CardsInfoScene.instance != null)
                seen.Add(Scenes.CardsInfoScene);
            tour.GoHome(after: stop);
        }

        Assert.Empty(GrandTour.Screens.Except(seen));
    }
}
