/*
 * Keeps one kind of filter and one key in force, and answers through Matches whether a card passes
 * them. Load must come first: it takes the editor and builds the kinds and their buttons. A click
 * on a button or on the kind's name changes the state, then has the editor refresh its stack. A
 * switch of kind goes through loadSelectedItem, which replaces the buttons and goes back to the
 * key for all.
 */
namespace Arvenhold.Client.Corps;

public enum FilterType { Race = 1, Cost, CardType }

/// <summary>One key of the filter.</summary>
/// <param name="value">What it matches; -1 for everything.</param>
/// <param name="keyName">A key of <see cref="LangDicPick"/>, or a text to show as it is.</param>
/// <param name="IconName">A sprite of the atlas "Filter".</param>
public sealed record ValueAndKeyName(int value, string keyName, string IconName = "")
{
    /// <summary>
    /// Uses -1 because 0 is a real cost. Records compare by value, so == finds this key by its
    /// contents.
    /// </summary>
    public static readonly ValueAndKeyName All = new(-1, "ALL");

    public bool hasIcon => IconName != "";
}

public sealed record CardFilterItemData(string ItemName, FilterType FilterType, List<ValueAndKeyName> FilterKeys);

/// <summary>The bar above the editor's stack. It offers the keys of one kind at a time: costs, peoples or types.</summary>
public sealed class CardFilterCtrl : Component
{
    private const int TopCost = 7;

    public Text SelectedFiterName = null!;
    public Template GoKeyItem = null!, GoKeyItemWithIcon = null!, goKeyItemCost = null!;
    public Transform keyItemParent = null!;

    private readonly List<FilterKeyItem> _keyItems = [];
    private TeamEditCtrl? _teamEditCtrl;
    private int _curIndex;

    public List<CardFilterItemData> FilterItems { get; private set; } = [];

    public CardFilterItemData? SelectedFliterItem => FilterItems.ElementAtOrDefault(_curIndex);

    public ValueAndKeyName? SelectedKey { get; private set; }

    /// <summary>Builds the bar anew, with the same kind and its key for all. The editor is not called back.</summary>
    public void Load(TeamEditCtrl teamEditCtrl)
    {
        _teamEditCtrl = teamEditCtrl;
        LoadingFilterItems();
    }

    public void LoadingFilterItems()
    {
        FilterItems = NewDataMaker();
        loadSelectedItem();
    }

    /// <summary>
    /// The arms are tried in order, so the key for all, or none before loading, lets every card
    /// through, and the top cost is caught before the exact one. With the key 7 a card of cost 9
    /// passes; with the key 3 only cost 3 does.
    /// </summary>
    public bool Matches(CorpsCardModel entry) => (SelectedFliterItem?.FilterType, SelectedKey?.value) switch
    {
        (_, null or -1) => true,
        (FilterType.Race, var race) => (int)entry.CM.Race == race,
        (FilterType.Cost, TopCost) => entry.CM.Cost >= TopCost,
        (FilterType.Cost, var cost) => entry.CM.Cost == cost,
        (_, var type) => (int)entry.CM.Type == type,
    };

    public void OnSelectFilterKey(ValueAndKeyName filterItem)
    {
        if (SelectedFliterItem?.FilterKeys.Contains(filterItem) != true)
            return;
        Select(filterItem);
        _teamEditCtrl!.RefreshStackCards(isNewStack: false);
    }

    public void OnSelectedFilterTypeClick()
    {
        // Before Load the list of kinds can be empty, and the modulo by its count below would
        // divide by zero.
        if (_teamEditCtrl == null)
            return;
        _curIndex = (_curIndex + 1) % FilterItems.Count;
        loadSelectedItem();
        _teamEditCtrl.RefreshStackCards(isNewStack: false);
    }

    public static List<CardFilterItemData> NewDataMaker()
    {
        var corps = CorpsSystem.GetInstance();
        var costs = Enumerable.Range(0, TopCost + 1)
            .Select(cost => new ValueAndKeyName(cost, cost < TopCost ? $"{cost}" : $"{cost}+"));
        // The peoples on offer depend on the deck and on a setting of the deck system, so a change
        // of either shows only after LoadingFilterItems has run again.
        var races = Enum.GetValues<CardRace>()
            .Where(race => race != CardRace.Undefined && (corps.IsStackShowOtherRaceCards || corps.Deck.TakesRace(race)))
            .Select(race => new ValueAndKeyName((int)race, DataDef.GetCardRaceNameLangKey(race), $"race_icon_{(int)race}x"));
        return
        [
            new("COST", FilterType.Cost, [ValueAndKeyName.All, .. costs]),
            new("RACE", FilterType.Race, [ValueAndKeyName.All, .. races]),
            new("TYPE", FilterType.CardType,
            [
                ValueAndKeyName.All,
                new((int)CardType.Hero, "HERO", "group_icon_hero"),
                new((int)CardType.Pawn, "PAWN", "group_icon_soldier"),
                new((int)CardType.Prop, "PROP", "group_icon_item"),
                new((int)CardType.Skill, "SKILL", "group_icon_skill"),
            ]),
        ];
    }

    public void loadSelectedItem()
    {
        var kind = SelectedFliterItem!;
        SelectedFiterName.SetText(LangDicPick.GetLoadedString(kind.ItemName));
        LogicUtils.ClearAllOldContents(keyItemParent, clearImmedatia: true);
        // setSelectKeyState walks this list, so buttons that were just cleared away must leave it.
        _keyItems.Clear();
        foreach (var key in kind.FilterKeys)
        {
            var template = key == ValueAndKeyName.All ? GoKeyItem : key.hasIcon ? GoKeyItemWithIcon : goKeyItemCost;
            _keyItems.Add(template.Instantiate(keyItemParent).Get<FilterKeyItem>()!);
            _keyItems[^1].Init(key, this);
        }
        // Comes after the loop, so that each new button gets its mark, and goes past
        // OnSelectFilterKey, so that the editor is not called back.
        Select(ValueAndKeyName.All);
    }

    public void setSelectKeyState() => _keyItems.ForEach(item => item.SetSelected(SelectedKey!));

    private void Select(ValueAndKeyName key)
    {
        SelectedKey = key;
        setSelectKeyState();
    }
}
