namespace Arvenhold.LocalServer;

/// <summary>The last step of a login: entering with a role, or making one.</summary>
[Module("main.logic_player")]
public sealed class EntryModule(
    Players players, RoleData roleData, Newcomers newcomers, Decks decks, Recruits recruits, SeasonPass pass, Events events,
    Refusals texts)
{
    [Route("on_enter")]
    public MessageMap Enter(Call call)
    {
        string pid = players.FindByUser(call.Uid)?.Id ?? throw new Refusal("ERROR_NOT_EXISTED");
        decks.GiveWhatIsDue(pid);
        TakeOffEffects(pid);
        return new()
        {
            // Pushes come over the connection that the client has.
            ["pushData"] = new MessageMap { ["pushHost"] = "", ["pushPort"] = "" },
            ["roleData"] = roleData.Of(players.Find(pid)!, call.Language),
        };
    }

    /// <summary>Name and words shine for the pass's owners alone. Once it has run out, nobody could take the shine off.</summary>
    private void TakeOffEffects(string pid)
    {
        if (players.Find(pid)! is var player && (player.NameEffectId, player.TextEffectId) != (0, 0) && !pass.Of(pid).HasToken)
            players.Save(player with { NameEffectId = 0, TextEffectId = 0 });
    }

    [Route("on_create")]
    public MessageMap Create(Call call)
    {
        var (name, face) = (call.Data.Text("nickName").Trim(), call.Data.Int("faceId"));
        if (players.FindByUser(call.Uid) != null)
            throw new Refusal("ERROR_PLAYER_EXISTED");
        if (call.Data.Text("vsid") != ServerListModule.OnlyServer)
            throw call.Data["vsid"].Error("names no server");
        if (!newcomers.Faces.Contains(face))
            throw call.Data["faceId"].Error("is not on offer");
        if (!Nicknames.IsAllowed(name))
            throw texts.Refuse(call, "badNickname");
        if (players.IsNameTaken(name))
            return new() { ["msg"] = "Used" };

        var player = players.Create(call.Uid, ServerListModule.OnlyServer, name, face);
        if (call.Data.Bool("isNewPlayer", false))
            recruits.Enrol(player.Id);
        events.Raise(new PlayerArrived(player));
        return [];
    }
}
