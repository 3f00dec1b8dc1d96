namespace BattleLogic;

/// <summary>
/// Both camps begin a battle behind shields, whose seconds are counted at the crystals and towers. The player hears of them before
/// the first troops march, and when they are gone. A crystal that throws its besiegers back is told of too.
/// </summary>
internal sealed class CampShields
{
    /// <summary>Little of a blow is left against so much; what cards give is far less.</summary>
    private const float ShieldArmour = 200;

    private readonly Dictionary<ArmyBaseModel, ShieldClock> _clocks = [];

    public bool AreUp { get; private set; }

    /// <summary>To be called about once a second.</summary>
    public void Follow()
    {
        int left = 0;
        foreach (var structure in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (structure.TypeOfArmy is not (CardType.Crystal or CardType.Tower))
                continue;
            int seconds = SecondsShielded(structure);
            Count(structure, seconds);
            left = Math.Max(left, seconds);
        }

        bool areUp = left > 0;
        if (areUp && !AreUp)
            Tell(LangDicBattlefield.shieldsHold.Format(left));
        if (AreUp && !areUp)
            Tell(LangDicBattlefield.shieldsDown.value);
        AreUp = areUp;
    }

    public static void OnIssueSkill(ArmyBaseModel caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        if (caster.TypeOfArmy == CardType.Crystal && skill.Base.SkillTrigger == SkillTrigger.OnEveryLoseXBlood)
            Tell((ArmyHelper.IsOwnSide(caster.Faction) ? LangDicBattlefield.crystalStrikesBack : LangDicBattlefield.enemyCrystalStrikesBack).value);
    }

    private static int SecondsShielded(ArmyBaseModel structure) =>
        structure.Armor < ShieldArmour ? 0 : (int)MathF.Ceiling(structure.StatusManager.SecondsLeftOf(AttributeType.Armor));

    private static void Tell(string text) => AlertManager.ShowBattleTip(text, Color.Black, Color.White);

    private void Count(ArmyBaseModel structure, int seconds)
    {
        if (!_clocks.TryGetValue(structure, out var clock))
        {
            if (seconds == 0 || ShieldClock.Show(structure) is not { } made)
                return;
            _clocks[structure] = clock = made;
        }
        clock.OrNull()?.Tell(seconds);
    }
}
