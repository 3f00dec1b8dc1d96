/*
 * Opens the card screen from the first of seven icons and walks through its comments, story,
 * finding sheet, figure and pages. The cards and three comments are made ready before the first
 * click, the comments straight on the server. The steps share one open screen, and some begin by
 * closing a sheet that an earlier step opened.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The screen that tells all about a card, paged through one of each people and kind.</summary>
public sealed class CardInfoPage : CardPage
{
    private static readonly string[] Comments = ["Long live the Queen!", "Keep a healer behind her.", "<b>Tags</b> stay plain"];

    protected override void Build()
    {
        LogIn();
        var cards = Load(107, 206, 309, 407, 510, 607, 8000103);
        var server = DemoPlayer.Server;
        foreach (var (i, comment) in Comments.Index())
            server.Run(() => server.Get<CardCommentModule>().Write($"visitor{i}", 107, comment));
        var icons = cards.ConvertAll(card => Icon("", card));
        // The screen gets the same list as the icons. Load sorts by id, so index 0 is card 107,
        // the one with the comments.
        CardsInfoDataManager.GetInstance().SetCardsData(cards);

        Step("click a card", () => Open(icons[0].SceneObject));
        Step("write a comment", () =>
        {
            Pilot.Click("Say");
            Pilot.Type("Worth every coin");
            Pilot.Click("Send");
            Pilot.Wait(4);
        });
        Step("read the story", () =>
        {
            Pilot.Click("Say");
            Pilot.Click("Story");
        });
        Step("ask where to find it", () =>
        {
            Pilot.Click("StorySheet/Sheet/Close");
            Pilot.Click("Find");
        });
        Step("turn the figure", () =>
        {
            Pilot.Click("FindSheet/Sheet/Close");
            Pilot.Drag(new Vector2(980, 620), new Vector2(780, 620));
        });
        // One page for each of the six cards after 107, so the names have to keep to the ascending
        // ids loaded above.
        foreach (string kind in new[] { "a beast", "a structure", "a flyer", "a spell", "a giant", "a foil" })
            Step("page on to " + kind, PageOn);
        Step("choose its second skill", () => Pilot.Click(new Vector2(1410, 128)));
        Step("go back", () => Pilot.Click("Back"));
    }

    private void Open(SceneObject icon)
    {
        Pilot.Click(icon);
        Pilot.WaitFor("SkillItem");
        Pilot.Wait(1);
    }

    private void PageOn()
    {
        Pilot.Click("Next");
        Pilot.Wait(1.5);
    }
}
