using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>
/// A battle in which nobody acts unless a test wakes them: camps hold their fire, units stand where they are put.
/// </summary>
public abstract class UnitTest : BattleTest
{
    protected const int Footmen = 101, Archers = 102, Lancers = 104, Maren = 105, Aldith = 107, Watchtower = 109,
        ArrowStorm = 110;
    protected const int Owl = 603, Golem = 604, Palisade = 608;

    protected static ArmyBaseModel OurCrystal => ArmyHelper.GetFriendBoss(CardFaction.Local)!;

    protected static ArmyBaseModel TheirCrystal => ArmyHelper.GetFriendBoss(CardFaction.Opponent)!;

    protected static CardBaseModel CardOf(BattlePlayerCtrl side, int cardId) => Sparring.CardOf(side, cardId);

    /// <summary>Attributes and their values, as in "Armor=50 Hp=30".</summary>
    protected static ArmyBaseModel Set(ArmyBaseModel unit, string attributes)
    {
        foreach (var (type, value) in Attributes(attributes))
            unit.InitAttribute(type, value);
        return unit;
    }

    protected static IEnumerable<(AttributeType Type, float Value)> Attributes(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('='))
            .Select(pair => (Enum.Parse<AttributeType>(pair[0]), float.Parse(pair[1])));

    protected static void Hit(ArmyBaseModel victim, NetCasterData caster, float damage, DamageType type = DamageType.Bleeding) =>
        victim.StatusManager.RequestAddStatus(ArmyStatus.CreateAttackStatus(caster, type, damage, victim.Hp), true);

    protected static void Kill(ArmyBaseModel victim, ArmyBaseModel killer, DamageType type = DamageType.SkillDamage) =>
        Hit(victim, killer.ConvertToCasterData(), 1e6f, type);

    /// <summary>Both sides have these cards, and the usual ones.</summary>
    protected void Truce(params int[] cards) => Truce(new Sparring(), cards);

    protected void Truce(Sparring sparring, params int[] cards)
    {
        int[] deck = [.. cards.Union([Footmen, Archers, Lancers, Maren, Aldith, Watchtower, ArrowStorm, Owl, Golem, Palisade])];
        Fight(sparring with { Ours = deck, Theirs = deck });
        RunUntil(() => ArmyHelper.GetAliveArmies().All(unit => unit.IsFinishBorn));
        ArmyHelper.Foreach(ArmyHelper.GetAliveArmies(), unit => unit.ctrl.DestroyAI());
    }

    /// <summary>One unit of the card, at once and without an AI. It is not born until <see cref="AwaitBirths"/>.</summary>
    protected ArmyBaseModel Stand(BattlePlayerCtrl side, int cardId, float x = 0, float z = 0, string attributes = "") =>
        Set(Sparring.Stand(side, cardId, new Vector3(x, 0, z)), attributes);

    protected ArmyCardModel ReadyCard(BattlePlayerCtrl side, int cardId, float x, float z) =>
        Sparring.ReadyCard(side, cardId, new Vector3(x, 0, z));

    protected void AwaitBirths() => RunUntil(() => ArmyHelper.GetAliveArmies().All(unit => unit.IsBorn));
}
