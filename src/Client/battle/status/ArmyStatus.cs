namespace BattleLogic;

/// <summary>The extra values of a status. The numbers travel.</summary>
public enum StatusExtParamType { None, ForEffectMove, ForBetry, ForSummonSkill = 4, ForAddMyAtkAndHp2Caster, ForDraw }

/// <summary>
/// A buff, a debuff, a blow or a heal, as it is requested, sent and kept. It does exactly one of three things: it changes an
/// attribute, it moves or holds its owner, or it runs an event.
/// </summary>
public sealed partial class ArmyStatus : ZrStringBasedSerialize
{
    /// <summary>Given when the status is requested.</summary>
    public int globalId;
    public NetCasterData casterData = null!;
    public int skillId;

    /// <summary>The amount of an attribute change, or the parameters of a movement or an event.</summary>
    public string affectParam = "";

    /// <summary>Set while the request is prepared, for a status that must not be sent after all.</summary>
    public bool dontRequest;

    /// <summary>The target's health at the request; -1 when not given.</summary>
    public float currentHp = -1;
    public AttributeType attriType;
    public AttributeChangeType attriChangeType;
    public AttributeConflictResolution conflictResolution;
    public DamageType damageType;
    public AffectMoveType statusMoveType;
    public AffectEventType eventType;
    public AffectType affectType;
    public bool isNegative;

    /// <summary>Seconds; 0 for a change that is made once and kept; less for one that an event ends.</summary>
    public float duration;

    /// <summary>The status may be dispelled.</summary>
    public bool isDispelled;

    /// <summary>The effect that loops while the status lasts; empty or "0" for none.</summary>
    public string effectPath = "";
    public string soundPath = "";
    public BuffAnchor buffAnchor;

    /// <summary>Whole seconds between repetitions; 0 for none.</summary>
    public int everyInterval;
    public string desc = "";
    public string statusExtParam = "";

    private Dictionary<int, string>? _customData;

    public SkillDurationType durationType => SkillInfo.GetSkillDurationType(duration);

    public void SetCustomData(StatusExtParamType key, string value) => (_customData ??= [])[(int)key] = value;

    public string? GetCustomData(StatusExtParamType key) => _customData?.GetValueOrDefault((int)key);

    /// <summary>Leaves what is left of a status that has run for so long. One that is due still ends by itself.</summary>
    public void Shorten(float seconds)
    {
        if (durationType == SkillDurationType.Normal)
            duration = Math.Max(duration - seconds, 0.1f);
        if (eventType == AffectEventType.AfterTimeDestroySelf)
            affectParam = AmountText(Math.Max(LogicUtils.GetParameterByIndex(affectParam, 0) - seconds, 0));
    }

    public string GenDebugMsg() =>
        $"""
        globalId:{globalId}
        casterData: [bid]{casterData.bid} [pid]{casterData.pid} [prid]{casterData.prid}affectParam:{affectParam}
        dontRequest:{dontRequest}
        attriType:{attriType}
        attriChangeType:{attriChangeType}
        conflictResolution:{conflictResolution}
        damageType:{damageType}
        statusMoveType:{statusMoveType}
        eventType:{eventType}
        isNegative:{isNegative}
        duration:{ValueText.Of(duration)}
        effectPath:{effectPath}
        soundPath:{soundPath}
        buffAnchor:{buffAnchor}
        isEverySecond:{everyInterval}
        isDispelled:{isDispelled}
        desc:{desc}
        currentHp:{ValueText.Of(currentHp)}

        """;

    /// <summary>The local server's RelayedStatus reads the same fields, up to the duration.</summary>
    protected override void OnStreaming()
    {
        var caster = (NetCasterData?)casterData;
        Stream(ref globalId);
        Stream(ref caster);
        casterData = caster ?? new NetCasterData();
        Stream(ref skillId);
        StreamText(ref affectParam);
        Stream(ref dontRequest);
        Stream(ref currentHp);
        StreamEnum(ref attriType);
        StreamEnum(ref attriChangeType);
        StreamEnum(ref conflictResolution);
        StreamEnum(ref damageType);
        StreamEnum(ref statusMoveType);
        StreamEnum(ref eventType);
        Stream(ref isNegative);
        Stream(ref duration);
        StreamText(ref effectPath);
        StreamText(ref soundPath);
        StreamEnum(ref buffAnchor);
        Stream(ref everyInterval);
        Stream(ref isDispelled);
        StreamText(ref desc);
        StreamEnum(ref affectType);
        StreamText(ref statusExtParam);
        Stream(ref _customData);
    }
}
