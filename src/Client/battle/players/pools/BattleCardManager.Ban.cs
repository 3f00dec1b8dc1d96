using Arvenhold.Client.Cards;

namespace BattleLogic;

// Changing and banning cards of the opening hand. Every client applies the server's result for every player.
public sealed partial class BattleCardManager
{
    /// <param name="dicMyBanedCards">By prId: "1" changes the card for another, anything else bans it from the battle.</param>
    /// <returns>The cards concerned, true for those changed; null for a player without hand or pile.</returns>
    public Dictionary<CardBaseModel, bool>? BanCard(string pid, MessageMap dicMyBanedCards)
    {
        if (!_dicHandPrids.TryGetValue(pid, out var hand) || !DicAllStackCards.TryGetValue(pid, out var pile))
        {
            Log.Error((hand == null ? "首牌中没有对应的pid：" : "卡堆中没有对应的pid：") + pid);
            return null;
        }

        var concerned = new Dictionary<CardBaseModel, bool>();
        foreach (var (prId, flag) in dicMyBanedCards)
        {
            if (GetModelByPrId(prId) is not { } card)
            {
                Log.Error("玩家的卡牌池中必须要有被禁的卡牌:" + prId);
                continue;
            }

            concerned[card] = ValueText.Of(flag) == "1";
            int place = hand.LastIndexOf(prId);
            if (!concerned[card])
            {
                pile.Remove(card);
                if (hand.Count > 0)
                    hand.RemoveAt(Math.Max(place, 0));
            }
            else if (place >= 0 && pile.FindLast(MayReplace) is { } other)
            {
                hand[place] = other.PrId;
            }
        }
        return concerned;

        bool MayReplace(CardBaseModel card) =>
            card.Type is not (CardType.Crystal or CardType.Tower) && !dicMyBanedCards.ContainsKey(card.PrId)
                && !hand.Contains(card.PrId);
    }
}
