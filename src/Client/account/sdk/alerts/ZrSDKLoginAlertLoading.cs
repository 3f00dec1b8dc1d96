/*
 * Keeps a set of tokens, one for each ShowLoading, and stays active until HideLoading has taken
 * back the last of them. With two holders, the first to finish leaves the cover up for the other.
 */
namespace Arvenhold.Client.Account;

/// <summary>Covers the account screens while anybody holds it. The game's own loading mark lies below them.</summary>
public sealed class ZrSDKLoginAlertLoading : Component
{
    private static readonly Vector3 TurnPerStep = new(0, 0, -10);

    public Transform goImg = null!;

    private readonly HashSet<string> _dicWaitUUID = [];

    public static ZrSDKLoginAlertLoading Create(Transform parent) => ZrSDKUIHelper.Make<ZrSDKLoginAlertLoading>(parent);

    public string ShowLoading()
    {
        string uuid = Guid.NewGuid().ToString();
        Log.Info("call ShowLoading, uuid:" + uuid);
        _dicWaitUUID.Add(uuid);
        SceneObject.Active = true;
        // Siblings that were added since the last call would otherwise be drawn over the cover.
        Transform.SetAsLastSibling();
        return uuid;
    }

    public void HideLoading(string uuid)
    {
        Log.Info("call HideLoading, uuid:" + uuid);
        // An unknown or repeated token removes nothing, so it cannot end somebody else's hold.
        _dicWaitUUID.Remove(uuid);
        SceneObject.Active = _dicWaitUUID.Count > 0;
    }

    /// <summary>Whoever holds it. For scripts only.</summary>
    public void HideLoadingForce()
    {
        Log.Info("call HideLoadingForce");
        _dicWaitUUID.Clear();
        SceneObject.Active = false;
    }

    protected override void OnFixedStep() => goImg.Rotate(TurnPerStep);
}
