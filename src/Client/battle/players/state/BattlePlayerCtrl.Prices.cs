using Arvenhold.Client.Cards;

namespace BattleLogic;

// What a card costs now, and whether a ban forbids it.
public sealed partial class BattlePlayerCtrl
{
    private readonly List<(CardBanType Type, string Value)> _bans = [];

    /// <summary>As of the last tick. Units come and go in more ways than by plays and deaths, so they are counted anew.</summary>
    private int _unitsOnField;

    /// <summary>By prId, what skills have added to a card's own cost.</summary>
    public Dictionary<string, float> CostOfChange { get; } = [];

    public float GetCardRealCost(CardBaseModel model, float costRatio = 1) =>
        Math.Max(0, model.Cost + CostOfChange.GetValueOrDefault(model.PrId) + CostPerUnit(model) * _unitsOnField) * costRatio;

    public void ChangeCardCost(CardBaseModel card, float addCost)
    {
        CostOfChange[card.PrId] = CostOfChange.GetValueOrDefault(card.PrId) + addCost;
        ShowPrice(card.PrId);
    }

    public void ChangeCardsCost(List<CardBaseModel> cards, float addCost) => cards.ForEach(card => ChangeCardCost(card, addCost));

    /// <summary>For scripts only.</summary>
    public void ResetCardCostInChangeList(string prid)
    {
        if (CostOfChange.ContainsKey(prid))
            CostOfChange[prid] = 0;
        ShowPrice(prid);
    }

    /// <summary>The cards of hand and pile that a change of cost touches.</summary>
    public List<CardBaseModel> GetChangeCostAllCard(CardCostChangeType changeType, string typeValue) => changeType switch
    {
        CardCostChangeType.Undefined => GetAllCard(),
        CardCostChangeType.CardType => GetAllCardByType((CardType)RecordReader.ParseInt(typeValue, "card type")),
        CardCostChangeType.CardRace => GetAllCardByRace((CardRace)RecordReader.ParseInt(typeValue, "race")),
        _ => [],
    };

    public void AddBanCardInfo(CardBanType banType, string checkValue)
    {
        _bans.Add((banType, checkValue));
        View?.RefreshCardsState(this);
    }

    /// <summary>Lifts one ban; an equal one stays in force.</summary>
    public void RestoreBanCardInfo(CardBanType banType, string checkValue)
    {
        if (!_bans.Remove((banType, checkValue)) && !_bans.Exists(ban => ban.Type == banType))
            Log.Info("当前没有禁卡类型为 band card type = " + banType);
        View?.RefreshCardsState(this);
    }

    /// <summary>False while a ban forbids the card.</summary>
    public bool CheckIsCanPlay(CardBaseModel cardModel) => !_bans.Exists(ban => Forbids(ban, cardModel));

    private bool Forbids((CardBanType Type, string Value) ban, CardBaseModel card)
    {
        float value = RecordReader.ParseFloat(ban.Value, "card ban");
        float cheaperBy = MathF.Round(value - GetCardRealCost(card));
        return ban.Type switch
        {
            CardBanType.CostLess => cheaperBy > 0,
            CardBanType.CostMore => cheaperBy < 0,
            CardBanType.CostEqual => cheaperBy == 0,
            CardBanType.TypeEqual => (CardType)(int)value == card.Type,
            _ => false,
        };
    }

    /// <summary>
    /// Some cards cost more or less for every hero and troop unit on the field that was not summoned. The unseen count too, or a
    /// price would tell of whoever vanishes.
    /// </summary>
    public void ChangeCardCostByEvent_SubCostByArmyCount()
    {
        int units = ArmyHelper.Count(ArmyHelper.GetAliveArmies(ArmyFilter.FilterSummonUnit())
            .OfTypes(ArmyHelper.GetCardTypeMask(CardType.Hero, CardType.Pawn)).Living());
        if (units == _unitsOnField)
            return;
        _unitsOnField = units;
        foreach (var card in HandCards)
        {
            if (CostPerUnit(card) != 0)
                ShowPrice(card.PrId);
        }
    }

    /// <summary>What each of those units adds to this card's cost; mostly 0.</summary>
    private static int CostPerUnit(CardBaseModel card) =>
        BattleCardManager.GetCardSkillAffectWithEvent(card, AffectEventType.SubCostByArmyCount) is { } affect
            ? RecordReader.ParseInt(affect.affectParam, "affectParam")
            : 0;

    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (player == this && Faction == CardFaction.Opponent && card.signType == ArmySignType.Nomal)
            Hud?.ShowCardPlayTip(player, card);
    }

    private void ShowPrice(string prid)
    {
        View?.RefreshCardsData(this, prid);
        View?.RefreshCardsState(this);
    }
}
