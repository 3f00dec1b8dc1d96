namespace Arvenhold.Client.Corps;

/// <summary>The base of the tall plaques that sum a deck up: name, stars, cards by type, cost curve and count.</summary>
public abstract class DeckSummaryView : Component
{
    private static readonly CardType[] Types = [CardType.Hero, CardType.Pawn, CardType.Prop, CardType.Skill];

    public Text Name = null!, RaceName = null!, AVG = null!, NeedCount = null!, HadCount = null!;
    public RawImage RaceBg = null!;

    /// <summary>Heroes, troops, structures and spells.</summary>
    public Text[] TypeCount = [];

    /// <summary>The first star, which is copied for the others.</summary>
    public SceneObject Star = null!;

    public Transform StarParent = null!;
    public CostCurve CostInfoBarContainer = null!;

    private DeckSummary? _itemData;
    private ZrCallBackobject? _clickCallBack;

    /// <param name="clickCallBack">Gets a map of "itemData", the deck, and "pos".</param>
    public void SetCallBackMethod(ZrCallBackobject? clickCallBack)
    {
        _clickCallBack = clickCallBack;
        SceneObject.Get<Button>()?.Enabled = clickCallBack != null;
    }

    public void ClickItem() =>
        _clickCallBack?.Invoke(new MessageMap { ["itemData"] = _itemData, ["pos"] = Transform.LocalPosition });

    protected void Show(DeckSummary deck, CardRace race, int stars, int had, int needed)
    {
        _itemData = deck;
        Name.SetText(deck.Name);
        RaceName.SetText(deck.RaceName);
        RaceBg.Load(DeckPictures.Plate(race, isSelected: true));
        AVG.SetText(CorpsModel.CostText(deck.AVGCost));
        HadCount.SetText(ValueText.Of(had));
        HadCount.Color = Theme.Color(had < needed ? "warning" : "good");
        NeedCount.SetText($"/{needed}");
        foreach (var (label, type) in TypeCount.Zip(Types))
            label.SetText(ValueText.Of(deck.TypeCount(type)));
        CostInfoBarContainer.Show(deck.CostCount);

        while (StarParent.Children.Count < stars)
            Star.Copy(StarParent);
        for (int i = 0; i < StarParent.Children.Count; i++)
            StarParent.Children[i].SceneObject.Active = i < stars;
    }
}
