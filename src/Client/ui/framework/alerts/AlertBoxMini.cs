using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>A short tip that blocks nothing and fades by itself. A newer one pushes it up and away.</summary>
public sealed class AlertBoxMini : ZrBaseDialog
{
    private const float GrowSeconds = 0.3f;
    private const float LifeSeconds = 2.7f;
    private const float RiseSeconds = 0.5f;
    private const float RiseHeight = 55;

    private static readonly List<AlertBoxMini> _instances = [];

    public Image Bg = null!;
    public Text labelText = null!;

    private int _latestFade;

    /// <summary>A tip is no obstacle to shortcuts.</summary>
    public override bool IsOpen => false;

    public static AlertBoxMini? GetInstanceInactive(bool isBattletip = false) =>
        AlertManager.MakeHidden<AlertBoxMini>(isBattletip ? "AlertBoxMiniShort" : "AlertBoxMini");

    public void Show(string? msg, Color bgColor, Color lbColor)
    {
        Bg.Color = bgColor;
        labelText.Color = lbColor;
        Show(msg);
    }

    public void Show(string? msg)
    {
        SceneObject.Active = true;
        labelText.SetText(msg);
        foreach (var older in _instances.FindAll(tip => tip != this))
            older.RiseAndFade();

        Transform.LocalScale = new Vector3(1, 0.5f, 1);
        Transform.TweenScale(Axis.Y, 1, GrowSeconds).Unscaled();
        FadeAway(LifeSeconds, Ease.InBack);
    }

    protected override void OnEnabled() => _instances.Add(this);

    protected override void OnDisabled() => _instances.Remove(this);

    private void RiseAndFade()
    {
        Transform.TweenLocalPosition(Transform.LocalPosition + new Vector3(0, RiseHeight, 0), RiseSeconds).Unscaled();
        FadeAway(RiseSeconds, Ease.Unset);
    }

    // A replaced fade jumps to its end and calls back. That must neither destroy the tip nor blank it.
    private void FadeAway(float seconds, Ease ease)
    {
        var group = SceneObject.GetOrAdd<AlphaGroup>();
        float alpha = group.Alpha;
        int fade = ++_latestFade;
        ZrAnimFade.ShowFadeOut(SceneObject, DestroyIfLatest, seconds, ease);
        group.Alpha = alpha;

        void DestroyIfLatest()
        {
            if (fade == _latestFade)
                SceneObject.Destroy();
        }
    }
}
