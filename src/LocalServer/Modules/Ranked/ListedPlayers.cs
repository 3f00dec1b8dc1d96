namespace Arvenhold.LocalServer;

/// <summary>Writes a commander, person or robot, as a row of a list shows one.</summary>
public sealed class ListedPlayers(Players players, Robots robots, RoleData roleData)
{
    private static readonly string[] Looks = ["faceId", "faceFrameId", "nationalFlag", "topCount", "nameEffectId"];

    public MessageMap Of(string id, Language language)
    {
        if (robots.Find(id) is { } robot)
            return new(Entry(robot.Name[language], 0))
            {
                ["faceId"] = robot.FaceId, ["faceFrameId"] = robot.FaceFrameId, ["nationalFlag"] = ValueText.Of(robot.FlagId),
            };

        var player = players.Find(id) ?? throw new Refusal(Players.NoSuchPlayer);
        var info = (MessageMap)roleData.ForOthers(player, language)["playerInfo"]!;
        return new(Entry(player.NickName, player.TitleId).Concat(info.Where(each => Looks.Contains(each.Key))));

        MessageMap Entry(string name, int titleId) =>
            new() { ["playerId"] = id, ["nickName"] = name, ["title"] = roleData.TitleInfo(titleId, language) };
    }
}
