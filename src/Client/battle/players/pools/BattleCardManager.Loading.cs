/*
 * Fills the battle's card, pile, hand and skill pools from parsed records. InitBattleCards takes
 * the players one by one; for each, the parser calls back with cards and skills, which go through
 * AddToCardsPool and AddToSkillsPool. Skill records take the same way but belong to no player, so
 * the cards they bring enter the shared pools and no pile.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

// The match screen fills the pools from the start record, in the order of these methods.
public sealed partial class BattleCardManager
{
    /// <summary>The cards that stand on the field from the start, and so lie in no deck.</summary>
    private readonly HashSet<string> _initCardsPrids = [];

    public void Init(BattleMode battleMode)
    {
        DicAllCards.Clear();
        DicAllStackCards.Clear();
        _broughtCards.Clear();
        DicSkillPool = [];
        _battleMode = battleMode;
        _hasCommonData = false;
        _hasInit = true;
    }

    public void LoadBattleCommonData(FinishMatchData data)
    {
        _hasCommonData = true;
        _battleStoryEvetnList = data.battleEvents?.ToList();
        DicRestrainData = data.dicRestrainData;
    }

    /// <exception cref="FormatException">A player's entry or one of his cards is malformed.</exception>
    public void InitBattleCards(MessageMap? dicBattleCards)
    {
        _initCardsPrids.Clear();
        _dicMonsterPrids.Clear();
        int failures = 0;
        // A player whose cards fail to load is counted and the rest are still loaded; the
        // exception follows after the last one. A malformed entry throws at once instead.
        foreach (var (playerId, entry) in RecordReader.Of(dicBattleCards, "battleCards").Map)
        {
            if (!LoadPlayerCards(playerId, RecordReader.Of(entry, playerId)))
                failures++;
        }

        if (failures > 0)
            throw new FormatException("角色卡牌数据源初始化失败，错误数量：" + failures);
    }

    /// <summary>Adds skill records and the cards that they bring.</summary>
    /// <exception cref="FormatException">There is no list, or a record is malformed.</exception>
    public void InitExtraSkillInfo(List<object?>? listObj)
    {
        // Checked as a whole first, so that a bad record keeps the entire list from the parser.
        if (listObj == null || !listObj.TrueForAll(record => record is MessageMap))
            throw new FormatException("A list of skill records is needed.");

        CardDataManager.ProcessSkillsInfo(listObj, isSimple: false, hasSkill: true, (cards, skills, relationCards) =>
        {
            AddToCardsPool(null, cards, relationCards, null);
            AddToSkillsPool(skills);
        });
    }

    public void InitArmyData(object? objInitArmyData) => this.objInitArmyData = objInitArmyData;

    /// <summary>
    /// Without a player only the shared pools are filled; pile and hand are left as they are.
    /// </summary>
    public void AddToCardsPool(
        string? playerId, List<CardBaseModel> cardModels, List<CardBaseModel> relationCards, IEnumerable<object?>? handPrIds)
    {
        // The player's own cards come last, so on an equal prId they replace the related ones.
        foreach (var card in relationCards.Concat(cardModels))
            DicAllCards[card.PrId] = card;
        foreach (var card in relationCards)
            _broughtCards[card.CardId] = card;
        foreach (var card in cardModels.Where(card => card.MonsterId != 0))
        {
            // The first card of a monster id keeps it; a later one is only logged, but stays in
            // the other pools.
            if (!_dicMonsterPrids.TryAdd(card.MonsterId, card.PrId))
                Log.Error($"已经存在 卡牌 monsterid = {card.MonsterId}，card id = {card.CardId}");
        }

        if (playerId == null)
            return;
        // The parsed cards include those on the field, so these must be taken out here, as are
        // monster cards of other types.
        DicAllStackCards[playerId] = cardModels.FindAll(card =>
            !_initCardsPrids.Contains(card.PrId) && card.MonsterType is MonsterCardType.None or MonsterCardType.Common);
        // A missing hand becomes an empty list, so that BanCard still finds an entry for the
        // player.
        _dicHandPrids[playerId] = [.. (handPrIds ?? []).Select(prId => ValueText.Of(prId))];
    }

    /// <summary>A skill without its base record can be neither issued nor described, and is left out.</summary>
    public void AddToSkillsPool(IEnumerable<SkillInfo?>? skillInfos)
    {
        foreach (var skill in (skillInfos ?? []).OfType<SkillInfo>().Where(skill => skill.skBase != null))
        {
            DicSkillPool ??= [];
            DicSkillPool.TryAdd(skill.ID, []);
            // Levels of one skill share an entry, and a later record of the same level replaces
            // the earlier.
            DicSkillPool[skill.ID][skill.Lv] = skill;
        }
    }

    /// <summary>Registers a card that was made during the battle.</summary>
    public void AddCardToPlayerStackCards(string playerId, CardBaseModel newCard)
    {
        // Throws on a prId that is already known, before the pile has been touched.
        DicAllCards.Add(newCard.PrId, newCard);
        DicAllStackCards.TryAdd(playerId, []);
        DicAllStackCards[playerId].Add(newCard);
    }

    private bool LoadPlayerCards(string playerId, RecordReader entry)
    {
        var deck = entry.Present("lstCorpCards") as List<object?> ?? [];
        var hand = entry.Present("arrCorpCardOrPrIds") as List<object?>;
        var onField = entry.Present("lstInitCards") as List<object?> ?? [];
        InitExtraSkillInfo(entry.List("raceSkillsInfo"));
        // Must come before the parsing, whose callback builds the pile by this set.
        _initCardsPrids.UnionWith(onField.Select(record => new RecordReader(record).Text("prId")));

        bool isLoaded = false;
        CardDataManager.ProcessCardListFromRst(
            deck.Concat(onField), hasSkill: true, isSimple: false, (cards, skills, relationCards) =>
        {
            // No cards at all counts as a failure, and then neither pool gets anything from this
            // list. The flag is returned below, so the callback must have run by then.
            isLoaded = cards.Count > 0;
            if (!isLoaded)
            {
                Log.Error("卡牌解析失败,未取到卡牌信息！");
                return;
            }

            AddToCardsPool(playerId, cards, relationCards, hand);
            AddToSkillsPool(skills);
        }, failure => Log.Error("卡牌解析失败: " + failure));
        return isLoaded;
    }
}
