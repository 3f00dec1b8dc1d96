namespace Arvenhold.Client.Account;

/// <summary>The small button over every screen that opens the user centre. It stays where the player drops it.</summary>
public sealed class ZrSDKLoginFloatIcon : Component, IDragHandler, IEndDragHandler
{
    public const string DroppedKey = "ZrSDK_FLOAT_ICON_POS", DefaultKey = "ZrSDK_FLOAT_ICON_ORIGIN_POS";

    private const float FaintAlpha = 0.35f;

    private static ZrSDKLoginFloatIcon? _inst;

    /// <summary>Its position is in screen pixels.</summary>
    public AlphaGroup goContent = null!;

    private Tween? colorTweener;
    private Tween? _slide;
    private Tween? _spin;

    public static ZrSDKLoginFloatIcon? inst => _inst.OrNull();

    private Transform Icon => goContent.Transform;

    public static void Show()
    {
        _inst = inst ?? ZrSDKUIHelper.Make<ZrSDKLoginFloatIcon>();
        _inst.SceneObject.KeepAcrossScenes();
        _inst.SceneObject.Active = true;
        _inst.Greet();
    }

    public static void Hide() => inst?.SceneObject.Active = false;

    /// <summary>A place where the player has dropped the icon comes first again at the next start.</summary>
    public static void SetDefaultPosistion(Vector3 originPos)
    {
        Preferences.SetText(DefaultKey, ZrUtils.Vector3ToString(originPos));
        inst?.MoveTo(ClampPos(originPos));
    }

    /// <param name="needAlpha">Faint rather than opaque.</param>
    /// <param name="duration">Seconds to get there.</param>
    public static void SetAlpha(bool needAlpha, float duration = 0)
    {
        if (inst is not { } icon)
            return;
        float alpha = needAlpha ? FaintAlpha : 1;
        icon.colorTweener?.Kill();
        if (duration > 0)
            icon.colorTweener = icon.goContent.TweenAlpha(alpha, duration).Unscaled();
        else
            icon.goContent.Alpha = alpha;
    }

    public static Vector3 ClampPos(Vector3 pos) => new(Vector2.Clamp(pos.AsVector2(), Vector2.Zero, Screen.Size), pos.Z);

    public void OnDrag(PointerEventData eventData)
    {
        MoveTo(new Vector3(eventData.position, 0));
        SetAlpha(false);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        var target = ClampPos(Icon.Position);
        _slide = Icon.TweenPosition(target, 0.5f).Unscaled();
        Preferences.SetText(DroppedKey, ZrUtils.Vector3ToString(target));
        SetAlpha(true, 2);
    }

    public void OnClickThis() => ZrSDKLoginFloatWindow.Show();

    private void Greet()
    {
        string stored = Preferences.GetText(DroppedKey) is not "" and var dropped ? dropped : Preferences.GetText(DefaultKey);
        MoveTo(ClampPos(stored == "" ? Icon.Position : ZrUtils.StringToVector3(stored)));
        if (_spin is not { IsRunning: true })
            _spin = Icon.PunchRotation(new Vector3(0, 180, 0), 1, vibrato: 1).Unscaled();
        SetAlpha(false);
        SetAlpha(true, 5);
    }

    // Whoever catches it on its way back from the last drop takes it along.
    private void MoveTo(Vector3 position)
    {
        _slide?.Kill();
        Icon.Position = position;
    }
}
