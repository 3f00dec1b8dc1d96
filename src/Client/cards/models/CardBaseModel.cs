using BattleLogic;

namespace Arvenhold.Client.Cards;

/// <summary>
/// What every card has: its static data, its owner's data and, in a battle, its state there. A clone shares the lists and
/// maps; for an independent copy, parse <see cref="DicData"/> into a new model.
/// </summary>
public class CardBaseModel : BaseCloneableObj
{
    /// <summary>The owner's instance id; empty for static data.</summary>
    public string PrId = "";
    public int MonsterId;
    public MonsterCardType MonsterType;
    public int CardId;
    public string Name = "";

    /// <summary>The ids, joined by ';', that a deck counts as this card; "0" for none.</summary>
    public string SameCardId = "0";
    public CardRarity Rarity;
    public CardRace Race;
    public CardType Type;
    public List<CardSubType>? SubTypeList;
    public int Level;
    public int LevelMAX;
    public string FaceId = "";
    public Vector2 FacePos;

    /// <summary>The copies owned, or the pieces where the model stands for pieces.</summary>
    public int Count;
    public int NeedPieceCount;
    public int NeedRes;
    public bool IsNew;
    public string Description = "";
    public string Story = "";
    public float Cost;
    public AiType TypeOfAI;
    public Vector3 ModelOffset;
    public float ModelScale;
    public string SimpleSkillDesc = "";

    /// <summary>The tutorial's hints, joined by '&amp;'.</summary>
    public string GuideInfo = "";
    public bool IsFlashCard;
    public string GetMethods = "";
    public int LuckValue;
    public CardInHandBookState HandBookState = CardInHandBookState.ShowAndCanMake;
    public ArmyServices Service;
    public ArmySignType signType;

    /// <summary>Levels by skill id. Its order is the order of the skills everywhere.</summary>
    public OrderedDictionary<int, int>? Skills;

    /// <summary>A formula under which a robot keeps the card in its hand.</summary>
    public string? NotPlayCondition;
    public string? MustPlayCondition;

    // Written by the battle.
    public bool isReEnter;
    public int bid;
    public string? pid;
    public Vector3 BornPos;
    public bool NeedDeployByPlay;
    public CardFaction Faction;
    public BattleTeam senderTeam;
    public Vector2 Coordinary;
    public AreaName ControlArea;
    public bool IsLimitUsed;
    public bool IsDiscard;
    public string SummonSign = "";
    public bool isSummonUnit;
    public SyncPlayData? PlayData;
    public bool IsWaitToHandCards;

    public int Attack;
    public int HealthPoint;
    public int MaxHp;

    /// <summary>How many units the card puts on the field.</summary>
    public int Amount = 1;

    /// <summary>Its attack is what it heals. Simple records tell it too.</summary>
    public bool IsHealer => TypeOfAI is AiType.ExAIRecover or AiType.ExAIPropRecover;

    /// <summary>The record itself, not a copy. Never change it.</summary>
    public MessageMap? DicData;

    private protected RecordReader CardInfo => new RecordReader(DicData!).Record("cardInfo");

    public void InitByDicData(string? prid, MessageMap dicData) => InitWithData(prid, dicData);

    /// <summary>Fills a new model.</summary>
    /// <param name="prid">Empty takes the record's own.</param>
    /// <exception cref="FormatException">The record is malformed; the model must not be used.</exception>
    public virtual void InitWithData(string? prid, MessageMap dicData)
    {
        DicData = dicData;
        var record = new RecordReader(dicData);
        var info = CardInfo;
        ReadOwnership(record, prid);
        ReadIdentity(info);
        ReadPresentation(info);
        ReadCollecting(info);
        if (record.Has("skillInfo"))
            Skills = ReadSkills(record, info);
        ReadStrength(info);
    }

    private void ReadOwnership(RecordReader record, string? prid)
    {
        MonsterId = record.Int("monsterId", 0);
        MonsterType = (MonsterCardType)record.Int("monsterType", 0);
        Count = record.Int("count", Count);
        IsNew = record.Bool("isNew");
        PrId = string.IsNullOrEmpty(prid) ? record.Text("prId", "") : prid;
    }

    private void ReadIdentity(RecordReader info)
    {
        CardId = info.Int("id", CardId);
        Name = info.Text("name", Name);
        SameCardId = info.Text("same_card", SameCardId);
        HandBookState = (CardInHandBookState)info.Int("in_handbook", (int)HandBookState);
        Rarity = (CardRarity)info.Int("rarity", (int)Rarity);
        Race = (CardRace)info.Int("race", (int)Race);
        Type = (CardType)info.Int("card_type", (int)Type);
        if (info.Has("sub_type"))
            SubTypeList = info.Ints("sub_type").ConvertAll(number => (CardSubType)number);
        Cost = info.Float("cost", Cost);
        TypeOfAI = (AiType)info.Int("AI", (int)TypeOfAI);
        if (info.HasText("army_services"))
            Service = (ArmyServices)info.Int("army_services");
    }

    private void ReadPresentation(RecordReader info)
    {
        FaceId = info.Text("face_id", FaceId);
        if (info.Has("face_pos"))
            FacePos = LogicUtils.StringToVector2(info.Text("face_pos"));
        Description = info.Text("description", Description);
        Story = info.Text("story", Story);
        if (info.Has("model_offset"))
            ModelOffset = LogicUtils.StringToVector3(info.Text("model_offset"));
        ModelScale = info.Float("model_scale", ModelScale);
        SimpleSkillDesc = info.Text("skill_desc", SimpleSkillDesc);
        if (info.HasValue("guide_info"))
            GuideInfo = info.Text("guide_info");
    }

    private void ReadCollecting(RecordReader info)
    {
        if (info.HasValue("flash_card"))
            IsFlashCard = info.IsOne("flash_card");
        if (info.HasValue("get_methods"))
            GetMethods = info.Text("get_methods");
        if (info.HasValue("luckValue"))
            LuckValue = info.Int("luckValue");
        if (info.HasValue("need_piece_count"))
            NeedPieceCount = info.Int("need_piece_count");
        if (info.HasValue("need_res"))
            NeedRes = info.Int("need_res");
    }

    private void ReadStrength(RecordReader info)
    {
        if (info.HasText("atk"))
            Attack = info.Int("atk");
        if (info.HasText("hp"))
            HealthPoint = MaxHp = info.Int("hp");
        if (info.Has("not_play_condition"))
            NotPlayCondition = info.Text("not_play_condition");
        if (info.Has("must_play_condition"))
            MustPlayCondition = info.Text("must_play_condition");
    }

    /// <summary>"skill_ids" orders the skills and drops those it does not list; "0" keeps them as they came.</summary>
    private static OrderedDictionary<int, int> ReadSkills(RecordReader record, RecordReader info)
    {
        var levels = RecordReader.Of(record.Element("skillInfo", 0), "skillInfo");
        var known = new OrderedDictionary<int, int>();
        foreach (string id in levels.Map.Keys)
            known[RecordReader.ParseInt(id, "skillInfo")] = levels.Int(id);
        if (info.Text("skill_ids", "0") == "0")
            return known;

        var listed = new OrderedDictionary<int, int>();
        foreach (int id in info.Ints("skill_ids"))
        {
            if (!known.TryGetValue(id, out int level))
                throw new FormatException($"\"skill_ids\" lists {id}, which has no level");
            if (!listed.TryAdd(id, level))
                throw new FormatException($"\"skill_ids\" lists {id} twice");
        }

        return listed;
    }
}
