using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Every card and skill that the current battle can use. A look-up that finds nothing logs it and gives null.</summary>
public sealed partial class BattleCardManager
{
    private const string NotLoaded = "数据还没有加载完成！请检查代码！";

    private static BattleCardManager? _inst;

    private readonly Dictionary<string, List<string>> _dicHandPrids = [];
    private readonly OrderedDictionary<int, string> _dicMonsterPrids = [];

    /// <summary>By card id, those that skills bring.</summary>
    private readonly Dictionary<int, CardBaseModel> _broughtCards = [];
    private BattleMode _battleMode;
    private bool _hasInit;
    private bool _hasCommonData;
    private List<object?>? _battleStoryEvetnList;

    static BattleCardManager() => World.Ended += () => _inst = null;

    private BattleCardManager() { }

    public static BattleCardManager inst => _inst ??= new BattleCardManager();

    /// <summary>By prId: the players' cards, those that skills bring, and those added since.</summary>
    public OrderedDictionary<string, CardBaseModel> DicAllCards { get; } = [];

    /// <summary>Each player's whole deck, wherever its cards are now.</summary>
    public OrderedDictionary<string, List<CardBaseModel>> DicAllStackCards { get; } = [];

    /// <summary>The parameters of the commands that have made cards during the fight, for whoever joins it later.</summary>
    internal List<string[]> MadeCards { get; } = [];

    /// <summary>By skill id, then by level.</summary>
    public Dictionary<int, Dictionary<int, SkillInfo>>? DicSkillPool { get; private set; }

    /// <summary>By attack type: its percentage against each kind of armour.</summary>
    public MessageMap? DicRestrainData { get; private set; }

    /// <summary>The units that stand on the field from the start.</summary>
    public object? objInitArmyData { get; private set; }

    public BattleMode battleMode
    {
        get
        {
            if (!_hasInit)
                Log.Error(NotLoaded);
            return _battleMode;
        }
    }

    /// <summary>The first affect of the card's skills that carries this event.</summary>
    public static SkillAffect? GetCardSkillAffectWithEvent(CardBaseModel cardModel, AffectEventType eventType)
    {
        if (cardModel.Skills == null)
            return null;

        foreach (var (id, level) in cardModel.Skills)
        {
            var affects = inst.GetSkillInfo(id, level)?.SkillAffects;
            for (int i = 0; i < affects?.Count; i++)
            {
                if (affects[i].eventType == eventType)
                    return affects[i];
            }
        }

        return null;
    }

    /// <summary>For scripts only.</summary>
    public bool hasInit() => _hasInit;

    /// <summary>Logs each thing that is still missing.</summary>
    public bool hasLoad()
    {
        if (_battleMode == BattleMode.None)
            Log.Error("error code 1");
        if (!_hasCommonData)
            Log.Error("error code 3");
        if (_battleStoryEvetnList == null)
            Log.Error("error code 4");
        return _battleMode != BattleMode.None && _hasCommonData && _battleStoryEvetnList != null;
    }

    /// <summary>An unknown prId is not logged: statuses name casters that have no card.</summary>
    public CardBaseModel? GetModelByPrId(string? prId) => IsLoaded() && prId != null ? DicAllCards.GetValueOrDefault(prId) : null;

    public CardBaseModel? GetModelByMonsterId(int monsterId)
    {
        if (!_dicMonsterPrids.TryGetValue(monsterId, out string? prId))
            return Missing<CardBaseModel>("根据怪物ID获得NPC失败, 怪物ID: " + monsterId);
        return GetModelByPrId(prId) ?? Missing<CardBaseModel>($"根据怪物ID获得NPC失败：怪物ID: {monsterId}, 怪物prid: {prId}");
    }

    public CardBaseModel? GetModelByCardId(int cardId) =>
        IsLoaded() ? FirstOfKind(cardId) ?? Missing<CardBaseModel>("没有找到卡牌ID：" + cardId) : null;

