/*
 * Takes statuses off their owner, by two roads that meet. On the main player's client,
 * RequestRemoveStatus packs ids into one RemoveStatus command, and the string overload of
 * OnSyncRemoveStatus unpacks such a text. Removals by condition stay off the network and pick
 * their items from the local list. Both then reach the list overload, which empties the containers
 * first and afterwards has End drop the effect and let the handler undo the change.
 */
namespace BattleLogic;

public sealed partial class ArmyStatusManager
{
    public void RequestRemoveStatus(List<ArmyStatusItemForRemove> itemsToRemove)
    {
        if (itemsToRemove.Count == 0 || !IsMainPlayer)
            return;

        using var entries = new Scratch<string>();
        foreach (var (globalId, removeParams) in itemsToRemove)
        {
            // An id that is no longer held, or whose removal has already been asked for, is passed
            // over, so a repeated request sends nothing.
            if (GetStatusItemById(globalId) is not { isRequestRemoving: false } item)
                continue;
            // Set before the send, which also runs here at once. LocalUpdateStatus skips marked
            // items, so they neither repeat nor expire meanwhile.
            item.isRequestRemoving = true;
            // Ids 7 with "a" and 9 with null become "7,a;9,", which is split back into 7 with "a"
            // and 9 with an empty text.
            entries.Items.Add($"{globalId},{removeParams}");
        }

        if (entries.Items.Count > 0)
        {
            BattleNet.inst?.SendToOtherAndRunLocal(
                SyncCommand.RemoveStatus, [(int)_model.Type, _model.ID, string.Join(';', entries.Items)]);
        }
    }

    /// <param name="requestStr">"id,parameters;id,parameters"</param>
    public void OnSyncRemoveStatus(string requestStr)
    {
        using var found = new Scratch<ArmyStatusItemForRemove>();
        foreach (string entry in requestStr.Split(';'))
        {
            string[] fields = entry.Split(',');
            if (int.TryParse(fields[0], out int globalId) && _dicStatusItems.ContainsKey(globalId))
                found.Items.Add(new ArmyStatusItemForRemove(globalId, fields.ElementAtOrDefault(1)));
            else if (_model is not ArmyBaseModel { IsDead: true } // The blow that made the authority ask has taken them all here.
                && BattleFieldController.inst is { IsReEnter: false, IsLive: false }) // Who has joined late may never have had it.
                Log.Error("ERROR! OnSyncRemoveStatus: 此状态ID不存在：" + fields[0]);
        }
        OnSyncRemoveStatus(found.Items, forbidRestore: false);
    }

    /// <summary>All the items leave before the first is undone, so no undoing sees the others.</summary>
    public void OnSyncRemoveStatus(List<ArmyStatusItemForRemove> itemsToRemove, bool forbidRestore)
    {
        using var taken = new Scratch<(ArmyStatusItem Item, string RemoveParams)>();
        foreach (var (globalId, removeParams) in itemsToRemove)
        {
            // An id listed twice ends up here the second time, since its item has already left the
            // containers.
            if (GetStatusItemById(globalId) is not { } item)
            {
                Log.Error("ERROR! 没有找到此状态：" + globalId);
                continue;
            }
            taken.Items.Add((item, removeParams ?? ""));
            RemoveFromContainer(item);
        }

        foreach (var (item, removeParams) in taken.Items)
        {
            // Caught for each item, because the rest are already out of the containers and nothing
            // else would undo them.
            try
            {
                End(item, removeParams, forbidRestore);
            }
            catch (Exception error)
            {
                Log.Error("当前状态移除逻辑处理失败，继续执行下一个。ERROR:" + error.Message, error);
            }
        }
    }

    /// <summary>Sends nothing: for removals that every client makes by itself, from what they all see.</summary>
    public void RemoveStatusByCondition(DelegateNeedToRemove delegateFunc, bool forbidRestore)
    {
        // Matches are gathered first, since removing them inside the loop would shift the indexes
        // it walks by.
        using var selected = new Scratch<ArmyStatusItemForRemove>();
        for (int i = 0; i < _lstStatusItems.Count; i++)
        {
            var item = _lstStatusItems[i];
            if (delegateFunc(item))
                selected.Items.Add(new ArmyStatusItemForRemove(item.status.globalId));
        }
        OnSyncRemoveStatus(selected.Items, forbidRestore);
    }

    public void OnSyncRemoveStatusByCondition(DelegateNeedToRemove delegateFunc) =>
        RemoveStatusByCondition(delegateFunc, forbidRestore: false);

    public void OnSyncForceRemoveAllStatus() => OnSyncRemoveStatusByCondition(_ => true);

    public void OnSyncForceRemoveAttriStatus(AttributeType attriType) =>
        OnSyncRemoveStatusByCondition(item => item.status.attriType == attriType);

    /// <summary>
    /// StatusEndings calls this for each blow. The statuses go before the event is raised, so its
    /// listeners no longer find them.
    /// </summary>
    internal void OnOwnerDamaged()
    {
        OnSyncRemoveStatusByCondition(item => item.status.durationType == SkillDurationType.UntilBeDamaged);
        OwnerDamaged?.Invoke();
    }

    private void End(ArmyStatusItem item, string removeParams, bool forbidRestore)
    {
        // The effect goes in every case, even when forbidRestore leaves the status's changes
        // standing.
        _effectManager.DestroyEffect(item.effectResult);
        item.effectResult = null;

        // What a poison took and a regeneration gave stays.
        var status = item.status;
        if (forbidRestore || status.everyInterval > 0)
            return;
        if (status.attriType != AttributeType.None)
            _handler?.OnSyncRestoreChangeAttribute(item);
        if (status.statusMoveType != AffectMoveType.None)
            _handler?.OnSyncRestoreMove(item, removeParams);
        if (status.eventType != AffectEventType.None)
            _handler?.OnSyncRestoreEvent(item);
    }
}
