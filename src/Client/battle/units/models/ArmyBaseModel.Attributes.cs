/*
 * Holds a unit's fighting values and flags in one table keyed by AttributeType. InitAttributes
 * fills it when init takes the card: first a zero for the types in UnitAttributes, then the card's
 * values over those zeros. The properties store nothing and ask GetDynamic or GetOrigin at each
 * read, so a value kept in a local goes stale once a status changes. Whole numbers, enums and
 * flags are made here from the number that is read, and the entry itself stays as it was.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

// Every attribute is read through the statuses on the unit; "Origin" is the value that it came with.
public partial class ArmyBaseModel
{
    /// <summary>
    /// In percent. It is a constant because no field of the card feeds it: units begin with the
    /// same bonus, whatever their card.
    /// </summary>
    private const float CriticalBonus = 50;

    /// <summary>
    /// Picked by the numeric value of the enum members, both ends included, and built once for all
    /// units. A new attribute has to lie between these two members to get its starting zero;
    /// outside them it needs a line of its own in InitAttributes.
    /// </summary>
    private static readonly AttributeType[] UnitAttributes =
        [.. Enum.GetValues<AttributeType>()
            .Where(type => type is >= AttributeType.AttackMode and <= AttributeType.IsImmunePhague)];

    /// <summary>
    /// The mode travels through the table as a number: InitAttributes casts it to int and this
    /// casts it back.
    /// </summary>
    public AttackMode ModeOfAttack => (AttackMode)GetDynamic(AttributeType.AttackMode);
    /// <summary>
    /// The cast drops the fraction, so 0.9 life reads as 0, and IsDead, which asks for less than 1,
    /// is then true.
    /// </summary>
    public int Hp => (int)GetDynamic(AttributeType.Hp);

    /// <summary>Whose raised attack was halved may lose more than is left when the raise ends.</summary>
    public float Strength => Math.Max(GetDynamic(AttributeType.Strength), 0);

    public float OriginStrength => GetOrigin(AttributeType.Strength);

    /// <summary>Always the same as <see cref="Strength"/>.</summary>
    public float Intelligence => Strength;
    public int MaxHp => (int)GetDynamic(AttributeType.MaxHp);
    /// <summary>
    /// For a transfigured unit this is the larger value that InitAttributes chose, so it can exceed
    /// the maximum on the card.
    /// </summary>
    public int OriginMaxHp => (int)GetOrigin(AttributeType.MaxHp);

    /// <summary>Attacks a second.</summary>
    public float Agile => GetDynamic(AttributeType.Agile);
    /// <summary>
    /// IsAbleToMove asks for more than 0, so a status that brings this down to 0 holds the unit in
    /// place.
    /// </summary>
    public float MoveSpeed => GetDynamic(AttributeType.MoveSpeed);
    public float OriginMoveSpeed => GetOrigin(AttributeType.MoveSpeed);
    public float AttackRange => GetDynamic(AttributeType.AttackRange);
    public float SightRange => GetDynamic(AttributeType.SightRange);
    public float CritRate => GetDynamic(AttributeType.CriticalRate);

    /// <summary>A critical hit adds the damage once more, and this many percent of it.</summary>
    public float CriticalIncDamageRatio => GetDynamic(AttributeType.CriticalIncDamageRatio);
    public float HitRate => GetDynamic(AttributeType.HitRate);
    public float DodgeRate => GetDynamic(AttributeType.DodgeRate);
    public float Tenacity => GetDynamic(AttributeType.Tenacity);
    public float Armor => GetDynamic(AttributeType.Armor);
    public float ArmorPenetration => GetDynamic(AttributeType.ArmorPenetration);
    public float MagicResistance => GetDynamic(AttributeType.MagicResist);
    public float MagicPenetration => GetDynamic(AttributeType.MagicPenetration);
    /// <summary>
    /// Flags are numbers that start at 0 and count as set from 1 upwards. The test is "at least"
    /// and not "equal", so a flag that has reached 2 still reads as set.
    /// </summary>
    public bool IsIgnoreCollision => GetDynamic(AttributeType.IsIgnoreCollision) >= 1;
    /// <summary>
    /// The card feeds none of the three immunity ratios, so each starts at 0.
    /// </summary>
    public float ImmuneRatioForAny => GetDynamic(AttributeType.ImmuneRatioForAny);
    public float ImmuneRatioForAttack => GetDynamic(AttributeType.ImmuneRatioForAttack);
    public float ImmuneRatioForSkill => GetDynamic(AttributeType.ImmuneRatioForSkill);
    public float IncHealedRatio => GetDynamic(AttributeType.IncHealedRatio);

    /// <summary>Percents of extra healing, by the card id of the healer.</summary>
    public Dictionary<string, float>? IncHealedRadioByCardId =>
        GetDynamic<Dictionary<string, float>>(AttributeType.IncHealedRadioByCardId);

    /// <summary>
    /// Cut to a whole number towards zero: 2.7 gives 2.
    /// </summary>
    public int ExtraRealDamage => (int)GetDynamic(AttributeType.ExtraRealDamage);
    public bool IsAppendKnockback => GetDynamic(AttributeType.IsAppendKnockback) >= 1;
    public float SubdueAirmanRadio => GetDynamic(AttributeType.SubdueAirmanRadio);

    /// <summary>More damage taken: in percent from attacks, as a factor from skills.</summary>
    public float InjuriesRatio => GetDynamic(AttributeType.InjuriesRatio);
    public bool IsInPhague => GetDynamic(AttributeType.IsInPhague) >= 1;
    public bool IsInPlaguedRegeneration => GetDynamic(AttributeType.IsInPlaguedRegeneration) >= 1;
    public bool IsInPoisoning => GetDynamic(AttributeType.IsInPoisoning) >= 1;
    public bool IsInBurn => GetDynamic(AttributeType.IsInBurn) >= 1;
    public bool IsInfectBurn => GetDynamic(AttributeType.IsInfectBurn) >= 1;
    public float DelayInfectBurnTime => GetDynamic(AttributeType.DelayInfectBurnTime);
    public bool IsImmuneBlindness => GetDynamic(AttributeType.IsImmuneBlindness) >= 1;
    public bool IsImmuneNegativeEffect => GetDynamic(AttributeType.IsImmuneNegativeEffect) >= 1;
    public bool IsMute => GetDynamic(AttributeType.IsMute) >= 1;
    public float AppendForbidRecoverTime => GetDynamic(AttributeType.AppendForbidRecoverTime);
    public bool IsAppendIgnoreArmor => GetDynamic(AttributeType.IsAppendIgnoreArmor) >= 1;
    public bool IsIgnoreArmor => GetDynamic(AttributeType.IsIgnoreArmor) >= 1;
    public bool IsIgnoreDodge => GetDynamic(AttributeType.IsIgnoreDodge) >= 1;
    public bool IsIgnoreTenacity => GetDynamic(AttributeType.IsIgnoreTenacity) >= 1;

    /// <summary>The share of the target's whole life that its attacks add.</summary>
    public float AppendDamageHpRatio => GetDynamic(AttributeType.AppendDamageHpRatio);
    /// <summary>
    /// The fraction is dropped here too, so a shield with 0.5 left already reads as 0.
    /// </summary>
    public int ShieldValue => (int)GetDynamic(AttributeType.ShieldValue);

    /// <summary>Charges: each takes one hit whole and throws it back.</summary>
    public int BeatBackShield => (int)GetDynamic(AttributeType.BeatBackShield);
    public float VampireRatio => GetDynamic(AttributeType.VampireRatio);
    public bool IsReboundSkill => GetDynamic(AttributeType.IsReboundSkill) >= 1;
    public float ReboundDamageRatio => GetDynamic(AttributeType.ReboundDamageRatio);
    public float ReboundSkillDamageRatio => GetDynamic(AttributeType.ReboundSkillDamageRatio);
    public bool IsForbidAtk => GetDynamic(AttributeType.IsForbidAtk) >= 1;
    public bool IsForbidHide => GetDynamic(AttributeType.IsForbidHide) >= 1;
    public bool IsForbidRecovered => GetDynamic(AttributeType.IsForbidRecovered) >= 1;
    public bool IsWithMagicSigil => GetDynamic(AttributeType.IsWithMagicSigil) >= 1;
    /// <summary>
    /// Holds the Bid of a unit as a number. It is 0 from the start, so IsWithMagicSigil and not
    /// this id tells whether there is a sigil.
    /// </summary>
    public int MagicSigilCasterBid => (int)GetDynamic(AttributeType.MagicSigilCasterBid);
    public float MagicSigilRatio => GetDynamic(AttributeType.MagicSigilRatio);
    public bool IsForbidCastDeathwhisperSkill => GetDynamic(AttributeType.IsForbidCastDeathwhisperSkill) >= 1;

    /// <summary>The unit that taunts it.</summary>
    public int RidiculedTargetId => (int)GetDynamic(AttributeType.RidiculedTargetId);
    public float RidiculeRange => GetDynamic(AttributeType.RidiculeRange);
    /// <summary>
    /// Ask this before using RidiculedTargetId, which reads 0 from the start and not some special
    /// "nobody".
    /// </summary>
    public bool IsRidicule => GetDynamic(AttributeType.IsRidicule) >= 1;
    public bool IsImmuneSkill => GetDynamic(AttributeType.IsImmuneSkill) >= 1;
    public bool IsInvisible => GetDynamic(AttributeType.IsInvisible) >= 1;

    /// <summary>How many flags it carries.</summary>
    public int Flag => (int)GetDynamic(AttributeType.Flag);
    /// <summary>
    /// The key in the enum is spelled IsWithRevice; search for that to find what sets it.
    /// </summary>
    public bool IsWithRevive => GetDynamic(AttributeType.IsWithRevice) >= 1;
    public bool IsInWeak => GetDynamic(AttributeType.IsInWeak) >= 1;

    /// <summary>The unit that it gathers round.</summary>
    public int GatherTargetId => (int)GetDynamic(AttributeType.GatherTargetId);
    /// <summary>
    /// The flag that belongs to GatherTargetId, whose starting 0 does not by itself say that there
    /// is no target.
    /// </summary>
    public bool Gather => GetDynamic(AttributeType.Gather) >= 1;
    public bool IsImmuneSkillWithOutDispel => GetDynamic(AttributeType.IsImmuneSkillWithOutDispel) >= 1;
    public bool IgnoreAffectMoveSkill => GetDynamic(AttributeType.IgnoreAffectMoveSkill) >= 1;
    /// <summary>
    /// Reads the key BossAttack, which lacks the "Is" and "Can" of the property.
    /// </summary>
    public bool IsBossCanAttack => GetDynamic(AttributeType.BossAttack) >= 1;
    public bool IsInIgnore => GetDynamic(AttributeType.IsInIgnore) >= 1;
    /// <summary>
    /// Its key is also the upper end of UnitAttributes, so moving it in the enum changes which
    /// attributes get a starting zero.
    /// </summary>
    public bool IsImmunePhague => GetDynamic(AttributeType.IsImmunePhague) >= 1;

    // For scripts only.
    public float OriginIntelligence => GetOrigin(AttributeType.Strength);
    public float OriginAgile => GetOrigin(AttributeType.Agile);
    public float OriginAttackRange => GetOrigin(AttributeType.AttackRange);
    public float OriginSightRange => GetOrigin(AttributeType.SightRange);
    public float OriginCritRate => GetOrigin(AttributeType.CriticalRate);
    /// <summary>
    /// The hit rate that the unit came with, although the name lacks "Origin"; HitRate is the one
    /// that statuses change.
    /// </summary>
    public float NormalHitRate => GetOrigin(AttributeType.HitRate);

    /// <summary>
    /// Called from init before the view and the status manager are set up, so both find the
    /// attributes filled.
    /// </summary>
    private void InitAttributes(ArmyCardModel card)
    {
        // Has to come first: after the card's values it would set them back to 0. What no later
        // line names, such as flags, shields and immunities, keeps this zero.
        foreach (var type in UnitAttributes)
            InitAttribute(type, 0f);
        InitAttribute(AttributeType.AttackMode, (int)card.ModeOfAttack);
        // The life it has now, which may differ from the maximum. With 300 life and a card maximum
        // of 500, MaxHp becomes 500; with 800 life it becomes 800, so life never starts above the
        // maximum.
        InitAttribute(AttributeType.Hp, card.HealthPoint);

        // A transfigured unit brings its life along, which may be more than the new card has.
        InitAttribute(AttributeType.MaxHp, Math.Max(card.MaxHp, card.HealthPoint));
        // Stored as the card gives it; the floor of 0 is applied only when Strength is read.
        InitAttribute(AttributeType.Strength, card.Attack);
        InitAttribute(AttributeType.Intell, card.Attack);
        // GetAttackCooldown turns this into seconds: 2 gives 0.5 between attacks, while 0 gives
        // -1, a unit that never attacks.
        InitAttribute(AttributeType.Agile, card.Agile);
        InitAttribute(AttributeType.MoveSpeed, card.Velocity);
        InitAttribute(AttributeType.AttackRange, card.AttackRange);
        InitAttribute(AttributeType.SightRange, card.SightRange);
        InitAttribute(AttributeType.CriticalRate, card.Critical);
        InitAttribute(AttributeType.CriticalIncDamageRatio, CriticalBonus);
        InitAttribute(AttributeType.HitRate, card.HitRate);
        InitAttribute(AttributeType.DodgeRate, card.DodgeRate);
        InitAttribute(AttributeType.Tenacity, card.Tenacity);
        InitAttribute(AttributeType.Armor, card.Armor);
        InitAttribute(AttributeType.ArmorPenetration, card.ArmorPenetration);
        InitAttribute(AttributeType.MagicResist, card.MagicResist);
        InitAttribute(AttributeType.MagicPenetration, card.MagicPenetration);
        // The one entry that is a table and not a number, which is why its property asks
        // GetDynamic for that type. Each unit gets a new one, so percents written for one healer's
        // card do not show up on other units.
        InitAttribute(AttributeType.IncHealedRadioByCardId, new Dictionary<string, float>());
    }
}
