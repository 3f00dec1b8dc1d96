namespace Arvenhold.LocalServer;

/// <summary>Writes a commander as the friend lists and the chat show one. Nothing in it is taken from a client.</summary>
public sealed class Acquaintances(
    Commanders commanders, ListedPlayers listed, Standings standings, Progression progression, Presence presence)
{
    private const int NoEffect = -1;

    private static readonly LocalText _heraldsName = Content.Load("social/news.json").LocalText("herald");

    /// <summary>A row of a friend list, or of the list of conversations.</summary>
    public MessageMap Row(string pid, Language language)
    {
        var (player, rank) = (commanders.Get(pid, language), standings.Of(pid).Rank);
        return new()
        {
            ["playerId"] = pid, ["playerNickName"] = player.NickName, ["playerLv"] = ValueText.Of(player.Level),
            ["FaceId"] = ValueText.Of(player.FaceId), ["FaceFrameId"] = ValueText.Of(player.FaceFrameId),
            ["topCount"] = listed.Of(pid, language).GetValueOrDefault("topCount") ?? 0,
            ["rankLevel"] = (int)rank, ["rankName"] = progression[rank]!.Name[language],
            ["nationalId"] = ValueText.Of(player.FlagId), ["signature"] = player.Signature,
            ["state"] = presence.IsOnline(pid), ["lastHeartTime"] = presence.LastSeen(player),
        };
    }

    /// <summary>Speaks the server's own words. Nobody stands behind the name.</summary>
    public static MessageMap Herald(Language language) =>
        new() { ["commonInfo"] = new MessageMap { ["sendPlyerNickName"] = _heraldsName[language] } };

    /// <summary>What a chat record says of its sender.</summary>
    public MessageMap Sender(string pid, Language language)
    {
        var player = commanders.Get(pid, language);
        var looks = listed.Of(pid, language);
        var rank = (int)standings.Of(pid).Rank;
        return new()
        {
            ["pidSender"] = pid, ["playerTittle"] = $"RankIconS_{rank:00}", ["playerRankLevel"] = rank,
            ["commonInfo"] = new MessageMap
            {
                ["sendPlyerNickName"] = player.NickName, ["sendPlayerFaceId"] = player.FaceId,
                ["sendPlayerFaceFrameId"] = player.FaceFrameId, ["playerAchieveTitle"] = looks["title"],
                ["nationalFlagId"] = player.FlagId, ["topCount"] = looks.GetValueOrDefault("topCount") ?? 0,
                ["nameEffectId"] = player.NameEffectId > 0
                ? player.NameEffectId : NoEffect, ["textEffectId"] = player.TextEffectId,
            },
        };
    }
}
