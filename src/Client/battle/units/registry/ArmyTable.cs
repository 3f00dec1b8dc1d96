namespace BattleLogic;

/// <summary>Units by faction, then card type, then order of filing. Ties in every search are settled by this order.</summary>
internal sealed class ArmyTable
{
    private readonly List<ArmyBaseModel> _armies = [];

    public void Add(ArmyBaseModel army)
    {
        int place = _armies.Count;
        while (place > 0 && RankOf(_armies[place - 1]) > RankOf(army))
            place--;
        _armies.Insert(place, army);
        ArmyFrameBuffer.MarkDirty();
    }

    public bool Remove(ArmyBaseModel army)
    {
        ArmyFrameBuffer.MarkDirty();
        return _armies.Remove(army);
    }

    /// <summary>Units whose objects were destroyed behind the register's back are dropped on the way.</summary>
    public void CopyTo(List<ArmyBaseModel> list)
    {
        _armies.RemoveAll(static army => army.IsDestroyed);
        list.AddRange(_armies);
    }

    private static int RankOf(ArmyBaseModel army) => (int)army.Faction * (int)CardType.End + (int)army.TypeOfArmy;
}
