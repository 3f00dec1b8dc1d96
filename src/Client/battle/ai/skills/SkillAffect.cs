namespace BattleLogic;

/// <summary>The template of one status that a skill puts on its targets.</summary>
public sealed class SkillAffect
{
    private const int Positions = 22;

    public int skillId;
    public int skillLv;
    public int id;
    public string desc = "";

    /// <summary>The amount of an attribute change, or the parameters of a movement or an event.</summary>
    public string affectParam = "";
    public string suffer_effect_path = "";
    public BuffAnchor buff_anchor;
    public string suffer_sound_path = "";

    /// <summary>Seconds; 0 and less are a <see cref="SkillDurationType"/>.</summary>
    public float duration;
    public AttributeType attriType;
    public AttributeChangeType attriChangeType;
    public AttributeConflictResolution conflictResolution;
    public DamageType damageType;

    /// <summary>Whole seconds between repetitions; 0 for none.</summary>
    public int everyInterval;
    public AffectMoveType statusMoveType;
    public AffectType affectType;
    public AffectEventType eventType;
    public bool isNegative;

    /// <summary>The chance to hit, in percent.</summary>
    public int hitRatio;
    public bool isDispelled;
    public string statusExtParam = "";

    internal SkillAffect With(string parameter)
    {
        var copy = (SkillAffect)MemberwiseClone();
        copy.affectParam = parameter;
        return copy;
    }

    internal static SkillAffect Read(List<object?> list)
    {
        if (list.Count < Positions)
            throw new FormatException($"an affect has {Positions} positions, not {list.Count}");

        // Nothing is kept of this one, but a text here shows that the positions have slipped.
        Int(10);
        return new SkillAffect
        {
            skillId = Int(0),
            skillLv = Int(1),
            id = Int(2),
            affectParam = Text(3),
            attriType = (AttributeType)Int(4),
            attriChangeType = (AttributeChangeType)Int(5),
            damageType = (DamageType)Int(6),
            conflictResolution = (AttributeConflictResolution)Int(7),
            everyInterval = Int(8),
            isDispelled = Text(9) == "1",
            suffer_effect_path = Text(11),
            buff_anchor = (BuffAnchor)Int(12),
            suffer_sound_path = Text(13),
            statusMoveType = (AffectMoveType)Int(14),
            eventType = (AffectEventType)Int(15),
            isNegative = Int(16) == 1,
            hitRatio = Int(17),
            duration = RecordReader.ParseFloat(Text(18), "duration"),
            desc = Text(19),
            affectType = (AffectType)Int(20),
            statusExtParam = Text(21),
        };

        string Text(int position) => ValueText.Of(list[position] ?? throw new FormatException($"position {position} is null"));

        int Int(int position) => RecordReader.ParseInt(Text(position), "affect");
    }
}
