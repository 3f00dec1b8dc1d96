/*
 * Supplies the list pages with sample cards and the controls that show them. SampleCardsCtrl keeps
 * the cards and hands one to each item by index; SampleCardCtrl draws it, or shows the empty
 * place. A card with face 0 is empty, and both drawing and clicking rest on that.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A card to fill lists with, or an empty place. Lists tell rows apart by identity, so each is new.</summary>
public sealed class SampleCard(int faceId, string name, int cost)
{
    private static readonly (int Face, string Name, int Cost)[] Known =
    [
        (101, "Shieldwall Footmen", 2), (206, "Aurex, Lion of Noon", 6), (102, "Greyfeather Archers", 3),
        (204, "Sunwing Herald", 4), (107, "Queen Aldith", 7), (203, "Gilded Scarabs", 1), (104, "Kingsroad Lancers", 5),
        (205, "Oracle Ilune", 4), (106, "Odo the Stargazer", 5), (201, "Dawn Hoplites", 3), (108, "Field Catapult", 4),
        (209, "Prism Obelisk", 5), (105, "Sister Maren", 3),
    ];

    public int FaceId => faceId;
    public string Name => name;
    public int Cost => cost;
    /// <summary>
    /// The hundreds of the face, counted from 0: 107 gives 0 and 206 gives 1. An empty card gives
    /// -1, which RefreshData never gets to use.
    /// </summary>
    public int Race => faceId / 100 - 1;
    public bool IsEmpty => faceId == 0;

    public static SampleCard Empty() => new(0, "Empty", 0);

    /// <summary>
    /// Goes round the thirteen known cards, so any number from 0 up will do: 15 gives index 2, the
    /// Greyfeather Archers.
    /// </summary>
    public static SampleCard Numbered(int number)
    {
        var (face, name, cost) = Known[number % Known.Length];
        return new SampleCard(face, name, cost);
    }

    public static Texture? Picture(int faceId) => Assets.Load<Texture>($"BuildOut/Textures/CardFaces/cs{faceId}.jpg");
}

public sealed class SampleCardCtrl : ZrBaseItemCtrl
{
    public SceneObject Face = null!;
    public SceneObject Place = null!;

    public override void RefreshData(object? data)
    {
        // Kept in baseData too, where OnClick and the drag handlers look to see what lies here.
        var card = (SampleCard)(baseData = data)!;
        Face.Active = !card.IsEmpty;
        Place.Active = card.IsEmpty;
        // The face is hidden by now, so its old picture and texts can stay until a real card
        // comes.
        if (card.IsEmpty)
            return;

        Part<RawImage>("Picture").Texture = SampleCard.Picture(card.FaceId);
        Part<Text>("Name").Value = card.Name;
        Part<Text>("Cost/Value").Value = $"{card.Cost}";
        // Figures and sprites are worked out from cost and face. Aurex, 206 at cost 6, gets attack
        // 155, life 800, frame 1, rarity 3 and type 1.
        Part<Text>("Attack/Value").Value = $"{card.Cost * 24 + 11}";
        Part<Text>("Life/Value").Value = $"{card.Cost * 120 + 80}";
        Paint("Frame", $"newcardbg_{card.Race}");
        Paint("Rarity", $"card_rare_{card.Cost / 2}");
        Paint("Type", $"card_service_{card.FaceId % 5}");
    }

    private T Part<T>(string path) where T : class => Face.Child(path)!.Get<T>()!;

    private void Paint(string part, string sprite) =>
        Part<Image>(part).Sprite = ZrResourcesHelper.LoadSpriteFromContainer("CardBaseAtlas", sprite);

    private void OnClick()
    {
        // A click during a drag opens nothing, and neither does one on an empty place.
        if (!SceneObject.Get<DragMe>()!.InDrag && baseData is SampleCard { IsEmpty: false } card)
            AutoSizeTipBoxCtrl.GetAutoSizeTipBox().Show(SceneObject.Rect!, card.Name, "Drag it to swap it.", useSelectable: true);
    }
}

public sealed class SampleCardsCtrl : ZrBaseLayoutCtrl
{
    public void Show(IEnumerable<SampleCard> cards)
    {
        // Copied into a new list, so later insertions and removals leave the caller's sequence
        // alone.
        listItem = [.. cards];
        Init(listItem.Count);
    }

    public override void OnInitializeItem(SceneObject go, int dataIndex)
    {
        // Items beyond the last card are switched off rather than filled, since there is no data
        // at that index.
        go.Active = dataIndex < listItem.Count;
        if (go.Active)
            go.Get<SampleCardCtrl>()!.RefreshData(listItem[dataIndex]);
    }
}
