/*
 * Keeps one box in a static field, which GetInstance makes on demand and Show refills until
 * BGClickMask discards it.
 */
namespace Arvenhold.Client.UI;

/// <summary>Announces a rank with its icon; a click closes it. For scripts only.</summary>
public sealed class AlertRankTipBox : Component
{
    private static AlertRankTipBox? _instance;

    public RawImage RankIcon = null!;
    public Text Tittle = null!;
    public Text Content = null!;
    public RawImage BG = null!;

    public static AlertRankTipBox? GetInstance() =>
        _instance = _instance.OrNull() ?? AlertManager.MakeHidden<AlertRankTipBox>("AlertRankTipBox");

    public void Show(string? tittle, string? content, string? path)
    {
        Transform.SetAsLastSibling();
        Tittle.SetText(tittle);
        Content.SetText(content);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, path);
        // Also activates the box, which MakeHidden left inactive.
        EffectUtils.ShowBlurEffect(SceneObject, BG);
    }

    public void BGClickMask()
    {
        // Forgotten first, so that the next GetInstance makes a new box instead of returning this
        // doomed one.
        _instance = null;
        SceneObject.Active = false;
        SceneObject.Destroy();
    }
}
