/*
 * Builds a page with two drop-down lists, a carousel, a wheel of icons and a token with its slot,
 * then lets the pilot work them. Build fills the controls first, and its steps keep hold of the
 * lists and the carousel. The steps lean on their order: a row can be chosen because the step
 * before clicked the list open.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Drop-down lists, the carousel, the half wheel, and a thing to drag into a slot.</summary>
public sealed class SelectorsPage : GalleryPage
{
    private static readonly string[] Icons = ["swords", "crown", "map", "chest", "book", "flag", "horn", "star", "tower", "gem"];

    private SceneObject _page = null!;

    protected override void Build()
    {
        OpenGame();
        _page = Show("Gallery/Lists/Selectors");
        var (title, locked) = (FillList("Title", rows: 12), FillList("Locked", rows: 3));
        // Only the second list refuses clicks; the tip is the text to give for the refusal.
        locked.SetCanClick(false);
        locked.SetCantClickTip("This is another player's choice.");
        var carousel = FillCarousel();
        // The wheel deals in plain objects: MakeSpoke turns an icon name into a spoke, and the
        // last callback casts a spoke back to destroy it.
        _page.GetInChildren<CircleRollCtrl>()!.Init(Icons, MakeSpoke, spoke => ((SceneObject)spoke!).Destroy());
        ZrDragCtrl.Init(_page.Child("Token")!, ZrDragDirection.AllDirection, flag: 0);
        ZrDropCtrl.Init(_page.Child("Slot")!, flag: 0);
        // Dropped on a slot, the token glides to the slot's position; without one it glides to its
        // own, and so stays where it was let go.
        ZrDragCtrl.OnDroped += (token, slot) => token.Transform.TweenPosition((slot ?? token).Transform.Position, 0.15f);

        Step("open a list", () => Pilot.Click(title.DropDownBtn.SceneObject));
        Step("choose a row", () => Pilot.Click(title.itemContainer.Children[3].SceneObject));
        Step("try the locked list", () =>
        {
            Pilot.Click(locked.DropDownBtn.SceneObject);
            Pilot.Wait(0.6);
            Pilot.Click(locked.itemContainer.Children[0].SceneObject);
        });
        Step("close it, turn wheel and carousel, fill the slot", () =>
        {
            Pilot.Click(new Vector2(900, 540));
            Pilot.Drag(new Vector2(1600, 300), new Vector2(1600, 800));
            // The drop aims 40 units off the slot in both directions, so that the glide into place
            // can be seen.
            Pilot.Drag(Pilot.Reach("Token"), Pilot.Reach("Slot") + new Vector2(40));
            carousel.Move(1);
        });
    }

    /// <summary>
    /// Rows are named after the sample cards 0 to rows - 1, so both lists begin with the same
    /// names.
    /// </summary>
    private DropDownListCtrl FillList(string name, int rows)
    {
        var list = _page.Child(name)!.Get<DropDownListCtrl>()!;
        list.InitDropDownList(
            [.. Enumerable.Range(0, rows).Select(row => new DropDownListItemData(SampleCard.Numbered(row).Name))], 1, null);
        return list;
    }

    private CarouselScrollView FillCarousel()
    {
        var carousel = _page.GetInChildren<CarouselScrollView>()!;
        carousel.Init();
        foreach (var (index, card) in carousel.list.Index())
            card.Get<SampleCardCtrl>()!.RefreshData(SampleCard.Numbered(index));
        return carousel;
    }

    private static SceneObject MakeSpoke(object icon)
    {
        // The spoke is made without a parent, which leaves placing it to the wheel; "crown" gives
        // the sprite BuildIn/Sprite/Icons/crown.
        var spoke = Instantiate("Gallery/Lists/Spoke", null);
        spoke.Child("Icon")!.Get<Image>()!.Sprite = Assets.Load<Sprite>($"BuildIn/Sprite/Icons/{icon}");
        return spoke;
    }
}