    /// <summary>
    /// The card that the summoning skill has brought along, and no player's own. All share it; player and level only go into
    /// the log.
    /// </summary>
    public CardBaseModel? GetSummonModel(string? playerId, int cardId, int level)
    {
        if (!IsLoaded())
            return null;
        if ((_broughtCards.GetValueOrDefault(cardId) ?? FirstOfKind(cardId)) is { } card)
            return card;

        Log.Error($"没有找到此召唤卡牌的模型，playerId:{playerId},cardId:{cardId},level:{level}");
        PrintCardsPool();
        return null;
    }

    /// <summary>For scripts only.</summary>
    public CardBaseModel? GetRandomHeroModel(CardType type)
    {
        var cards = IsLoaded() ? DicAllCards.Values.Where(card => card.Type == type).ToList() : [];
        return cards.Count > 0 ? cards[Chance.Range(0, cards.Count)] : null;
    }

    /// <summary>For scripts only.</summary>
    public CardBaseModel? GetCrystalModel(string playerId, CardRace corpsRace) =>
        FindInDeck(playerId, CardType.Crystal, corpsRace);

    /// <summary>For scripts only.</summary>
    public CardBaseModel? GetTowerModel(string playerId, CardRace corpsRace) => FindInDeck(playerId, CardType.Tower, corpsRace);

    /// <summary>For scripts only.</summary>
    public List<CardBaseModel> GetAllGuideModel() =>
        [.. _dicMonsterPrids.Values.Select(prId => DicAllCards[prId]).Where(card => card.MonsterType == MonsterCardType.Guide)];

    /// <summary>The stored list itself.</summary>
    public List<CardBaseModel>? GetModelsDicByPlayerId(string playerId)
    {
        if (!IsLoaded())
            return null;
        if (DicAllStackCards.TryGetValue(playerId, out var deck))
            return deck;
        Log.Error("没有找到该玩家的卡牌！playerId:" + playerId);
        return [];
    }

    /// <summary>The stored list itself.</summary>
    public List<string>? GetHandPridsByPlayerId(string playerId) =>
        _dicHandPrids.GetValueOrDefault(playerId) ?? Missing<List<string>>("没有在手牌容器中找到此playerId:" + playerId);

    public SkillInfo? GetSkillInfo(int skId, int skLv)
    {
        if (skId == 0)
            return null;
        if (DicSkillPool == null)
            return Missing<SkillInfo>("未设置技能池！");
        return DicSkillPool.GetValueOrDefault(skId)?.GetValueOrDefault(skLv)
            ?? Missing<SkillInfo>($"没有找到此技能：skId:{skId}, skLv:{skLv}");
    }

    public List<object?>? GetBattleStoryEvents() => IsLoaded() ? _battleStoryEvetnList : null;

    public void PrintCardsPool()
    {
        var decks = DicAllStackCards.Select(deck => $"{deck.Key}:\n{Lines(deck.Value)}");
        Log.Error(Lines(DicAllCards.Values) + string.Concat(decks));

        static string Lines(IEnumerable<CardBaseModel> cards) =>
            string.Concat(cards.Select(card => $"{card.PrId} {card.Name} {card.Type} {card.CardId} {card.Level}\n"));
    }

    public void ClearBattleCardManager()
    {
        _inst = null;
        DicAllCards.Clear();
        DicAllStackCards.Clear();
        _broughtCards.Clear();
        DicSkillPool?.Clear();
        _battleStoryEvetnList = null;
        DicRestrainData = null;
        ClearOblations();
    }

    private static T? Missing<T>(string complaint) where T : class
    {
        Log.Error(complaint);
        return null;
    }

    private bool IsLoaded()
    {
        if (hasLoad())
            return true;
        Log.Error(NotLoaded);
        return false;
    }

    private CardBaseModel? FirstOfKind(int cardId) => DicAllCards.Values.FirstOrDefault(card => card.CardId == cardId);

    private CardBaseModel? FindInDeck(string playerId, CardType type, CardRace race) =>
        IsLoaded() ? DicAllStackCards.GetValueOrDefault(playerId)?.Find(card => card.Type == type && card.Race == race) : null;
}
