namespace BattleLogic;

/// <summary>What a tip says of one unit, beside what its card says of all.</summary>
internal static class UnitWords
{
    private const string Gap = "     ";

    /// <summary>Its life and attack, with the card's where they differ, its shield, and which other cards act on it.</summary>
    public static string Of(ArmyBaseModel unit)
    {
        string life = Line(LangDicCardInfo.propertyStrHp, $"{unit.Hp} / {unit.MaxHp}", unit.MaxHp, unit.OriginMaxHp);
        var blow = unit.CardModel.IsHealer ? LangDicCardInfo.propertyStrCure : LangDicCardInfo.propertyStrAtk;
        int strength = Round(unit.Strength);
        string attack = unit.ModeOfAttack == AttackMode.NoAtk ? ""
            : Gap + Line(blow, $"{strength}", strength, Round(unit.OriginStrength));
        string shield = unit.ShieldValue > 0 ? "\n" + LangDicBattlefield.shieldLeft.Format(unit.ShieldValue) : "";
        return life + attack + shield + string.Concat(CardsOn(unit));
    }

    /// <summary>The same for a unit that is no longer as its card says, or bears a sign that one may wonder about; empty for any other.</summary>
    public static string OnChanges(ArmyBaseModel unit) =>
        unit.MaxHp != unit.OriginMaxHp || Round(unit.Strength) != Round(unit.OriginStrength) || unit.ShieldValue > 0 || CardsOn(unit).Any()
            ? Of(unit) : "";

    private static int Round(float attack) => (int)MathF.Round(attack);

    private static string Line(ZrLanguageKey<LangDicCardInfo> name, string now, int full, int onCard) =>
        name.value + ZrLanguageHelper.Colon + now
        + (full == onCard ? "" : " " + ZrLanguageHelper.InParentheses(LangDicBattlefield.onItsCard.Format(onCard)));

    /// <summary>Those that have put the signs there that one sees on a unit.</summary>
    private static IEnumerable<string> CardsOn(ArmyBaseModel unit) =>
        (from item in unit.StatusManager.LstStatusItems
         where item.status.effectPath is not ("" or "0")
         let card = BattleCardManager.inst.GetModelByPrId(item.status.casterData.prid)
         where card != null && card.CardId != unit.CardModel.CardId && card.Gist != ""
         select $"\n{card.Name}{ZrLanguageHelper.Colon}{card.Gist}").Distinct();
}
