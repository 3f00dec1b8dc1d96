namespace Arvenhold.Client.Shop;

/// <summary>For scripts only.</summary>
public static class ResSystem
{
    /// <summary>Asks the server to take these resources from the player.</summary>
    public static void DoCostRes(List<ResCommonData>? resList, ZrCallBackVoid? cbSuccess, ZrCallBackVoid? cbFailure)
    {
        if (GetFromList(resList) is { } costs)
        {
            var data = new MessageMap { ["costList"] = costs };
            RpcClient.inst.Rpc("main.logic_res.on_doCastRes", data, _ => cbSuccess?.Invoke(), _ => Fail());
        }
        else
            Fail();

        void Fail()
        {
            AlertManager.ShowMini(LangDicCommon.resWrongParam.value);
            cbFailure?.Invoke();
        }
    }

    /// <summary>The costs as a request carries them; null when there are none.</summary>
    public static List<object?>? GetFromList(List<ResCommonData>? listRes) => listRes is { Count: > 0 }
        ? [.. listRes.Select(cost => new MessageMap { ["type"] = (int)cost.resType, ["id"] = cost.id, ["num"] = cost.num })]
        : null;
}
