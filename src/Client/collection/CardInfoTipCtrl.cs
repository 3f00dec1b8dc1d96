using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>The side of its point on which a tip lies.</summary>
public enum AnchorPoint { Left, Right, Top }

/// <summary>A few lines beside a card or a button, with which it goes. It keeps its own width.</summary>
public sealed class CardInfoTipCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CardsInfo/CardInfoTip";

    public AlphaGroup InfoAlphaCtrl = null!;
    public Text OnlyDescText = null!;

    private Tween? _fade;

    /// <param name="finalTipContainer">Where it ends up, above the lists' masks; the default panel when null.</param>
    /// <param name="isClick">It goes by itself after a while. Otherwise it stays until it is destroyed.</param>
    public static CardInfoTipCtrl? Show(SceneObject instanceObj, string desc, AnchorPoint anchorPoint,
        SceneObject? finalTipContainer, bool isClick)
    {
        var container = finalTipContainer.OrNull() ?? DefaultContainer(instanceObj);
        if (LogicUtils.AddChild<CardInfoTipCtrl>(container, TemplatePath) is not { } tip)
            return null;
        GoesWith.Bind(tip, instanceObj);
        tip.Fill(desc);
        tip.Place(instanceObj.Transform.Position, anchorPoint);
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

    /// <summary>Moves a tip that sticks out over the screen's left edge back in.</summary>
    public void CheckScreen() => Rect.AnchoredPosition += new Vector2(Math.Max(0, -Rect.ScreenBounds().Min.X), 0);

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
            AnchorPoint.Left => Vector2.One,
            AnchorPoint.Right => Vector2.UnitY,
            _ => new Vector2(0.5f, 0),
        };
        Transform.Position = point;
    }
}
