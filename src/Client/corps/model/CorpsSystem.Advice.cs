namespace Arvenhold.Client.Corps;

/// <summary>So many cards of one kind belong in a balanced deck: spells, or other cards within a range of costs.</summary>
public sealed record NeedCardInfo(int NeedNum, bool IsSkill, int CostMin = 0, int CostMacx = 0)
{
    public static readonly IReadOnlyList<NeedCardInfo> Buckets =
        [new(10, false, 0, 3), new(8, false, 4, 6), new(5, false, 7, 10), new(7, IsSkill: true)];
}

// Filling a deck for the player, and suggesting cards for it.
public sealed partial class CorpsSystem
{
    private const int Suggestions = 3;

    /// <summary>Fills each bucket with its cheapest cards, then the rest of the deck with any. Takes nothing out.</summary>
    public void AotuFinishCorps(ZrCallBackVoid? callback)
    {
        foreach (var bucket in NeedCardInfo.Buckets)
            AutoAddCard(bucket.NeedNum, bucket.IsSkill, bucket.CostMin, bucket.CostMacx);
        AddCopies(StackCards, Deck.MaxCardNum);
        callback?.Invoke();
    }

    /// <summary>Fills one bucket.</summary>
    public void AutoAddCard(int CardNum, bool isSkillCard, int costMin, int costMax)
    {
        var bucket = new NeedCardInfo(CardNum, isSkillCard, costMin, costMax);
        AddCopies(CardsOf(bucket, StackCards), MissingOf(bucket));
    }

    public List<CorpsCardModel> getSkillCardList(List<CorpsCardModel> list) =>
        list.FindAll(entry => entry.CM.Type == CardType.Skill);

    /// <summary>All but spells.</summary>
    public List<CorpsCardModel> getCardListByCost(List<CorpsCardModel> list, int costMin, int costMax) =>
        list.FindAll(entry => entry.CM.Type != CardType.Skill && entry.CM.Cost >= costMin && entry.CM.Cost <= costMax);

    /// <summary>Three entries of the stack, of the first bucket that wants more. Null, with a tip, when no card fits.</summary>
    public List<CorpsCardModel>? getCardListForAssistant()
    {
        var candidates = Admissible()
            .FindAll(entry => entry.CM.Race == CardRace.Neutral || entry.CM.Race == SelectedCorps.BaseRace);
        if (candidates.Count == 0)
        {
            LangDicCorps.corpsNoneCardToUseTip.Value(AlertManager.ShowMini);
            return null;
        }

        var bucket = NeedCardInfo.Buckets
            .FirstOrDefault(each => MissingOf(each) > 0 && CardsOf(each, candidates).Count > 0);
        return Suggest(candidates, bucket == null ? candidates : CardsOf(bucket, candidates),
            rest => rest[Chance.Range(0, rest.Count)]);
    }

    /// <summary>Three entries of the stack that could stand in for a card: of its arm first, then the nearest in cost.</summary>
    public List<CorpsCardModel> GetCardListForRepalceCard(CorpsCardModel card) => Admissible() is { Count: > Suggestions } many
        ? Suggest(many, many.FindAll(entry => entry.CM.Service == card.CM.Service), rest => GetCostCloseCard(card, rest)!)
        : Admissible();

    /// <summary>The earliest wins a tie.</summary>
    public CorpsCardModel? GetCostCloseCard(CorpsCardModel card, List<CorpsCardModel> list) =>
        list.MinBy(entry => Math.Abs(entry.CM.Cost - card.CM.Cost));

    /// <summary>
    /// Picks among the preferred where there are too many of them, and among the others where there are too few.
    /// </summary>
    private static List<CorpsCardModel> Suggest(List<CorpsCardModel> candidates, List<CorpsCardModel> preferred,
        Func<List<CorpsCardModel>, CorpsCardModel> pick)
    {
        var others = candidates.Except(preferred).ToList();
        var (chosen, rest) = preferred.Count > Suggestions ? (new List<CorpsCardModel>(), preferred) : (preferred, others);
        while (chosen.Count < Suggestions && rest.Count > 0)
        {
            chosen.Add(pick(rest));
            rest.Remove(chosen[^1]);
        }
        return chosen;
    }

    private List<CorpsCardModel> CardsOf(NeedCardInfo bucket, List<CorpsCardModel> list) =>
        bucket.IsSkill ? getSkillCardList(list) : getCardListByCost(list, bucket.CostMin, bucket.CostMacx);

    private int MissingOf(NeedCardInfo bucket) => bucket.NeedNum - GetCardCountInList(CardsOf(bucket, cardInCurCorps));

    private List<CorpsCardModel> Admissible() => StackCards.FindAll(entry => CanAddToCardInCorp(entry));

    /// <summary>Adds up to so many copies, in the order of the candidates.</summary>
    internal void AddCopies(IEnumerable<CorpsCardModel> candidates, int wanted)
    {
        foreach (var entry in candidates)
        {
            for (; wanted > 0 && CanAddToCardInCorp(entry); wanted--)
                addToCardInCurCorpsList(new CorpsCardModel { CM = entry.CM, Count = 1 });
        }
    }
}
