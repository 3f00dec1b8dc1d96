namespace Arvenhold.LocalServer;

/// <summary>What spectators say, and their leaving.</summary>
[Module("battle.logic_live")]
public sealed class LiveModule(Battles battles)
{
    private const int LongestComment = 60;

    [Route("on_audienceExit")]
    public void Leave(Call call) => battles.StopWatching(call.Uid);

    /// <summary>Only the audience reads it, the writer too.</summary>
    [Route("on_sendBulletScreen")]
    public void Comment(Call call)
    {
        string words = call.Data.Text("info").Trim();
        if (words != "" && battles.All.FirstOrDefault(room => room.Audience.Contains(call.Uid)) is { } watched)
            watched.PushToAudience("BROADCAST_BATTLE_LIVE_BULLETSCREEN_DATA", new List<object?> { words[..Math.Min(words.Length, LongestComment)] });
    }
}
