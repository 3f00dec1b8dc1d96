/*
 * Handles the three kinds of message the server sends. A reply is matched by sendId to its call in
 * _dicRequest and ends it; a push goes to the listener for its cmd; a server request goes to its
 * listener along with a callback, through which Answer sends the result back. ReadMessage logs and
 * drops replies and pushes it cannot use, whereas ReadServerRequest throws and HandleServerRequest
 * logs.
 */
namespace Arvenhold.Client.Net;

// Replies, pushes and server requests. Listeners outlive connections; one at a time hears a name.
public sealed partial class RpcClient
{
    private const string Unreadable = "Decode Error! code:3";

    internal OwnedListeners<ZrCallBackobject> Pushes { get; } = new();

    internal OwnedListeners<RpcCommon.CallbackObjectAndCallBackCommon> ServerRequests { get; } = new();

    /// <summary>Listens to a push for good. What comes and goes listens through <see cref="For"/>.</summary>
    public void On(string cmd, ZrCallBackobject? cbReadBroadCast)
    {
        if (cbReadBroadCast == null)
        {
            Log.Error($"监听命令失败:{cmd}，未监听！");
            return;
        }
        Pushes.Add(cmd, this, cbReadBroadCast);
        Log.Info($"广播命令（{cmd}）开始监听...");
    }

    public void RemoveOn(string cmd)
    {
        Pushes.Remove(cmd, this);
        Log.Info($"广播命令（{cmd}）监听移除成功");
    }

    /// <summary>Listens to a request of the server for good.</summary>
    public void OnServerRequest(string cmd, RpcCommon.CallbackObjectAndCallBackCommon? cbReadBroadCast)
    {
        if (cbReadBroadCast == null)
            Log.Error($"监听命令失败{cmd}，未监听");
        else
            ServerRequests.Add(cmd, this, cbReadBroadCast);
    }

    public void RemoveOnServerRequest(string cmd)
    {
        ServerRequests.Remove(cmd, this);
        Log.Info($"广播命令（{cmd}）监听移除成功");
    }

    private void HandleReply(TcpReadData message)
    {
        if (ReadMessage(message.data, "没有找到sendId、errmsg或者data字段，解析失败的消息:", "sendId", "errmsg", "data") is not { } reply)
            return;
        // Looking up and removing in one step lets a reply end its call only once: a second one
        // with the same sendId finds nothing and is just logged.
        if (!_dicRequest.Remove(ValueText.Of(reply["sendId"]), out var request))
        {
            Log.Error("【超时接收】收到服务器返回消息，但是请求容器中已经没有此请求ID了！ 收到的消息: " + MessageSummary.Of(message.data, reply));
            return;
        }

        // Released before the callbacks, because no reply is outstanding any more and virtual time
        // may run on.
        request.Hold?.Dispose();
        // The tick of arrival, not of handling: a call sent at 1000, answered at 1250 and handled
        // at 1300 took 250 ms.
        request.__recvTime = message.recvTick;
        // Without a cbError this only hides the wait box, before either callback can run or throw.
        ProcessResult(request.rpcCmd, request.__waitUUID);
        if (Log.Enabled)
        {
            Log.Info($"<----收到Rpc(Tcp)络返回消息，tick:{ZrUtils.Tick}，命令码：【{request.rpcCmd}】，请求ID:【{request.sendId}】，"
                + $"此次耗时：【{request.__recvTime - request.__sendTime}ms】");
        }

        if (ValueText.Of(reply["errmsg"]) is { Length: > 0 } errmsg)
        {
            // For the two session codes, listeners of OnSpecialError hear of it before the caller
            // does.
            ProcessSpecialError(errmsg);
            request.cbError?.Invoke(errmsg);
        }
        else
        {
            Succeed(request, reply["data"]);
        }
    }

    // A reply that its reader chokes on takes the road of an error, where waits, blockers and flags are released.
    private void Succeed(RpcRequest request, object? data)
    {
        try
        {
            request.cbSuccuss?.Invoke(data);
        }
        catch (Exception error)
        {
            Log.Error($"error！ 错误消息：{error.Message}\n逻辑处理失败：{request.rpcCmd}", error);
            // The id is null because HandleReply has already hidden the wait box. cbError can thus
            // follow a success callback that ran part of the way before it threw.
            ProcessResult(request.rpcCmd, null, request.cbError, Unreadable);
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
            // A push whose name once had a listener is dropped without an error, as it may arrive
            // after that listener has gone; a name never heard is logged as one.
            if (Pushes.Find(cmd) is { } listener)
                listener(push["data"]);
            else if (!Pushes.WasEverHeard(cmd))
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
            // Only presence is checked; a key whose value is null passes.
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
            if (ServerRequests.Find(cmd) is { } listener)
            {
                // The listener may answer later, so the callback captures the request, whose
                // sendId tells the server what is being answered.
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

    /// <summary>
    /// Throws instead of returning null, so that one catch in HandleServerRequest logs bad messages
    /// and failing listeners alike.
    /// </summary>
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
