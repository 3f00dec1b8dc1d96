using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>The side of its point on which a tip lies.</summary>
public enum AnchorPoint { Left, Right, Top }

/// <summary>A few lines beside a card or a button, with which it goes. It keeps its own size, and stays on the screen.</summary>
public sealed class CardInfoTipCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CardsInfo/CardInfoTip";
    private const float ScreenMargin = 16;

    public AlphaGroup InfoAlphaCtrl = null!;
    public Text OnlyDescText = null!;

    private Tween? _fade;

    /// <param name="finalTipContainer">Where it ends up, above the lists' masks; the default panel when null.</param>
    /// <param name="isClick">It goes by itself after a while. Otherwise it stays until it is destroyed.</param>
    /// <param name="otherSide">Where it goes instead, to the left for the right and back, when there is no room for it.</param>
    public static CardInfoTipCtrl? Show(SceneObject instanceObj, string desc, AnchorPoint anchorPoint,
        SceneObject? finalTipContainer, bool isClick, SceneObject? otherSide = null)
    {
        var container = finalTipContainer.OrNull() ?? DefaultContainer(instanceObj);
        if (LogicUtils.AddChild<CardInfoTipCtrl>(container, TemplatePath) is not { } tip)
            return null;
        GoesWith.Bind(tip, instanceObj);
        tip.Fill(desc);
        tip.Place(instanceObj.Transform.Position, anchorPoint);
        if (otherSide != null && !tip.IsWhollyOnScreen)
            tip.Place(otherSide.Transform.Position, anchorPoint == AnchorPoint.Left ? AnchorPoint.Right : AnchorPoint.Left);
        tip.CheckScreen();
        if (isClick)
            tip.HideByFadeOut(waitTime: 2, fadeTime: 1);
        return tip;
    }

    /// <summary>The application's default panel or, where there is no application, the object's canvas.</summary>
    public static SceneObject DefaultContainer(SceneObject near) =>
        ZrBaseApp.inst.OrNull()?.defaultPanel ?? near.GetInParents<Canvas>()?.SceneObject ?? near;

    public void HideByFadeOut(float waitTime, float fadeTime, ZrCallBackVoid? finishCallBack = null)
    {
        ForceStopHide();
        _fade = InfoAlphaCtrl.TweenAlpha(0, fadeTime).WithDelay(waitTime).OnComplete(() =>
        {
            finishCallBack?.Invoke();
            SceneObject.Destroy();
        });
    }

    public void ForceStopHide()
    {
        _fade?.Kill();
        InfoAlphaCtrl.Alpha = 1;
    }

    /// <summary>Moves the tip back in from any edge of the screen that it sticks out over.</summary>
    public void CheckScreen()
    {
        var bounds = Rect.ScreenBounds();
        var reach = Vector2.Max(Vector2.Zero, (Screen.Size - bounds.Size) / 2 - new Vector2(ScreenMargin));
        var middle = Screen.Size / 2;
        Rect.AnchoredPosition += Vector2.Clamp(bounds.Center, middle - reach, middle + reach) - bounds.Center;
    }

    private bool IsWhollyOnScreen => Rect.ScreenBounds() is var bounds && bounds.Min.X >= 0 && bounds.Max.X <= Screen.Width;

    private void Fill(string desc)
    {
        float padding = Rect.Height - OnlyDescText.Rect.Height;
        OnlyDescText.SetText(desc);
        Rect.Height = OnlyDescText.PreferredHeight + padding;
    }

    private void Place(Vector3 point, AnchorPoint side)
    {
        Rect.Pivot = side switch
        {
            AnchorPoint.Left => new Vector2(1, 0.5f),
            AnchorPoint.Right => new Vector2(0, 0.5f),
            _ => new Vector2(0.5f, 0),
        };
        Transform.Position = point;
    }
}
