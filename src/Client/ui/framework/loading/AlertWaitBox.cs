namespace Arvenhold.Client.UI;

/// <summary>One hold of the wait box, and the text its holder asked for.</summary>
public sealed record AlertWaitData(string uuid, string? showText);

/// <summary>Blocks the screen while any id is held, and shows the text of the newest one. It has no time-out.</summary>
public sealed class AlertWaitBox : Component
{
    private static readonly Vector3 TurnPerStep = new(0, 0, -12);
    private static AlertWaitBox? _instance;

    /// <summary>A holder may rewrite it, as a count-down does.</summary>
    public Text tipsWaitText = null!;

    public SceneObject rotateTipsIcon = null!;

    private readonly List<AlertWaitData> _queueWaitUUID = [];

    public static bool IsHeld => _instance.OrNull()?._queueWaitUUID.Count > 0;

    public static AlertWaitBox? GetInstance()
    {
        if (_instance == null)
        {
            Log.Info("实例化AlertBox");
            _instance = AlertManager.MakeHidden<AlertWaitBox>("AlertWaitBox");
        }
        return _instance;
    }

    public string ShowWaitBoxWithText(string? text)
    {
        string uuid = Guid.NewGuid().ToString();
        Log.Info($"call ShowWaitBoxWithText, uuid:{uuid}, text:{text}");
        _queueWaitUUID.Add(new AlertWaitData(uuid, text));
        SceneObject.Active = true;
        tipsWaitText.SetText(text);
        Transform.SetAsLastSibling();
        return uuid;
    }

    public void HideWaitBox(string? uuid)
    {
        Log.Info($"call HideWaitBox, uuid:{uuid}");
        if (uuid == null)
            return;

        _queueWaitUUID.RemoveAll(wait => wait.uuid == uuid);
        if (_queueWaitUUID is [.., var newest])
        {
            Log.Info("仍然存在的UUID:" + string.Concat(_queueWaitUUID.Select(wait => $"{wait.uuid}:{wait.showText};")));
            tipsWaitText.SetText(newest.showText);
        }
        else
        {
            Log.Info("实际隐藏AlertWaitBox!");
            SceneObject.Active = false;
        }
    }

    /// <summary>Releases every hold.</summary>
    public void HideLoadingForce()
    {
        Log.Info("call HideLoadingForce");
        _queueWaitUUID.Clear();
        SceneObject.Active = false;
    }

    protected override void OnFixedStep() => rotateTipsIcon.Transform.Rotate(TurnPerStep);
}
