using System.Diagnostics.CodeAnalysis;
using Arvenhold.Client.Cards;

namespace BattleLogic;

// Cards that a skill offers up: they lie beside the field until another skill puts one into their new owner's pile.
// A card travels as the text "prId;cardId;source".
public sealed partial class BattleCardManager
{
    private const string FromHand = "0", FromPile = "1", FromHandOrPile = "2";

    /// <summary>By player, the oldest first.</summary>
    private readonly Dictionary<string, List<(string PrId, int CardId)>> _dicOblationCardPrids = [];

    /// <summary>Those that are on their way there, as "owner;prId;cardId".</summary>
    private readonly List<string> _flyingOblations = [];
    private OblationSkillManager? _oblationSkillManager;

    [MemberNotNull(nameof(_oblationSkillManager))]
    public void InitOblationSkillManager()
    {
        if (_oblationSkillManager == null)
            (_oblationSkillManager = new OblationSkillManager()).Init();
    }

    /// <summary>The authority's choice of the card to take. Null when there is none, empty for an unknown type.</summary>
    public string? GetOblationCardInfo(string type, string casterPid, string targetPid) => type switch
    {
        FromHand => OblationHandCard(targetPid),
        FromPile => OblationStackCard(targetPid),
        FromHandOrPile => OblationHandCardOrStackCard(targetPid),
        _ => "",
    };

    public static string? OblationHandCard(string pid) => Pick(BattlePlayerManager.inst.GetCtrlByPid(pid)?.HandCards, FromHand);

    public static string? OblationStackCard(string pid) =>
        Pick(BattlePlayerManager.inst.GetCtrlByPid(pid)?.StackCards.FindAll(card => !card.IsWaitToHandCards), FromPile);

    public static string? OblationHandCardOrStackCard(string pid) => OblationHandCard(pid) ?? OblationStackCard(pid);

    /// <summary>Takes the chosen card, on every client. One that was played or drawn meanwhile is spared.</summary>
    public void OnSyncShowOblationCard(string casterPid, string targetPid, string pridCardStr)
    {
        if (pridCardStr.Split(';') is not [var prId, _, var source]
            || BattlePlayerManager.inst.GetCtrlByPid(targetPid) is not { } victim)
            return;
        if ((source == FromHand ? victim.FindHeld(prId) : victim.StackCards.Find(card => card.PrId == prId)) is not { } taken)
            return;

        if (source == FromHand)
            victim.Discards(taken);
        else
            victim.StackCards.Remove(taken);
        Offer(casterPid, pridCardStr, ArmyHelper.GetBossByPid(targetPid));
        BattleFieldUIController.inst?.SetPlayerCardsCount(victim);
        PlayCardInfoQueueCtrl.inst?.ShowOblationInfo(victim);
    }

    /// <summary>Offers up the card of a falling unit.</summary>
    public void ShowOblationArmy(ArmyStatus status, ArmyBaseModel armyModel)
    {
        string owner = status.casterData.GetCustomData(CasterExtParamType.Custom) ?? status.casterData.pid;
        Offer(owner, $"{armyModel.CardModel.PrId};{ValueText.Of(armyModel.CardModel.CardId)}", armyModel);
    }

    /// <summary>Any card that lies beside the field for that player. Empty when there is none.</summary>
    public string DrawOblation(string pid) =>
        _dicOblationCardPrids.GetValueOrDefault(pid) is { Count: > 0 } cards ? cards[Chance.Range(0, cards.Count)].PrId : "";

    /// <summary>
    /// Gives the boss's player the card that the authority has found. On another client it may still be flying there.
    /// </summary>
    public void PutOblationCardToStack(ArmyBaseModel boss, string prId)
    {
        if (GetCardsBeside(boss.Pid).Find(card => card.StartsWith(prId + ";")) is not { } found)
            return;
        int cardId = new ParameterFields(found, ';').Whole(1);
        if (!_dicOblationCardPrids.GetValueOrDefault(boss.Pid, []).Remove((prId, cardId)))
            _flyingOblations.Remove($"{boss.Pid};{found}");
        if (AddToPile(boss.Pid, cardId) is not { } player)
            return;
        _oblationSkillManager?.ShowPutCardIntoStackEffect(prId, boss.Transform.Position);
        BattleFieldUIController.inst?.SetPlayerCardsCount(player);
    }

    /// <summary>Puts a new copy of a unit's card into its player's pile.</summary>
    public void PutOneCardToStack(ArmyBaseModel armyModel) => AddToPile(armyModel.Pid, armyModel.CardModel.CardId)?.View.OrNull()
        ?.ProcessCardFromBattleToStackCard(armyModel.CardModel, armyModel.Transform.Position);

    /// <summary>The player's cards that lie beside the field or fly there, the oldest first, as "prId;cardId".</summary>
    public List<string> GetCardsBeside(string pid)
    {
        List<string> cards =
            [.. _dicOblationCardPrids.GetValueOrDefault(pid, []).Select(card => $"{card.PrId};{ValueText.Of(card.CardId)}")];
        cards.AddRange(_flyingOblations.Where(card => card.StartsWith(pid + ";")).Select(card => card[(pid.Length + 1)..]));
        return cards;
    }

    /// <summary>Lays them there without their flight, for whoever has not seen it.</summary>
    public void SetCardsBeside(string pid, List<string> cards)
    {
        var known = GetCardsBeside(pid);
        if (known.SequenceEqual(cards))
            return;
        InitOblationSkillManager();
        known.ForEach(card => _oblationSkillManager.ClearOneCard(card.Split(';')[0]));
        _flyingOblations.RemoveAll(card => card.StartsWith(pid + ";"));
        _dicOblationCardPrids.Remove(pid);
        foreach (string card in cards)
        {
            _oblationSkillManager.ShowAtOnce(pid, card);
            SetOblationCard($"{pid};{card}");
        }
    }

    private static BattlePlayerCtrl? AddToPile(string? pid, int cardId)
    {
        var player = BattlePlayerManager.inst.GetCtrlByPid(pid);
        player?.AddNewCardToHandCardsOrStackCards(AddCardType.StackCard, cardId, 0);
        return player;
    }

    private static string? Pick(List<CardBaseModel>? cards, string source)
    {
        if (cards is not { Count: > 0 })
            return null;
        var card = cards[Chance.Range(0, cards.Count)];
        return $"{card.PrId};{ValueText.Of(card.CardId)};{source}";
    }

    private void Offer(string owner, string cardText, ArmyBaseModel? from)
    {
        _flyingOblations.Add($"{owner};{string.Join(';', cardText.Split(';').Take(2))}");
        InitOblationSkillManager();
        _oblationSkillManager.ShowEffect(owner, cardText, from?.Transform.Position ?? Vector3.Zero, SetOblationCard);
    }

    /// <summary>The card has arrived beside the field: "owner;prId;cardId".</summary>
    public void SetOblationCard(string dataStr)
    {
        if (dataStr.Split(';') is not [var owner, var prId, var id, ..] || !int.TryParse(id, out int cardId))
            return;
        _flyingOblations.Remove($"{owner};{prId};{id}");
        _dicOblationCardPrids.TryAdd(owner, []);
        _dicOblationCardPrids[owner].Add((prId, cardId));
    }

    private void ClearOblations()
    {
        _dicOblationCardPrids.Clear();
        _flyingOblations.Clear();
        _oblationSkillManager?.OnClear();
    }
}
