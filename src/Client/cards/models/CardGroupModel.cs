namespace Arvenhold.Client.Cards;

/// <summary>For scripts only.</summary>
public sealed class CardGroupModel
{
    private const int Slots = 5;

    public int num;
    public string name = "";
    public bool isCurrent;
    public CardBaseModel?[] cm = new CardBaseModel?[Slots];
    public Vector2[] pos = new Vector2[Slots];
    public int[] jinnangs = new int[Slots];
    public bool isSimple;
    public Dictionary<int, int[]> simpleFujiangs = [];

    /// <summary>A group that counts the ids in the text, which are joined by ','. Its slots stay empty.</summary>
    public static CardGroupModel CreatSelfCardGroup2(string text) =>
        new() { isCurrent = true, num = LogicUtils.ExplodeStringToInt(text, ",").Count, name = "xxx" };

    public int CalculateSumFight() => 0;
}
