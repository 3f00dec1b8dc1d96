namespace BattleLogic;

/// <summary>A status in force.</summary>
public sealed class StatusNote : ZrStringBasedSerialize
{
    /// <summary>The text of the <see cref="ArmyStatus"/>.</summary>
    public string status = "";
    public float secondsLeft, secondsSinceRepetition;

    /// <summary>By how much it has changed its attribute, and the cards whose cost it has changed.</summary>
    public float change;
    public List<string>? cards;

    protected override void OnStreaming()
    {
        StreamText(ref status);
        Stream(ref secondsLeft);
        Stream(ref secondsSinceRepetition);
        Stream(ref change);
        Stream(ref cards);
    }
}

/// <summary>The statuses of a unit or a player in their order, and every attribute that is not as it was at first.</summary>
public sealed class StatusesNote : ZrStringBasedSerialize
{
    public List<StatusNote>? statuses;
    public Dictionary<int, float>? attributes;

    protected override void OnStreaming()
    {
        Stream(ref statuses);
        Stream(ref attributes);
    }
}
