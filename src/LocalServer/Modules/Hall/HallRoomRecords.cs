namespace Arvenhold.LocalServer;

/// <summary>Writes rooms and their members as clients read them.</summary>
public sealed class HallRoomRecords(Commanders commanders, ListedPlayers listed, Standings standings, Presence presence)
{
    /// <summary>What those outside a locked room get in place of its password.</summary>
    private const string Locked = "*";

    /// <summary>With the password, so only for members and for those whom they invite.</summary>
    public MessageMap Of(HallRoom room) => new()
    {
        ["_id"] = room.Id, ["BattleId"] = room.Legend.Id, ["MainPlayerId"] = room.Owner, ["Password"] = room.Password,
        ["PlayerInfoArr"] = room.Members.Select(object? (pid) => Entry(pid)).ToList(),
    };

    public MessageMap ForOutsiders(HallRoom room) => new(Of(room)) { ["Password"] = room.Password == "" ? "" : Locked };

    /// <summary>
    /// Clients address a member by this, but the room knows its members, so no user id has to leave the server.
    /// </summary>
    public MessageMap Entry(string pid) => new() { ["pid"] = pid, ["uid"] = "", ["connectorId"] = "" };

    /// <summary>What a row of the room list shows of a member.</summary>
    public List<object?> Head(string pid, Language language)
    {
        var looks = listed.Of(pid, language);
        return [looks["nickName"], looks["faceId"], looks["faceFrameId"], looks.GetValueOrDefault("topCount") ?? 0];
    }

    /// <summary>Their looks, ranks and decks.</summary>
    public MessageMap Members(IReadOnlyList<string> pids, Language language) => new()
    {
        ["playerArr"] = pids.Select(object? (pid) => new MessageMap(listed.Of(pid, language)) { ["pid"] = pid }).ToList(),
        ["rankLevelDic"] = ByPid(pids, pid => (int)standings.Of(pid).Rank),
        ["corpInfo"] = new MessageMap
        {
            ["corpSimpleList"] = pids.SelectMany(commanders.DecksOf, object? (pid, deck) => new MessageMap
            {
                ["pid"] = pid, ["corpName"] = deck.Name[language], ["corpId"] = IdOf(pid, deck), ["race"] = (int)deck.Race,
                ["usingSkill"] = RaceSkills.IdAndLevel(deck.SkillId),
            }).ToList(),
            ["selectedCorp"] = ByPid(pids, pid => IdOf(pid, commanders.SelectedDeckOf(pid))),
        },
    };

    public static MessageMap ByPid(IEnumerable<string> pids, Func<string, object?> value) =>
        new(pids.Select(pid => KeyValuePair.Create(pid, value(pid))));

    // A robot's deck has the number of the recommended one, which a person's deck may have too.
    private string IdOf(string pid, Deck deck) => presence.IsRobot(pid) ? pid : ValueText.Of(deck.Id);
}
