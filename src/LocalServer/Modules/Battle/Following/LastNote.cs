namespace Arvenhold.LocalServer;

/// <summary>
/// The leading client's last snapshot of the battle, and every command relayed since: all that somebody needs who joins it
/// while it runs. The clients alone read what the note says of the field.
/// </summary>
internal sealed class LastNote
{
    private readonly List<(SyncCommand Cmd, Commander Sender, string Parameters, int Newest, Moment At)> _since = [];
    private MessageMap _field = new() { ["status"] = new MessageMap() };
    private MessageMap _players = [];
    private long? _noted;

    /// <param name="lastPlay">
    /// The newest unit of the last play that had run there. Whatever else has been relayed by now has run there too, or soon
    /// will, and then shows in the next note.
    /// </param>
    public void Take(long lastPlay, Node players, MessageMap field, Moment moment)
    {
        _since.RemoveAll(command => command.Newest <= lastPlay);
        _players = new(players.Entries.Select(player => KeyValuePair.Create(player.Key, player["note"].Value)));
        _field = field;
        _noted = moment.Fought;
    }

    /// <param name="newest">The newest unit of a play, or of the next one after a new card; 0 for any other command.</param>
    public void Follow(Commander sender, SyncCommand cmd, string parameters, int newest, Moment moment) =>
        _since.Add((cmd, sender, parameters, newest, moment));

    /// <summary>Times are told as if the fight had never stood still.</summary>
    public MessageMap State(Moment moment) => new()
    {
        ["armyStatus"] = new MessageMap(_field) { ["curTime"] = moment.Now - moment.Fought + (_noted ?? 0) },
        ["players"] = _players,
        ["commands"] = _since.ConvertAll(command => Chronicle.RecordOf(
            moment.Now - moment.Fought + command.At.Fought, command.Cmd, command.Sender,
            command.Cmd == SyncCommand.MoveToPosition
                ? MoveOrder.Earlier(command.Parameters, command.At.StoodStill - moment.StoodStill)
                : command.Parameters)),
    };
}
