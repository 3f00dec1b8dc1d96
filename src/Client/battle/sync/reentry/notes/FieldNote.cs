namespace BattleLogic;

/// <summary>The part of a battle's snapshot that tells what is on the field, but for the units' places and lives.</summary>
public sealed class FieldNote : ZrStringBasedSerialize
{
    /// <summary>The newest unit of the last play that had run.</summary>
    public long lastPlay;
    public int lastStatusId;
    public List<UnitNote>? units;
    public List<CastNote>? casts;

    /// <summary>The parameters of the commands that have made cards during the fight.</summary>
    public List<string[]>? madeCards;

    /// <summary>By <see cref="NeutralRoadType"/>, for how many seconds its monsters have been dead.</summary>
    public Dictionary<int, int>? emptyDens;
    public int neutralWave;
    public NetCasterData? neutralKiller;

    protected override void OnStreaming()
    {
        Stream(ref lastPlay);
        Stream(ref lastStatusId);
        Stream(ref units);
        Stream(ref casts);
        Stream(ref madeCards);
        Stream(ref emptyDens);
        Stream(ref neutralWave);
        Stream(ref neutralKiller);
    }
}

/// <summary>A skill that is at work on the field.</summary>
public sealed class CastNote : ZrStringBasedSerialize
{
    public NetCasterData? caster;
    public int skill, level;

    /// <summary>As team One sees the field.</summary>
    public string place = "";
    public float seconds;

    protected override void OnStreaming()
    {
        Stream(ref caster);
        Stream(ref skill);
        Stream(ref level);
        StreamText(ref place);
        Stream(ref seconds);
    }
}
