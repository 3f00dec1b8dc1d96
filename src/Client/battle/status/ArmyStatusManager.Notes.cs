namespace BattleLogic;

// What the leading client notes of a unit's or player's statuses, and what becomes of it on a client that joins the battle.
public sealed partial class ArmyStatusManager
{
    /// <summary>The last id that this battle has given to a status.</summary>
    internal static int LastGlobalId => _statusGlobalId;

    internal StatusesNote Note() => new()
    {
        statuses = _lstStatusItems.ConvertAll(item => new StatusNote
        {
            status = item.Text, secondsLeft = item.MillisecondsToEnd(Now) / 1000f,
            secondsSinceRepetition = (Now - item.lastSecondTick) / 1000f, change = item.restoreParam,
            cards = item.ChangedCardPrids,
        }),
        attributes = _model.ChangedAttributes(),
    };

    /// <summary>
    /// The statuses begin anew, since each may hold or move its owner, give a skill or forbid a card. What they have made of the
    /// attributes is noted.
    /// </summary>
    internal void Restore(StatusesNote note, float secondsAgo)
    {
        var statuses =
            (note.statuses ?? []).ConvertAll(noted => (ZrStringBasedSerialize.Deserialize<ArmyStatus>(noted.status), noted));
        foreach (var (status, noted) in statuses)
        {
            if (_dicStatusItems.ContainsKey(status.globalId))
                continue;
            if (status.durationType == SkillDurationType.Normal)
                status.duration = Math.Max(noted.secondsLeft - secondsAgo, 0.1f);
            if (status.attriType == AttributeType.Hp || status.eventType == AffectEventType.AfterTimeDestroySelf)
                AddToContainer(new ArmyStatusItem(status, Now) { effectResult = _effectManager.CreateEffect(status) });
            else
                OnSyncAddStatus(status);
        }

        foreach (var type in _model.AllAttributes())
        {
            float value = note.attributes?.TryGetValue((int)type, out float noted) == true ? noted : _model.GetOrigin(type);
            if (Math.Abs(value - _model.GetDynamic(type)) > 0.001f)
                _handler?.Restore(type, value);
        }

        foreach (var (status, noted) in statuses)
        {
            if (GetStatusItemById(status.globalId) is not { } item)
                continue;
            item.restoreParam = noted.change;
            item.lastSecondTick = Now - (int)((noted.secondsSinceRepetition + secondsAgo) * 1000);
            item.ChangedCardPrids.Clear();
            item.ChangedCardPrids.AddRange(noted.cards ?? []);
        }
    }

    /// <summary>Runs an event on its owner that no status carries any more.</summary>
    internal void Resume(ArmyStatus happening) => _handler?.OnSyncExecuteEvent(happening);
}
