/*
 * Shows a count as a dot or a number, depending on ShowType. Enabling the badge registers it with
 * RedPointManager, which pushes counts through ShowRedPoint; disabling takes it out again. Other
 * code may also call ShowRedPoint directly.
 */
namespace Arvenhold.Client.Progress;

public enum RedPointType { None, Point, Num }

/// <summary>A badge: a dot or a number. While it is enabled, <see cref="RedPointManager"/> keeps it up to date.</summary>
public sealed class RedPointCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/Common/RedPoint.prefab";

    private const int MostShown = 99;

    public RedPointType ShowType;
    public RedPointinfoType InfoType;
    public SceneObject RedPoint = null!;
    public SceneObject NumPoint = null!;
    public Text NumText = null!;

    private bool _isAddToManager;

    /// <summary>The last count was above 0.</summary>
    public bool IsInShow { get; private set; }

    public void ShowRedPoint(int count)
    {
        IsInShow = count > 0;
        // 99 is shown as it is, 100 as "99+".
        NumText.SetText(count > MostShown ? "99+" : ValueText.Of(count));
        NumPoint.Active = IsInShow && ShowType == RedPointType.Num;
        RedPoint.Active = IsInShow && ShowType == RedPointType.Point;
    }

    public void UpdateType(RedPointinfoType kind)
    {
        // Must come before InfoType changes, because the manager frees the place of whatever kind
        // the badge has at that moment.
        Unregister();
        InfoType = kind;
        Register();
    }

    protected override void OnEnabled() => UpdateType(InfoType);

    protected override void OnDisabled() => Unregister();

    private void Register()
    {
        _isAddToManager = true;
        RedPointManager.Inst.AddRedPoint(this);
        RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(InfoType);
    }

    private void Unregister()
    {
        // Without the flag, a badge not yet registered would clear its kind's place while another
        // badge holds it.
        if (_isAddToManager)
            RedPointManager.Inst.RemovePoint(this);
        _isAddToManager = false;
    }
}
