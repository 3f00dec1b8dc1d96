namespace Arvenhold.Client.Shell;

/// <summary>
/// A title with a return button, for a template that brings its own head instead of the top bar.
/// For scripts only.
/// </summary>
public sealed class HeadFrameBehaviour : Component
{
    private static HeadFrameBehaviour? _instance;

    public SceneObject goTitleContent = null!;
    public Text labelTitle = null!;

    /// <summary>The provisions display.</summary>
    public SceneObject? goLiangcao;

    /// <summary>Takes the clicks on the ingot purchase control.</summary>
    public BoxCollider? buyYuanBaoCollider;

    /// <summary>The frame that was enabled last.</summary>
    public static HeadFrameBehaviour? GetInstance() => _instance.OrNull();

    public void ShowTitle(string? title)
    {
        goTitleContent.Active = !string.IsNullOrEmpty(title);
        labelTitle.SetText(title ?? "");
    }

    public void ShowLiangcao(bool isShow) => goLiangcao.OrNull()?.Active = isShow;

    public void SetYuanBaoColliderEnable(bool isEnable) => buyYuanBaoCollider.OrNull()?.Enabled = isEnable;

    public void OnClickReturn() => ZrSceneManager.inst.ReturnScene();

    protected override void OnEnabled() => _instance = this;
}
