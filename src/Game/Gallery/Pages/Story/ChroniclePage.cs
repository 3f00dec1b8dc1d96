/*
 * Opens the story book at a set point of progress and goes down through it, from chapter to part
 * to missions and side stories, and at last into a replay. Progress is set before the scene opens.
 * Each step clicks something that the one before brought up.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The book of the story, for a player who is halfway through the third chapter.</summary>
public sealed class ChroniclePage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        // The login runs while the command's text is being put together, so the player exists when
        // the command is carried out.
        DemoPlayer.Command($"story {DemoPlayer.LogIn(Pilot).PlayerID} 10304001");
        ZrSceneManager.inst.Forward(Scenes.SageBookRecall);
        Pilot.WaitFor("FirstRows/catalogItem0");

        Step("a chapter", () => Pilot.Click("FirstRows/catalogItem0"));
        Step("its next parts", () => Pilot.Click("SageBookChapterInfoPage/Content/Next"));
        Step("a part's missions", () => Pilot.Click("Left/Part/PageChapterItem"));
        Step("its side stories", () => Pilot.Click("Lines/Side"));
        Step("relive one", () =>
        {
            // Goes back from the side stories to the main line, where the recall is started.
            Pilot.Click("Lines/Main");
            Pilot.Click("Recall");
            Pilot.Wait(2);
        });
    }
}
