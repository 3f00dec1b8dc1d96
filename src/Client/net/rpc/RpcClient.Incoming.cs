namespace Arvenhold.Client.Net;

// Replies, pushes and server requests. Listeners outlive connections; a name has at most one.
public sealed partial class RpcClient
{
    private readonly Dictionary<string, ZrCallBackobject> _dicBroadcastListener = [];
    private readonly Dictionary<string, RpcCommon.CallbackObjectAndCallBackCommon> _dicServerRequestListener = [];

    /// <summary>Listens to a push, in place of whoever did before.</summary>
    public void On(string cmd, ZrCallBackobject? cbReadBroadCast)
    {
        if (cbReadBroadCast == null)
        {
            Log.Error($"监听命令失败:{cmd}，未监听！");
            return;
        }
        _dicBroadcastListener[cmd] = cbReadBroadCast;
        Log.Info($"广播命令（{cmd}）开始监听...");
    }

    public void RemoveOn(string cmd)
    {
        _dicBroadcastListener.Remove(cmd);
        Log.Info($"广播命令（{cmd}）监听移除成功");
    }

    /// <summary>Listens to a request of the server, in place of whoever did before.</summary>
    public void OnServerRequest(string cmd, RpcCommon.CallbackObjectAndCallBackCommon? cbReadBroadCast)
    {
        if (cbReadBroadCast == null)
            Log.Error($"监听命令失败{cmd}，未监听");
        else
            _dicServerRequestListener[cmd] = cbReadBroadCast;
    }

    public void RemoveOnServerRequest(string cmd)
    {
        _dicServerRequestListener.Remove(cmd);
        Log.Info($"广播命令（{cmd}）监听移除成功");
    }

    private void HandleReply(TcpReadData message)
    {
        if (ReadMessage(message.data, "没有找到sendId、errmsg或者data字段，解析失败的消息:", "sendId", "errmsg", "data") is not { } reply)
            return;
        if (!_dicRequest.Remove(ValueText.Of(reply["sendId"]), out var request))
        {
            Log.Error("【超时接收】收到服务器返回消息，但是请求容器中已经没有此请求ID了！ 收到的消息: " + MessageSummary.Of(message.data, reply));
            return;
        }

        request.Hold?.Dispose();
        request.__recvTime = message.recvTick;
        ProcessResult(request.rpcCmd, request.__waitUUID);
        if (Log.Enabled)
        {
            Log.Info($"<----收到Rpc(Tcp)络返回消息，tick:{ZrUtils.Tick}，命令码：【{request.rpcCmd}】，请求ID:【{request.sendId}】，"
                + $"此次耗时：【{request.__recvTime - request.__sendTime}ms】");
        }

        if (ValueText.Of(reply["errmsg"]) is { Length: > 0 } errmsg)
        {
            ProcessSpecialError(errmsg);
            request.cbError?.Invoke(errmsg);
        }
        else
        {
            request.cbSuccuss?.Invoke(reply["data"]);
        }
    }

    private void HandlePush(TcpReadData message)
    {
        if (ReadMessage(message.data, "没有找到data或者cmd字段，解析失败的消息:", "data", "cmd") is not { } push)
            return;
        var cmd = ValueText.Of(push["cmd"]);
        if (Log.Enabled)
            Log.Info($"收到广播消息，命令码：【{cmd}】，数据内容：{MessageSummary.Of(message.data)}");
        try
        {
            if (_dicBroadcastListener.TryGetValue(cmd, out var listener))
                listener(push["data"]);
            else
                Log.Error("error! 收到未监听的命令：" + cmd);
        }
        catch (Exception error)
        {
            Log.Error("error！ 广播逻辑处理失败", error);
        }
    }

    /// <summary>Null, and an error log, unless the text is an object with all those keys.</summary>
    private static MessageMap? ReadMessage(string? json, string whenKeyIsMissing, params ReadOnlySpan<string> keys)
    {
        if (!MessageJson.TryRead(json, out var value))
            return Drop("error！ JSON解析失败: JSON内容：");
        if (value is not MessageMap message)
            return Drop("ERROR! dic==null!，解析失败的消息:");
        foreach (var key in keys)
        {
            if (!message.ContainsKey(key))
                return Drop(whenKeyIsMissing);
        }
        return message;

        MessageMap? Drop(string reason)
        {
            Log.Error(reason + MessageSummary.Of(json, value));
            return null;
        }
    }

    private void HandleServerRequest(TcpReadData message)
    {
        try
        {
            var request = ReadServerRequest(message.data);
            var cmd = ValueText.Of(request["cmd"]);
            Log.Info($"收到服务器主动请求消息，命令码：【{cmd}】，数据内容：{MessageSummary.Of(message.data, request)}");
            if (_dicServerRequestListener.TryGetValue(cmd, out var listener))
            {
                listener(request["data"], (err, rst) => Answer(request, err, rst));
                return;
            }
            Log.Error("error! 收到未监听的请求：" + cmd);
            Answer(request, "error! 收到未监听的请求" + cmd, new MessageMap());
        }
        catch (Exception error)
        {
            Log.Error("error！ 服务器主动请求逻辑处理失败", error);
        }
    }

    private static MessageMap ReadServerRequest(string? json)
    {
        if (!MessageJson.TryRead(json, out var value))
            throw new InvalidDataException("error！ JSON解析失败: \n解析失败的消息:" + MessageSummary.Of(json));
        if (value is not MessageMap request || !request.ContainsKey("sendId"))
            throw new InvalidDataException("服务器的主动请求中没有找到sendId字段，解析失败的请求消息:" + MessageSummary.Of(json, value));
        if (!request.ContainsKey("data") || !request.ContainsKey("cmd"))
            throw new InvalidDataException("没有找到data或者cmd字段，解析失败的请求消息:" + MessageSummary.Of(json, value));
        return request;
    }

    // "errMsg" has a capital here, unlike in replies.
    private void Answer(MessageMap request, string? err, object? data) => RpcWithoutBack(RpcCommon.RPC_REQUEST_CLIENT_RESPONSE,
        new MessageMap { ["sendId"] = ValueText.Of(request["sendId"]), ["errMsg"] = err, ["data"] = data });
}
