namespace BattleLogic;

/// <summary>
/// Both camps begin a battle behind shields. The player hears of them when his troops first strike one in vain, and when they are gone.
/// A crystal that throws its besiegers back is told of too.
/// </summary>
internal sealed class CampShields
{
    /// <summary>A blow does all but nothing against so much; what cards give is far less.</summary>
    private const float ShieldArmour = 300;

    private float? _enemysLife;
    private bool _areUp, _isTold;

    /// <summary>To be called about once a second.</summary>
    public void Follow()
    {
        var camps = ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => unit.TypeOfArmy is CardType.Crystal or CardType.Tower);
        float life = camps.Where(unit => !ArmyHelper.IsOwnSide(unit.Faction)).Sum(unit => unit.Hp);
        bool areUp = camps.Exists(unit => unit.TypeOfArmy == CardType.Crystal && unit.Armor >= ShieldArmour);

        if (areUp && life < _enemysLife && !_isTold)
        {
            _isTold = true;
            Tell(LangDicBattlefield.shieldsHold);
        }
        if (_areUp && !areUp)
            Tell(LangDicBattlefield.shieldsDown);
        (_areUp, _enemysLife) = (areUp, life);
    }

    public static void OnIssueSkill(ArmyBaseModel caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        if (caster.TypeOfArmy == CardType.Crystal && skill.Base.SkillTrigger == SkillTrigger.OnEveryLoseXBlood)
            Tell(ArmyHelper.IsOwnSide(caster.Faction) ? LangDicBattlefield.crystalStrikesBack : LangDicBattlefield.enemyCrystalStrikesBack);
    }

    private static void Tell(ZrLanguageKey<LangDicBattlefield> text) =>
        AlertManager.ShowBattleTip(text.value, Color.Black, Color.White);
}
