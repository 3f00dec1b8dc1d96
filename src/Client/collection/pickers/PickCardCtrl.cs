using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>
/// Filters a list of cards by five wheels. The wheels stay where they are from one opening to the next. For scripts only.
/// </summary>
public sealed class PickCardCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/PickCard/PickCard";

    public PickScrollCtrl CardTypePickScrollCtrl = null!, CostPickScrollCtrl = null!;
    public PickScrollCtrl RarityPickScrollCtrl = null!, RacePickScrollCtrl = null!;
    public PickScrollCtrl? IsHadPickScrollCtrl;

    /// <summary>By wheel, the place of the picked name; 0 is "all".</summary>
    private readonly Dictionary<string, int> _choices = [];

    private List<CardBaseModel> _source = [];
    private HashSet<string> _ownedIds = [];
    private ZrCallBackobject? _endCallBack;
    private ZrCallBackVoid? _finishCallBack;

    /// <param name="endCallBack">Gets the list of the cards that pass, each time that a wheel is let go.</param>
    /// <param name="finishCallBack">The panel was dismissed.</param>
    /// <param name="hadList">The ids of the cards that the player owns.</param>
    public void Show(List<CardBaseModel> sourceList, ZrCallBackobject? endCallBack, ZrCallBackVoid? finishCallBack,
        List<string>? hadList)
    {
        _source = [.. sourceList];
        _ownedIds = [.. hadList ?? []];
        _endCallBack = endCallBack;
        _finishCallBack = finishCallBack;
        Init(CardTypePickScrollCtrl, "CardType", LangDicCardInfo.propertyStrHero.value, LangDicCardInfo.propertyStrPawn.value,
            LangDicCardInfo.propertyStrProp.value, LangDicPick.skillcard.value);
        Init(CostPickScrollCtrl, "Cost", LangDicPick.onetothree.value, LangDicPick.fourtoseven.value, LangDicPick.sevenup.value);
        Init(RarityPickScrollCtrl, "Rarity", LangDicCardInfo.propertyStrCommoncard.value,
            LangDicCardInfo.propertyStrRarecard.value, LangDicCardInfo.propertyStrEpiccard.value,
            LangDicCardInfo.propertyStrLegendcard.value);
        Init(RacePickScrollCtrl, "Race", LangDicPick.human.value, LangDicPick.gold.value, LangDicPick.ghost.value,
            LangDicPick.demon.value);
        Init(IsHadPickScrollCtrl, "IsHad", LangDicPick.own.value, LangDicCommon.notOwnCard.value);
        SceneObject.Active = true;

        void Init(PickScrollCtrl? wheel, string key, params string[] names) =>
            wheel?.Init([LangDicPick.all.value, .. names], key, ChooseEndCallBack);
    }

    public void ChooseEndCallBack(string key, int nameIdx)
    {
        _choices[key] = nameIdx;
        GetPickCard();
    }

    public void GetPickCard() =>
        _endCallBack?.Invoke(_source.FindAll(card => _choices.All(choice => Passes(card, choice.Key, choice.Value))));

    public void ClickMaskCallBackOff()
    {
        _finishCallBack?.Invoke();
        SceneObject.Active = false;
    }

    private bool Passes(CardBaseModel card, string wheel, int picked) => (wheel, picked) switch
    {
        (_, 0) => true,
        ("CardType", _) => (int)card.Type + 1 == picked,
        ("Cost", 1) => card.Cost is >= 1 and <= 3,
        ("Cost", 2) => card.Cost is >= 4 and <= 7,
        ("Cost", 3) => card.Cost > 7,
        ("Rarity", _) => (int)card.Rarity + 1 == picked,
        ("Race", _) => card.Type != CardType.Skill && (int)card.Race + 1 == picked,
        ("IsHad", 1 or 2) => _ownedIds.Contains(ValueText.Of(card.CardId)) == (picked == 1),
        _ => false,
    };
}
