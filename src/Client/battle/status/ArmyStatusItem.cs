namespace BattleLogic;

/// <summary>A status while it lasts on its owner. One that acts once and is done never gets an item.</summary>
public sealed class ArmyStatusItem(ArmyStatus status, int tick)
{
    public readonly ArmyStatus status = status;
    public readonly int beginTick = tick;
    public EffectCreateResult? effectResult;

    /// <summary>When the running interval of a repeating status began.</summary>
    public int lastSecondTick = tick;
    public bool isRequestRemoving;

    /// <summary>By how much the status changed its attribute, which is what its removal takes back.</summary>
    public float restoreParam;

    /// <summary>The status as a text. It does not change while it lasts.</summary>
    public string Text => field ??= status.Serialize();

    /// <summary>The cards whose cost the status changed, those made while it lasted too.</summary>
    public List<string> ChangedCardPrids => field ??= [];

    /// <summary>How long it neither repeats nor ends; 0 when it is due.</summary>
    public int MillisecondsToRest(int now)
    {
        float untilNext = status.everyInterval > 0 ? status.everyInterval * 1000f - (now - lastSecondTick) : int.MaxValue;
        return (int)Math.Clamp(Math.Min(untilNext, MillisecondsToEnd(now)), 0, int.MaxValue);
    }

    public int MillisecondsToEnd(int now) => status.durationType == SkillDurationType.Normal
        ? (int)Math.Clamp(status.duration * 1000 - (now - beginTick), 0, int.MaxValue)
        : int.MaxValue;
}

/// <param name="removeParams">Handed to the end of a movement. It must not contain ';' or ','.</param>
public readonly record struct ArmyStatusItemForRemove(int globalId, string? removeParams = null);
