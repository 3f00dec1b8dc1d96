using Arvenhold.Client.Cards;

namespace BattleLogic;

// What a unit takes from its card. Lists and tables are the card's own, not copies.
public partial class ArmyBaseModel
{
    /// <summary>Unique in the battle.</summary>
    public int Bid { get; set; }
    public int CardID { get; set; }

    /// <summary>The card's id in the battle's pools; the pawns of one card share it.</summary>
    public string PrId { get; set; } = "";
    public int MonsterId { get; set; }

    /// <summary>The player who brought it, whatever side it is on now.</summary>
    public string Pid { get; set; } = "";

    /// <summary>The player whom it serves now.</summary>
    public BattlePlayerCtrl? Commander => BattlePlayerManager.inst.CommanderOf(Pid, Faction);

    /// <inheritdoc cref="NetCasterData.CommanderPid"/>
    public string CommanderPid => Commander?.Pid ?? Pid;

    public MonsterCardType MonsterType { get; set; }
    public string Name { get; set; } = "";
    public CardRace Race { get; set; }
    public CardSex Sex { get; set; }
    public CardJob Job { get; set; }
    public CardRarity Rarity { get; set; }
    public CardFaction Faction { get; private set; }
    public float Cost { get; set; }
    public string FaceIcon { get; set; } = "";
    public int Level { get; set; }
    public Vector2 FormPos { get; set; }
    public Vector3 BornPosition { get; set; }
    public ArmyServices armyServices { get; set; }
    public CardType TypeOfArmy { get; set; }
    public List<CardSubType> SubTypeList { get; set; } = [];

    /// <summary>With the target's <see cref="ArmorType"/>, the key of the battle's table of who counters whom.</summary>
    public string AttackType { get; set; } = "";
    public string ArmorType { get; set; } = "";
    public AiType TypeOfAi { get; set; }
    public ArmySignType SignType { get; set; }
    public bool IsFlash { get; set; }
    public bool IsSummonUnit { get; set; }

    /// <summary>Shared by the units of one summoner.</summary>
    public string SummonSign { get; set; } = "";

    public string AttactEffectPath { get; set; } = "";
    public string HitEffectPath { get; set; } = "";
    public string ShadowPath { get; set; } = "";
    public string BloodStainsPath { get; set; } = "";
    public string BornEffectPath { get; set; } = "";
    public string BornAudioPath { get; set; } = "";
    public string AudioBirthpath { get; set; } = "";
    public string AudioAttackPath { get; set; } = "";
    public string AudioMovePath { get; set; } = "";
    public string AudioDeadPath { get; set; } = "";
    public string AudioIdelPath { get; set; } = "";
    public string AudioRpelPath { get; set; } = "";

    public float ScaleFactor { get; set; }

    /// <summary>Fits the pace of the running clip to the speed.</summary>
    public float MoveAmendRatio { get; set; }

    /// <summary>When, in the attack clip, the blow leaves.</summary>
    public float AttackReadyEventTime { get; set; }
    public AttackBallistic Ballistic { get; set; }
    public string BallisticParameter { get; set; } = "";
    public string AttackModeParameter { get; set; } = "";

    /// <summary>The <see cref="ArmyServices"/> that it can attack.</summary>
    public List<int> AttackTargetService { get; set; } = [];
    public float DeployTime { get; set; }
    public List<int> ShaderConfig { get; set; } = [];
    public AreaName ControlArea { get; set; }

    /// <summary>By skill id, like the two tables of times.</summary>
    public Dictionary<int, int> SkillActions { get; set; } = [];
    public Dictionary<int, float> ActionsReadyTime { get; set; } = [];
    public Dictionary<int, float> ActionsStartTime { get; set; } = [];

    /// <summary>Its own copies, each with its own cooldown.</summary>
    public IReadOnlyList<SkillInfo> Skills { get; set; } = [];

    private void TakeIdentity(ArmyCardModel card)
    {
        Bid = card.bid;
        CardID = card.CardId;
        PrId = card.PrId;
        MonsterId = card.MonsterId;
        Pid = card.pid ?? "";
        MonsterType = card.MonsterType;
        Name = card.Name;
        Race = card.Race;
        Sex = card.Sex;
        Job = card.Job;
        Rarity = card.Rarity;
        Faction = card.Faction;
        Cost = card.Cost;
        FaceIcon = card.FaceId;
        Level = card.Level;
        FormPos = card.Coordinary;
        BornPosition = card.BornPos;
        armyServices = card.Service;
        TypeOfArmy = card.Type;
        SubTypeList = card.SubTypeList ?? [];
        AttackType = card.AttackType;
        ArmorType = card.ArmorType;
        TypeOfAi = card.TypeOfAI;
        SignType = card.signType;
        IsFlash = card.IsFlashCard;
        IsSummonUnit = card.isSummonUnit;
        SummonSign = card.SummonSign;
    }

    private void TakeAssets(ArmyCardModel card)
    {
        AttactEffectPath = card.AttackEffect;
        HitEffectPath = card.HitEffect;
        ShadowPath = DataDef.kNullEffect;
        BloodStainsPath = DataDef.kNullEffect;
        BornEffectPath = card.BornEffect;
        BornAudioPath = card.BornSound;
        AudioBirthpath = card.SoundBirth;
        AudioAttackPath = card.SoundAttack;
        AudioMovePath = card.SoundRun;
        AudioDeadPath = card.SoundDead;
        AudioIdelPath = card.SoundIdle;
        AudioRpelPath = card.SoundRepel;
    }

    private void TakeBehaviour(ArmyCardModel card)
    {
        ScaleFactor = card.Scale;
        MoveAmendRatio = card.MoveAmendRatio;
        AttackReadyEventTime = card.AttackReady;
        Ballistic = card.Ballistic;
        BallisticParameter = card.BallisticParameter;
        AttackModeParameter = card.AttackModeParameter;
        AttackTargetService = card.AttackTargetService;
        DeployTime = card.DeployTime;
        ShaderConfig = card.ShaderConfig;
        ControlArea = card.ControlArea;
        SkillActions = card.SkillActions;
        ActionsReadyTime = card.ActionsReadyTime;
        ActionsStartTime = card.ActionsStartTime;
        Skills = [.. LogicUtils.GetSkills(card, needClone: true).OfType<SkillInfo>()];
    }
}
