namespace Arvenhold.Client.Modes;

/// <summary>The winner of a season.</summary>
public sealed class ChampionData
{
    public string SeasonId = "", PlayerId = "", PlayerNickName = "", Signature = "", FaceId = "", FaceFrameId = "";

    /// <summary>1 once the champion has written their word.</summary>
    public int Signed;

    public int TopCount;

    /// <exception cref="FormatException">A key is missing or malformed.</exception>
    public static ChampionData InitWithobject(RecordReader champion) => new()
    {
        SeasonId = ValueText.Of(champion.Int("seasonId")),
        PlayerId = champion.Text("playerId"),
        PlayerNickName = champion.Text("playerNickName"),
        Signature = champion.Text("signature"),
        Signed = champion.Int("signed", 0),
        FaceId = champion.Text("faceId", "1"),
        FaceFrameId = champion.Text("faceFrameId", "1"),
        TopCount = champion.Int("topCount", 1),
    };
}
