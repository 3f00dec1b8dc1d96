namespace Arvenhold.Game.Gallery;

/// <summary>Puts the logged-in player of a gallery page or a test inside a location of the story.</summary>
public static class StoryVisit
{
    /// <summary>Returns when its people are there, and whatever opens by itself has opened.</summary>
    public static void Enter(Pilot pilot, string locationId)
    {
        Cookie.SetPrivate(MainSceneBasePage.LastPageKey, ValueText.Of((int)MainScenePage.PVE));
        Cookie.SetPrivate(PVEMap.LastStageKey, locationId);
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        pilot.WaitFor("StageUI/People");
        pilot.Wait(1);

        // Above the first levels the lobby greets its player with news and offers.
        pilot.Until("the lobby's pop-ups to go", () =>
        {
            if (ZrBaseDialog.Topmost() is not ({ } popUp and not (PVEStoryCtrl or GuideDialogCtrl)))
                return true;
            popUp.GoBack();
            pilot.Wait(1);
            return false;
        });
    }
}
