/*
 * Carries the values from which a portrait is drawn, either given one by one or taken from a
 * PlayerModel, whose ids become text and whose rank is cast to the enum.
 */
namespace Arvenhold.Client.Players;

/// <summary>What a player's portrait shows.</summary>
public sealed record PlayerHeadshotData(string FaceId, string FrameId, int TopCount, PlayerRankLevel RankLevel)
{
    public static PlayerHeadshotData InitHeadData(string faceId, string frameId, int topCount, PlayerRankLevel rankLevel) =>
        new(faceId, frameId, topCount, rankLevel);

    public static PlayerHeadshotData Of(PlayerModel player) =>
        new(ValueText.Of(player.FaceId), ValueText.Of(player.FaceFrameId), player.TopCount, (PlayerRankLevel)player.RankLevel);
}
