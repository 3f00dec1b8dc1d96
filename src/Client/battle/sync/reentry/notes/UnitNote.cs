namespace BattleLogic;

/// <summary>What a unit's own text does not say: <see cref="ReEnterArmieStatu"/> has its place and its life.</summary>
public sealed class UnitNote : ZrStringBasedSerialize
{
    public int bid;

    /// <summary>The player whom it serves now.</summary>
    public string commander = "";
    public StatusesNote? statuses;

    /// <summary>By id, how long each of its skills cools down yet; and those that it has spent.</summary>
    public Dictionary<int, float>? cooldowns;
    public List<int>? spentSkills;

    /// <summary>What it has been through, and how often who has struck it, as far as its skills go by that.</summary>
    public int[]? past;
    public Dictionary<int, int>? hits;

    /// <summary>0 for one that no clock runs out on.</summary>
    public float secondsToLive;

    protected override void OnStreaming()
    {
        Stream(ref bid);
        StreamText(ref commander);
        Stream(ref statuses);
        Stream(ref cooldowns);
        Stream(ref spentSkills);
        Stream(ref past);
        Stream(ref hits);
        Stream(ref secondsToLive);
    }
}
