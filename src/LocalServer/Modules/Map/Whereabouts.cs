namespace Arvenhold.LocalServer;

/// <summary>Where on the story's map each player is. Those in a location are told who comes and goes.</summary>
[Module("main.logic_stageSave")]
public sealed class Whereabouts(Sessions sessions, Players players, Campaign campaign)
{
    /// <summary>On the local map, but in no location.</summary>
    private const string OpenCountry = "-1";

    private readonly Node _words = Content.Load("story/map.json");

    /// <summary>By user, until they leave.</summary>
    private readonly Dictionary<string, string> _places = [];

    /// <summary>All who have the local map before them, or a location's panel over it.</summary>
    public IEnumerable<Session> OnTheMap => sessions.Online.Where(session => _places.ContainsKey(session.Uid));

    public List<Session> In(string stageId) => [.. OnTheMap.Where(session => _places[session.Uid] == stageId)];

    /// <summary>
    /// The client's own words for its arrival are not passed on: the others get the server's, in their languages.
    /// </summary>
    [Route("on_UpdatePlayerStageState")]
    public void Update(Call call)
    {
        string place = call.Data.Text("stageId");
        bool isOnMap = call.Data.Bool("isInMainScene", false) && (place == OpenCountry || campaign.FindLocation(place) != null);
        Move(call.Uid, isOnMap ? place : null);
    }

    private void Move(string uid, string? place)
    {
        _places.Remove(uid, out string? before);
        if (place != null)
            _places[uid] = place;
        if (place == before)
            return;
        Tell(uid, before, "leaves");
        Tell(uid, place, "arrives");
    }

    private void Tell(string uid, string? place, string news)
    {
        if (place == null || campaign.FindLocation(place) is not { } location || players.FindByUser(uid) is not { } player)
            return;
        var present = In(place);
        foreach (var other in present.Where(session => session.Uid != uid))
        {
            other.Push("BROADCAST_PLAYER_STATE_IN_STAGE", new MessageMap
            {
                ["playerCount"] = present.Count,
                ["info"] = string.Format(_words.LocalText(news)[other.Language], player.NickName, location.Name[other.Language]),
            });
        }
    }

    [On]
    private void Hear(UserLeft user) => Move(user.Uid, null);
}
