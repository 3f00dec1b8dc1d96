/*
 * Fills a ring with decks and then drags, adds and removes them. The page passes each deck as a
 * tuple of name and face, which SampleDeckCtrl turns into a cover and a title. Changes to the ring
 * run through Move, so that a step ends with the decks at rest.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Seven decks in a ring of five slots.</summary>
public sealed class DeckRingPage : GalleryPage
{
    private ZrGridLayoutGroup _ring = null!;

    protected override void Build()
    {
        OpenGame();
        _ring = Show("Gallery/Lists/DeckRing").GetInChildren<ZrGridLayoutGroup>()!;
        var template = Assets.Load<Template>("Gallery/Lists/Deck")!;
        (string, int)[] decks =
        [
            ("Queen's Guard", 107), ("High Noon", 206), ("Candle March", 305), ("Ember Host", 407),
            ("Paper Storm", 505), ("Siege Train", 108), ("Sun Wall", 207),
        ];
        foreach (var deck in decks)
            _ring.AddChild(template, deck);
        Move(_ring.Reposition);

        Step("drag to the left", () => Move(() => Pilot.Drag(new Vector2(1200, 540), new Vector2(800, 540))));
        Step("drag to the right", () => Move(() => Pilot.Drag(new Vector2(800, 540), new Vector2(1200, 540))));
        Step("add a deck", () =>
        {
            // The child is added first, since the move that follows brings the newest one to the
            // front.
            _ring.AddChild(template, ("New Deck", 101));
            Move(_ring.SetNewChildAsFirst);
        });
        Step("delete the chosen deck", () =>
        {
            // The index is read when the step runs, so it is the deck that the earlier drags have
            // left chosen.
            _ring.RemoveChild(_ring.SelectdIndex);
            Move(_ring.Reposition);
        });
    }

    /// <summary>
    /// Starts a movement, then waits a second for it to play out.
    /// </summary>
    private void Move(Action start)
    {
        start();
        Pilot.Wait(1);
    }
}

public sealed class SampleDeckCtrl : UIBaseItemCtrl
{
    public RawImage Cover = null!;
    public Text Name = null!;
    public SceneObject Light = null!;

    public override void InitWithData(object? data)
    {
        base.InitWithData(data);
        // The data must be exactly a tuple of string and int; null or another type throws here.
        var (name, faceId) = ((string, int))data!;
        Name.Value = name;
        Cover.Texture = SampleCard.Picture(faceId);
        // Begins unlit, whatever the template shows, until Hilighted is called.
        DeHilighted();
    }

    public override void Hilighted() => Light.Active = true;

    public override void DeHilighted() => Light.Active = false;
}
