/*
 * Posts four letters from templates, two with a text to fill in, and then opens the mail box on
 * them. The first letter's gifts are claimed and their dialogs cleared before it is closed. The
 * last step turns to another tab for the letter with a link.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The mail box with a letter in every state, and two letters opened.</summary>
public sealed class MailPage : LobbyFeaturePage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var company = new DemoCompany(DemoPlayer.Server, Pilot);
        company.Mail("company");
        company.Mail("season", "Bronze League");
        company.Mail("welcome");
        company.Mail("answered", "Our rules are at <urlStart>https://example.org/rules<urlEnd>");
        company.OpenLobby();
        company.Open(Scenes.MailBoxScene);

        Step("a letter with gifts", () => Click("MailItem"));
        Step("its gifts are claimed", () =>
        {
            Click("Box/Claim");
            TakeRewards();
            Click("MailContentPanel/Box/Close");
        });
        Step("a letter with a link", () =>
        {
            // ^1 picks the last tab, however many there are. The pause lets its list appear before
            // the click on MailItem.
            Pilot.Click(Pilot.WaitFor("MailBoxScene/Tabs").Transform.Children[^1].SceneObject);
            Pilot.Wait(1);
            Click("MailItem");
        });
    }
}
