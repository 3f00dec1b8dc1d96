/*
 * Opens the settings box for a logged-in demo player and visits its size list, the news and the
 * gift code box. Each later step first closes what the one before it opened.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The settings and the boxes that they lead to, against a real server.</summary>
public sealed class SettingsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        DialogManager.ShowSettingBox();

        Step("sizes", () => Pilot.Click("Resolution/Sizes"));
        Step("news", () =>
        {
            // A second click on the sizes folds the list up again before the news button is
            // pressed.
            Pilot.Click("Resolution/Sizes");
            Pilot.Click("Btns/Notice");
        });
        Step("gift code", () =>
        {
            Pilot.Click("Box/Close");
            Pilot.Click("Btns/Code");
        });
        Step("back", () =>
        {
            // The settings are shown anew after the code box is cancelled.
            Pilot.Click("Box/Cancel");
            DialogManager.ShowSettingBox();
        });
    }
}
