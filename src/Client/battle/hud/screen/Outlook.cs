namespace BattleLogic;

/// <summary>
/// How good the own side's chance to win is, weighed as the battles of robots were won and lost: who stands on the field, and how near
/// to the other's camp, says more than a few wounds of that camp. Only the last of a crystal's life counts for much.
/// </summary>
internal sealed class Outlook
{
    private const float ArmyCounts = 2.5f, CrystalCounts = 2.5f, TowersCount = 1.6f, CardCounts = 0.1f;

    /// <summary>A first soldier alone is no lead yet.</summary>
    private const float SmallArmy = 600;

    /// <summary>Who has so many cards more will not need them all.</summary>
    private const int ManyCards = 5;

    /// <summary>
    /// How much of a small change on the field shows at once. Most of it comes and goes with each blow; but when a spell fells an army,
    /// all of it shows.
    /// </summary>
    private const float ArmyPerLook = 0.35f;

    /// <summary>Behind shields less is lost yet.</summary>
    private const float WhileShielded = 0.8f;

    /// <summary>
    /// Whoever is beaten on the field is not clearly ahead any more, whatever has been taken before: so much of a lead in the field makes
    /// the other's whole lead no more than a slight one.
    /// </summary>
    private const float Turn = 0.25f, WhileBeaten = 0.8f, Unbeaten = 4;

    /// <summary>
    /// So many enemies on the own half do the same, even if theirs is the weaker army: nobody whose half is overrun feels clearly ahead.
    /// </summary>
    private const float Overrun = 4;

    /// <summary>Once both crystals burn, towers gain little more, and the crystal with less life is the first to go.</summary>
    private const float TowersWhileBurning = 0.3f, FlamesCount = 6;

    private float _armyLead;

    /// <summary>Who stands on the other's half.</summary>
    private int _ownRaiders, _otherRaiders;

    /// <summary>Both have met: before that, there is nothing to compare.</summary>
    public static bool HaveMet => HasFought(CardFaction.Local) && HasFought(CardFaction.Opponent);

    /// <summary>How strong the side's troops and heroes are.</summary>
    public static float ArmyOf(CardFaction side) => ForceOf(side, static _ => 1);

    /// <summary>To be called twice a second.</summary>
    public void LookAtField()
    {
        float own = ForceOf(CardFaction.Local, Reach), other = ForceOf(CardFaction.Opponent, Reach);
        float lead = (own - other) / (own + other + SmallArmy), change = Math.Abs(lead - _armyLead);
        _armyLead = float.Lerp(_armyLead, lead, Math.Clamp(2 * change, ArmyPerLook, 1));
        (_ownRaiders, _otherRaiders) = (RaidersOf(CardFaction.Local), RaidersOf(CardFaction.Opponent));
    }

    /// <returns>From 0 to 1.</returns>
    public float ChanceOf(BattleFieldPlayerUICtrl own, BattleFieldPlayerUICtrl other, BattleFieldController field)
    {
        int cards = Math.Clamp(own.CardsLeft - other.CardsLeft, -ManyCards, ManyCards);
        float camps = field.AreCrystalsBurning ? BurningLead(own, other) : CampOf(own) - CampOf(other);
        float lead = camps + ArmyCounts * _armyLead + CardCounts * cards;
        if (lead * _armyLead < 0)
        {
            float most = MostLead(Math.Abs(_armyLead) / Turn);
            lead = Math.Clamp(lead, -most, most);
        }
        lead = Math.Clamp(lead, -MostLead(_ownRaiders / Overrun), MostLead(_otherRaiders / Overrun));
        return 1 / (1 + MathF.Exp(-lead * (field.AreCampsShielded ? WhileShielded : 1)));
    }

    /// <param name="trouble">From 0 for none; 1 is enough.</param>
    private static float MostLead(float trouble) => float.Lerp(Unbeaten, WhileBeaten, Math.Min(1, trouble));

    private static int RaidersOf(CardFaction side)
    {
        int count = 0;
        foreach (var unit in ArmyHelper.GetFriends(side, onlyAlive: true))
        {
            if (!unit.IsStructure && Reach(unit) > 1)
                count++;
        }
        return count;
    }

    private static float CampOf(BattleFieldPlayerUICtrl player)
    {
        float lost = 1 - player.CrystalShare;
        return TowersCount * player.TowersShare - CrystalCounts * lost * lost;
    }

    private static float BurningLead(BattleFieldPlayerUICtrl own, BattleFieldPlayerUICtrl other) =>
        TowersWhileBurning * (own.TowersShare - other.TowersShare)
        + FlamesCount * (own.CrystalShare - other.CrystalShare) / Math.Max(own.CrystalShare + other.CrystalShare, 0.01f);

    private static bool HasFought(CardFaction side)
    {
        foreach (var unit in ArmyFrameBuffer.GetAllArmies())
        {
            if (unit.Faction == side && unit.Hp < unit.MaxHp)
                return true;
        }
        return false;
    }

    private static float ForceOf(CardFaction side, Func<ArmyBaseModel, float> weight)
    {
        float force = 0;
        foreach (var unit in ArmyHelper.GetFriends(side, onlyAlive: true))
        {
            if (!unit.IsStructure)
                force += MathF.Sqrt(unit.Hp * unit.Strength) * weight(unit);
        }
        return force;
    }

    /// <summary>From a half at the own end of the field to one and a half at the other's gate.</summary>
    private static float Reach(ArmyBaseModel unit)
    {
        float forward = -unit.Position.Z / BattleFieldModel.kFieldMaxZ / 2;
        return 1 + Math.Clamp(ArmyHelper.IsOwnSide(unit.Faction) ? forward : -forward, -0.5f, 0.5f);
    }
}
