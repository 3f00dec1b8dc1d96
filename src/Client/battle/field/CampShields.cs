namespace BattleLogic;

/// <summary>
/// Both camps begin a battle behind shields. The player hears of them when his troops first strike one in vain, and when they are gone.
/// Crystals of such camps also throw their besiegers back once half of their life is gone, which is told too.
/// </summary>
internal sealed class CampShields
{
    /// <summary>A blow does all but nothing against so much; what cards give is far less.</summary>
    private const float ShieldArmour = 300;

    private readonly HashSet<CardFaction> _struckBack = [];
    private float? _enemysLife;
    private bool _areUp, _wereUp, _isTold;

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
        (_areUp, _wereUp, _enemysLife) = (areUp, _wereUp || areUp, life);

        if (_wereUp && camps.Find(IsStrikingBack) is { } crystal && _struckBack.Add(crystal.Faction))
            Tell(ArmyHelper.IsOwnSide(crystal.Faction) ? LangDicBattlefield.crystalStrikesBack : LangDicBattlefield.enemyCrystalStrikesBack);
    }

    private bool IsStrikingBack(ArmyBaseModel unit) =>
        unit.TypeOfArmy == CardType.Crystal && unit.Hp <= unit.MaxHp / 2 && !_struckBack.Contains(unit.Faction);

    private static void Tell(ZrLanguageKey<LangDicBattlefield> text) =>
        AlertManager.ShowBattleTip(text.value, Color.Black, Color.White);
}
