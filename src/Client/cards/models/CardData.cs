/*
 * Carries plain values without any logic, and CardInfo lists them whole and by side.
 */
namespace Arvenhold.Client.Cards;

/// <summary>A card's attributes as one flat record. For scripts only.</summary>
public sealed class CardData
{
    public int id;
    public int strength;
    public int intelligence;
    public float agile;
    public float moveSpeed;
    public int maxHealthPoint;
    public int healthPoint;
    public float normalVolectiy;
    /// <summary>
    /// Whole, unlike the float Cost of a CardBaseModel: 2.5 does not fit here.
    /// </summary>
    public int cost;
    public int rarity;
    public int level;
    public CardFaction faction;
    public ArmyServices services;
    /// <summary>
    /// Left unset it is 0, which is Terrans; Undefined is -1.
    /// </summary>
    public CardRace race;
    public string name = "";
    public Vector2 coordinary;
    public float attackRange;
    public float critRate;
    public float hitRate;
    public float tenacity;
    public float dodgeRate;
}
