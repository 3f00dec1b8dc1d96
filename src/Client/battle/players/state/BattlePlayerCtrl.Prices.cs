using Arvenhold.Client.Cards;

namespace BattleLogic;

// What a card costs now, and whether a ban forbids it.
public sealed partial class BattlePlayerCtrl
{
    private readonly List<(CardBanType Type, string Value)> _bans = [];

    /// <summary>By prId, what is added to a card's own cost.</summary>
    public Dictionary<string, float> CostOfChange { get; } = [];

    public float GetCardRealCost(CardBaseModel model, float costRatio = 1) =>
        Math.Max(0, model.Cost + CostOfChange.GetValueOrDefault(model.PrId)) * costRatio;

    public void ChangeCardCost(CardBaseModel card, float addCost)
    {
        CostOfChange[card.PrId] = CostOfChange.GetValueOrDefault(card.PrId) + addCost;
        ShowPrice(card.PrId);
    }

    public void ChangeCardsCost(List<CardBaseModel> cards, float addCost) => cards.ForEach(card => ChangeCardCost(card, addCost));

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
    public bool CheckIsCanPlay(CardBaseModel cardModel)
    {
        foreach (var (type, text) in _bans)
        {
            float value = RecordReader.ParseFloat(text, "card ban");
            float cheaperBy = MathF.Round(value - GetCardRealCost(cardModel));
            bool isForbidden = type switch
            {
                CardBanType.CostLess => cheaperBy > 0,
                CardBanType.CostMore => cheaperBy < 0,
                CardBanType.CostEqual => cheaperBy == 0,
                CardBanType.TypeEqual => (CardType)(int)value == cardModel.Type,
                _ => false,
            };
            if (isForbidden)
                return false;
        }

        return true;
    }

    /// <summary>For a battle that this client joins late: nobody has told the prices of the units that it has found there.</summary>
    public void PriceForArmiesOnField() => ChangeCardCostByEvent_SubCostByArmyCount(ArmyHelper.GetArmiesNotSummonUnit().Count);

    /// <summary>What each hero and troop unit on the field adds to this card's cost; mostly 0.</summary>
    private static int CostPerUnit(CardBaseModel card) =>
        BattleCardManager.GetCardSkillAffectWithEvent(card, AffectEventType.SubCostByArmyCount) is { } affect
            ? RecordReader.ParseInt(affect.affectParam, "affectParam")
            : 0;

    private void ChangeCardCostByEvent_SubCostByArmyCount(int moreUnits)
    {
        if (!BattleCardManager.inst.DicAllStackCards.TryGetValue(Pid, out var deck))
            return;
        foreach (var card in deck)
        {
            if (CostPerUnit(card) is not 0 and int change)
                ChangeCardCost(card, change * moreUnits);
        }
    }

    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (card.Type is CardType.Hero or CardType.Pawn)
            ChangeCardCostByEvent_SubCostByArmyCount(card.Amount);
        if (player == this && Faction == CardFaction.Opponent && card.signType == ArmySignType.Nomal)
            Hud?.ShowCardPlayTip(player, card);
    }

    private void HandleArmyDead(ArmyBaseModel armyModel, NetCasterData? attacker, DamageType damageType)
    {
        if (Faction != CardFaction.Neutral && !armyModel.IsSummonUnit && armyModel.TypeOfArmy is CardType.Hero or CardType.Pawn)
            ChangeCardCostByEvent_SubCostByArmyCount(-1);
    }

    private void ShowPrice(string prid)
    {
        View?.RefreshCardsData(this, prid);
        View?.RefreshCardsState(this);
    }
}
