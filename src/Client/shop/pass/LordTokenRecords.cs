namespace Arvenhold.Client.Shop;

/// <summary>Where a player stands in the season pass.</summary>
public sealed class PlayerLordTokenData(RecordReader data)
{
    public string PlayerId = data.Text("playerId");

    /// <summary>1 once the token is bought.</summary>
    public int Token = data.Int("token");

    /// <summary>Toward the next level.</summary>
    public int StarCount = data.Int("stars");

    /// <summary>The highest level that is unlocked, and on each track the highest that is claimed.</summary>
    public int Nowlevel = data.Int("nowlevel"), GetedLevelNormal = data.Int("getedNormalLevel");
    public int GetedLevelToken = data.Int("getedTokenLevel");

    /// <summary>In server seconds.</summary>
    public long EndTime = data.Long("endTime");
}

/// <summary>The awards of one level on one track.</summary>
public sealed record TokenResData(int Level, List<ResData> ResDataList)
{
    public static TokenResData Init(object? value)
    {
        var level = new RecordReader(value);
        return new(level.Int("level"), ResBoxSystem.GetInstance().getBoxResData(level.List("award")));
    }
}
