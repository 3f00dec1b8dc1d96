using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>The side of its target on which a tip box lies.</summary>
public enum PosType { Top, Left, Right, Down, Middle }

/// <summary>
/// A small floating explanation, sized to its text and kept on the screen. It lies on the default panel, not in the screen
/// that opened it, and goes with the control that it explains. Each call makes a new one.
/// </summary>
public sealed class AutoSizeTipBoxCtrl : Component, IOverlay
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CardsInfo/AutoSizeTipBox.template";

    private const float SideSpace = 20, TopSpace = 10, TitleGap = 5, BottomSpace = 15;

    public Selectable SelectUI = null!;
    public UIRect BGRect = null!;
    public Text Title = null!;
    public UIRect DescRect = null!;
    public Text Desc = null!;
    public PosType PosAnchor = PosType.Left;
    public Vector2 PosSpace;

    private float _descMaxWidth = 460;
    private bool _canClick = true;
    private ZrCallBackVoid? _destroyCallBack;

    public float TitleHeight { get; private set; }

    /// <summary>It came by itself, so whoever presses Escape does not mean it.</summary>
    public bool IsHint { get; set; }

    /// <summary>Only a box that the player has opened, and that a press elsewhere closes, takes the back keys.</summary>
    public bool IsOpen => SelectUI.Interactable && IsActiveAndEnabled && !IsHint;

    private static Vector2 HalfScreen => ZrBaseApp.inst!.canvasSize / 2;

    private Vector2 HalfBox => BGRect.Size / 2;

    public static AutoSizeTipBoxCtrl GetAutoSizeTipBox() =>
        LogicUtils.AddChild<AutoSizeTipBoxCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <summary>Shows the box beside a control, on the other side of it where the screen ends.</summary>
    /// <param name="target">The control that is explained.</param>
    /// <param name="title">Empty for none.</param>
    /// <param name="desc">Wraps at 460, or at the title's width.</param>
    /// <param name="destroyCallBack">Called when a click closes the box.</param>
    /// <param name="posAnchor">The side that is tried first.</param>
    /// <param name="posSpace">Added to the place.</param>
    /// <param name="canClick">Whether a click on the box, and <see cref="OnClick"/>, close it.</param>
    /// <param name="useSelectable">Whether a press elsewhere closes it.</param>
    public void Show(
        UIRect target, string? title, string? desc, ZrCallBackVoid? destroyCallBack = null, PosType posAnchor = PosType.Left,
        Vector2 posSpace = default, bool canClick = true, bool useSelectable = false)
    {
        NormalShow(title, desc, destroyCallBack, posSpace, canClick, useSelectable);
        PosAnchor = posAnchor;
        GoesWith.Bind(this, target.SceneObject);
        Transform.LocalPosition = KeepOnScreen(CalculateRelPos(target));
    }

    /// <summary>Shows the box at a point of the default panel, whose origin is the screen's centre.</summary>
    public void ShowByInputPosition(
        Vector3 target, string? title, string? desc, ZrCallBackVoid? destroyCallBack = null, Vector2 posSpace = default,
        bool canClick = true, bool useSelectable = false)
    {
        NormalShow(title, desc, destroyCallBack, posSpace, canClick, useSelectable);
        Transform.LocalPosition = KeepOnScreen(CalculateRelPos(target));
    }

    public void OnClick()
    {
        if (!_canClick)
            return;
        _canClick = false;
        _destroyCallBack?.Invoke();
        SceneObject.OrNull()?.Destroy();
    }

    public void OnBoxDeselect() => SceneObject.Destroy();

    public void GoBack() => SceneObject.Destroy();

    private void NormalShow(
        string? title, string? desc, ZrCallBackVoid? destroyCallBack, Vector2 posSpace, bool canClick, bool useSelectable)
    {
        PosSpace = posSpace;
        _canClick = canClick;
        _destroyCallBack = destroyCallBack;
        SceneObject.Active = true;
        SetSize(title, desc);
        SetTextPos();
        SelectUI.Interactable = useSelectable;
        if (useSelectable)
            SelectUI.Select();
    }

    private void SetSize(string? title, string? desc)
    {
        Title.SetText(title);
        Title.Rect.Size = string.IsNullOrEmpty(title) ? Vector2.Zero : new(Title.PreferredWidth + 1, Title.PreferredHeight + 1);
        TitleHeight = Title.Rect.Height;
        _descMaxWidth = Math.Max(_descMaxWidth, Title.Rect.Width);

        Desc.SetText(desc);
        Desc.Shrink = Desc.Ellipsis = false;
        DescRect.Width = _descMaxWidth;
        float frame = TitleHeight + TopSpace + TitleGap + BottomSpace;
        var (wanted, most) = (Desc.PreferredHeight + 1, 2 * HalfScreen.Y - frame);
        DescRect.Size = new Vector2(Math.Clamp(Desc.PreferredWidth, Title.Rect.Width, _descMaxWidth), Math.Min(wanted, most));
        Desc.Shrink = Desc.Ellipsis = wanted > most;
        BGRect.Size = DescRect.Size + new Vector2(2 * SideSpace, frame);
    }

    private void SetTextPos()
    {
        float titleY = HalfBox.Y - TitleHeight / 2 - TopSpace;
        float titleX = ZrLanguage.isRightToLeft ? HalfBox.X - SideSpace - Title.Rect.Width : SideSpace - HalfBox.X;
        float descY = TitleHeight > 0 ? titleY - (TitleHeight + DescRect.Height) / 2 - TitleGap : 0;
        Title.Transform.LocalPosition = new Vector3(titleX, titleY, 0);
        DescRect.Transform.LocalPosition = new Vector3(0, descY, 0);
    }

    /// <summary>Each edge is tested on the result of the test before, so later ones win.</summary>
    private Vector3 CalculateRelPos(UIRect target)
    {
        var panel = ZrBaseApp.inst!.defaultPanel.Transform;
        var centre = panel.PointToLocal(target.Transform.PointToWorld(target.Area.Center.WithZ(0)));
        var place = SetPos(centre, PosAnchor, target);
        if (place.Y < -HalfScreen.Y)
            place = SetPos(centre, PosType.Top, target);
        if (place.Y + HalfBox.Y > HalfScreen.Y)
            place = SetPos(centre, PosType.Down, target);
        if (place.X + HalfBox.X > HalfScreen.X)
            place = SetPos(centre, PosType.Left, target);
        if (place.X - HalfBox.X < -HalfScreen.X)
            place = SetPos(centre, PosType.Right, target);
        return place;
    }

    private Vector3 CalculateRelPos(Vector3 target)
    {
        var shift = PosSpace;
        if (target.Y < -HalfScreen.Y)
            shift.Y += HalfBox.Y;
        if (target.Y + HalfBox.Y > HalfScreen.Y)
            shift.Y -= HalfBox.Y;
        if (target.X + HalfBox.X > HalfScreen.X)
            shift.X -= HalfBox.X;
        if (target.X - HalfBox.X < -HalfScreen.X)
            shift.X += HalfBox.X;
        return target + shift.WithZ(0);
    }

    /// <summary>A box beside a target in a corner would still be cut off there.</summary>
    private Vector3 KeepOnScreen(Vector3 place)
    {
        var room = Vector2.Max(HalfScreen - HalfBox, Vector2.Zero);
        return Vector2.Clamp(place.XY, -room, room).WithZ(place.Z);
    }

    private Vector3 SetPos(Vector3 pos, PosType type, UIRect target)
    {
        var side = type switch
        {
            PosType.Top => Vector2.UnitY,
            PosType.Left => -Vector2.UnitX,
            PosType.Right => Vector2.UnitX,
            PosType.Down => -Vector2.UnitY,
            _ => Vector2.Zero,
        };
        return side == Vector2.Zero ? pos : pos + (PosSpace + side * (HalfBox + target.Size / 2)).WithZ(0);
    }
}
