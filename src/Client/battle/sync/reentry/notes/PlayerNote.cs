namespace BattleLogic;

/// <summary>
/// The part of a battle's snapshot that tells what a player holds. Skills move cards and energy in more ways than anybody could
/// work out who has not been there. Cards are prIds.
/// </summary>
public sealed class PlayerNote : ZrStringBasedSerialize
{
    /// <summary>The pile's top is first. Drawn cards lie in it until they arrive.</summary>
    public List<string>? hand, pile, arriving;

    /// <summary>Those that are paid for and put away, but whose plays the server had not passed on yet.</summary>
    public List<string>? sent;

    /// <summary>For how long each of the arriving has been on its way.</summary>
    public List<float>? arrivingSeconds;

    public float energy, maxEnergy, costCycle, drawCycle, secondsSinceRefill, secondsSinceDraw;

    /// <summary>By card, what skills have added to its own cost.</summary>
    public Dictionary<string, float>? prices;

    /// <summary>The cards that were drawn free of cost, and how many more the next draw brings.</summary>
    public List<string>? freeCards;
    public int freeDraws;

    /// <summary>The card with which those come.</summary>
    public string freeDrawsFollow = "";

    /// <summary>The cards that lie beside the field, as "prId;cardId".</summary>
    public List<string>? beside;

    /// <summary>The bombs that the empty pile has given.</summary>
    public int bombs;

    /// <summary>0 for none. Players may have exchanged theirs.</summary>
    public int raceSkill;

    public StatusesNote? statuses;

    /// <summary>What the player's cards have done, for the result; and by card, the kills that notices tell of.</summary>
    public List<Dictionary<int, int>>? deeds;
    public Dictionary<string, int>? kills;

    /// <summary>
    /// The most units that have fallen within moments, and the most life that a crystal has lost so, for the score.
    /// </summary>
    public int mostDeaths, mostDamage;

    protected override void OnStreaming()
    {
        Stream(ref hand);
        Stream(ref pile);
        Stream(ref arriving);
        Stream(ref arrivingSeconds);
        Stream(ref sent);
        Stream(ref energy);
        Stream(ref maxEnergy);
        Stream(ref costCycle);
        Stream(ref drawCycle);
        Stream(ref secondsSinceRefill);
        Stream(ref secondsSinceDraw);
        Stream(ref prices);
        Stream(ref freeCards);
        Stream(ref freeDraws);
        StreamText(ref freeDrawsFollow);
        Stream(ref beside);
        Stream(ref bombs);
        Stream(ref raceSkill);
        Stream(ref statuses);
        Stream(ref deeds);
        Stream(ref kills);
        Stream(ref mostDeaths);
        Stream(ref mostDamage);
    }
}
