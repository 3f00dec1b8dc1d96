using Arvenhold.Client.Account;

namespace Arvenhold.Client.Shop;

// A store's proof of payment stays in the player's local store until the order server has answered it.
public sealed partial class PurchaseManager
{
    private const string StoreKey = "PayCallbacks", Emptied = "null";
    private const int MostSends = 3;
    private const float SecondsBetweenSends = 1;

    /// <param name="uuid">A fresh id for each payment.</param>
    /// <param name="dicSend">"paymentChannel", and whatever that store gives as proof.</param>
    /// <param name="atTimes">How many sends have failed.</param>
    public void SendPayBackInfoToServer(string uuid, MessageMap dicSend, int atTimes = 0)
    {
        if (atTimes == 0)
            AddPayBackInfoToCookie(uuid, dicSend);
        RpcClient.For(this).RpcWait("order.logic_payback.on_payback", dicSend, OnConfirmed, OnFailed);

        void OnConfirmed(object? reply)
        {
            Log.Info($"The payment {uuid} is confirmed.");
            RemovePayBackInfoFromCookie(uuid);
            ShowWaitLoading(autoHide: true);
            ZrAnalytics.LogEvent("zr_event_send_purchase_result_to_server_successed");
        }

        void OnFailed(string error)
        {
            Log.Error($"The payment {uuid} could not be reported: {error}");
            StartTask(WaiteReSend(uuid, dicSend, atTimes));
        }
    }

    /// <summary>Reports again whatever is still unconfirmed. The lobby calls it each time it is entered.</summary>
    public void ProcessSendFailedOrder()
    {
        if (Cookie.GetPrivate(StoreKey, null) is null or Emptied)
            return;
        var records = (StoredRecords() ?? []).Select(entry => (Uuid: entry.Key, Record: MapOf(entry.Value as string))).ToList();
        records.RemoveAll(entry => entry.Record == null);
        if (records.Count == 0)
            Cookie.SetPrivate(StoreKey, Emptied);
        foreach (var (uuid, record) in records)
            SendPayBackInfoToServer(uuid, record!);
    }

    public void AddPayBackInfoToCookie(string uuid, MessageMap dicSend)
    {
        var records = StoredRecords() ?? [];
        records[uuid] = MessageJson.Write(dicSend);
        Cookie.SetPrivate(StoreKey, MessageJson.Write(records));
    }

    public void RemovePayBackInfoFromCookie(string uuid)
    {
        if (StoredRecords() is { } records && records.Remove(uuid))
            Cookie.SetPrivate(StoreKey, MessageJson.Write(records));
        else
            Log.Error($"The local store has no payment {uuid}.");
    }

    /// <summary>Each record's JSON text, by its id.</summary>
    private static MessageMap? StoredRecords() => MapOf(Cookie.GetPrivate(StoreKey, null));

    private static MessageMap? MapOf(string? json) => MessageJson.TryRead(json, out var value) ? value as MessageMap : null;

    private IEnumerator WaiteReSend(string uuid, MessageMap dicSend, int atTimes)
    {
        if (atTimes + 1 >= MostSends)
        {
            HideWaitLoading();
            ZrAnalytics.LogEvent("zr_event_send_purchase_result_to_server_failed");
            AlertManager.ShowMini(LangDicMall.payfailed.value);
            yield break;
        }

        yield return Wait.Seconds(SecondsBetweenSends);
        if (RpcClient.inst.HasUid)
            SendPayBackInfoToServer(uuid, dicSend, atTimes + 1);
    }
}
