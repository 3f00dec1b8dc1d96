namespace BattleLogic;

/// <summary>
/// A battle that nobody wins is ended by a fire that the crystals themselves have among their skills. Whoever is there is told of it
/// while there is time to get ahead, shortly before, and when it burns. A foe of the story or a legend has no such crystal, so there
/// only the player's burns.
/// </summary>
public sealed class LastFire
{
    private static readonly int[] SecondsOfWarning = [60, 10];

    private int _warnings;

    public bool IsBurning { get; private set; }

    public static bool IsFire(SkillInfo skill) => skill.Base.SkillTrigger == SkillTrigger.ByCD
        && skill.SkillAffects.Any(affect => affect is { attriType: AttributeType.Hp, isNegative: true, everyInterval: > 0 });

    /// <summary>A crystal that burns has no strength left to throw its besiegers back.</summary>
    public static bool BurnsAt(ArmyBaseModel crystal) => crystal.skillHandler.OrNull()?.SkillInfos.FirstOrDefault(IsFire) is { } fire
        && crystal.StatusManager.LstStatusItems.Any(item => item.status.skillId == fire.ID);

    /// <summary>To be called about once a second.</summary>
    public void Follow()
    {
        if (IsBurning)
            return;

        float left = float.MaxValue;
        bool isOursAlone = true;
        foreach (var crystal in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (crystal.TypeOfArmy != CardType.Crystal || crystal.skillHandler.OrNull()?.SkillInfos.FirstOrDefault(IsFire) is not { } fire)
                continue;
            IsBurning |= BurnsAt(crystal);
            left = Math.Min(left, fire.CooldownTimer);
            isOursAlone &= ArmyHelper.IsOwnSide(crystal.Faction);
        }

        if (IsBurning)
        {
            Tell((isOursAlone ? LangDicBattlefield.ownFireBurns : LangDicBattlefield.fireBurns).value);
        }
        else if (left > 0 && SecondsOfWarning.Count(seconds => left <= seconds) is var due && due > _warnings)
        {
            _warnings = due;
            Tell((isOursAlone ? LangDicBattlefield.ownFireComes : LangDicBattlefield.fireComes).Format((int)MathF.Ceiling(left)));
        }
    }

    private static void Tell(string text) => AlertManager.ShowBattleTip(text, Color.Black, Color.White);
}
