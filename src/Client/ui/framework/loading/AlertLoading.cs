/*
 * Counts holds by id on one shared instance, which GetInstance makes on demand. ShowLoading adds a
 * fresh id and returns it, and the caller must hand that same id to HideLoading. Overlapping
 * callers therefore can't uncover the screen for each other: it stays blocked until the set is
 * empty or HideLoadingForce clears it.
 */
namespace Arvenhold.Client.UI;

/// <summary>Blocks the screen, with or without a spinner, while any id is held. Its ids are not the wait box's.</summary>
public sealed class AlertLoading : Component
{
    private static readonly Vector3 TurnPerStep = new(0, 0, -12);
    private static AlertLoading? _instance;

    public Transform loadTipsIcon = null!;

    private readonly HashSet<string> _heldIds = [];

    public static bool IsHeld => _instance.OrNull()?._heldIds.Count > 0;

    public static AlertLoading? GetInstance() =>
        _instance = _instance.OrNull() ?? AlertManager.MakeHidden<AlertLoading>("AlertLoading");

    public string ShowLoading(bool needUI)
    {
        string uuid = Guid.NewGuid().ToString();
        Log.Info($"call ShowLoading, uuid:{uuid}");
        _heldIds.Add(uuid);
        SceneObject.Active = true;
        Transform.SetAsLastSibling();
        // The newest call decides on the spinner for all holds, and releasing that hold does not
        // bring the earlier choice back.
        loadTipsIcon.SceneObject.Active = needUI;
        return uuid;
    }

    public void HideLoading(string? uuid)
    {
        Log.Info($"call HideLoading, uuid:{uuid}");
        // A null or unknown id releases nothing, but the object is still hidden when no hold is
        // left.
        if (uuid != null)
            _heldIds.Remove(uuid);

        if (_heldIds.Count > 0)
        {
            Log.Info("HideLoading：持有的剩余UUID:\n" + string.Join('\n', _heldIds));
            return;
        }
        Log.Info("HideLoading: 持有的剩余UUID数量为0，实际销毁！");
        Hide();
    }

    /// <summary>Releases every hold.</summary>
    public void HideLoadingForce()
    {
        Log.Info("call HideLoadingForce");
        _heldIds.Clear();
        Hide();
    }

    protected override void OnFixedStep() => loadTipsIcon.Rotate(TurnPerStep);

    private void Hide()
    {
        SceneObject.Active = false;
        loadTipsIcon.LocalRotation = Quaternion.Identity;
    }
}
