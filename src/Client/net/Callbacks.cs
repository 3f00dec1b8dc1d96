namespace Arvenhold.Client.Net;

// The completion callbacks that all features pass around. GlobalUsings.cs gives those of RpcCommon their short names as well,
// so both spellings are one type and a screen's callback can be handed to RpcClient as it is.
public static partial class RpcCommon
{
    public delegate void ZrCallBackVoid();

    public delegate void ZrCallBackBool(bool value);

    public delegate void ZrCallBackInt(int value);

    public delegate void ZrCallBackFloat(float value);

    /// <summary>A text result; as the error callback of a remote call, the error text.</summary>
    public delegate void ZrCallBackString(string value);

    /// <summary>A message value: the data of a reply or a push, a list item, a record.</summary>
    public delegate void ZrCallBackobject(object? obj);

    /// <summary>An outcome: <paramref name="err"/> is null or empty on success.</summary>
    public delegate void ZrCallBackCommon(string? err, object? obj);
}

public delegate void ZrCallBackVector3(Vector3 value);

/// <summary>An asset or a scene object.</summary>
public delegate void ZrCallBackObject(EngineObject? obj);

public delegate void ZrCallBackDic(MessageMap dic);

public delegate void ZrCallBackLst(List<object?> objs);

public delegate void ZrCallBackT<in T>(T value);
