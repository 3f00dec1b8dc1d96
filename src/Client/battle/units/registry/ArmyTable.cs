namespace BattleLogic;

/// <summary>Units by faction, then card type, then order of filing. Ties in every search are settled by this order.</summary>
public sealed class ArmyTable : SortedList<(CardFaction Faction, CardType Type), List<ArmyBaseModel>>
{
    /// <summary>Units whose objects were destroyed behind the register's back are dropped on the way.</summary>
    public void CopyTo(List<ArmyBaseModel> list)
    {
        for (int i = 0; i < Count; i++)
        {
            var armies = GetValueAtIndex(i);
            armies.RemoveAll(static army => army.IsDestroyed);
            list.AddRange(armies);
        }
    }
}
