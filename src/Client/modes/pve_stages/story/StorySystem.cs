using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A line that a commander says before or after a battle. For scripts only.</summary>
public sealed record StoryBattleData(
    StoryBattleData.BattleTime battleTime, string desc, string faceImg, string name, CardFaction faction, string audioName)
{
    public enum BattleTime { InitRole, Before, After, BattleEvent }

    public static StoryBattleData CreateStoryDataForSelf(
        string desc, int faceId, string name, BattleTime battleTime, string audioName) =>
        new(battleTime, desc, "king_hs_" + ValueText.Of(faceId), name, CardFaction.Local, audioName);

    public static StoryBattleData CreateStoryDataForEnemy(
        string desc, string faceImg, string name, BattleTime battleTime, string audioName) =>
        new(battleTime, desc, faceImg, name, CardFaction.Opponent, audioName);
}

/// <summary>Finds the player's own lines in a battle's start data. For scripts only.</summary>
public sealed class StorySystem
{
    public static StorySystem GetInstance() => World.Single<StorySystem>();

    public static List<StoryBattleData> getBattleStoriesByBattleTime(
        List<StoryBattleData> stories, StoryBattleData.BattleTime battleTime) =>
        stories.FindAll(story => story.battleTime == battleTime);

    public List<StoryBattleData> GetStoriesWhenStartBattle(MessageMap? dicRst)
    {
        var player = Player.ForceGetLocalPlayer();
        List<StoryBattleData> lines = [];
        foreach (var entry in (dicRst?.GetValueOrDefault("battle_story") as List<object?> ?? []).OfType<List<object?>>())
        {
            if (entry.ConvertAll(value => ValueText.Of(value)) is not [var time, "0", not ("" or "0") and var text, var clip, ..])
                continue;
            var when = time == "0" ? StoryBattleData.BattleTime.Before : StoryBattleData.BattleTime.After;
            lines.Add(StoryBattleData.CreateStoryDataForSelf(text, player.FaceID, player.PlayerNickname, when, clip));
        }
        return lines;
    }
}
