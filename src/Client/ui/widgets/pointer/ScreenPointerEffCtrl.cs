namespace Arvenhold.Client.UI;

/// <summary>Lies over the whole screen: a glint where a tap ends, and a trail behind a finger or a held left button.</summary>
public sealed class ScreenPointerEffCtrl : UIComponent
{
    private const string TapEffect = "BuildOut/Art/Effect_Q38/ef_ui_dianjixiaoguo.template";
    private const string TrailEffect = "BuildOut/Art/Effect_Q38/ef_ui_dianjtw.template";
    private const float EffectScale = 5;

    private bool _isTouchMoved;

    /// <summary>None until the first tap.</summary>
    public SceneObject? ClickEff { get; private set; }

    /// <summary>None until the first move.</summary>
    public SceneObject? MoveEff { get; private set; }

    public void OnPointerClick(Vector2 clickPos)
    {
        // Switched off and on, the effect plays from its start.
        ClickEff.OrNull()?.Active = false;
        ClickEff = Show(ClickEff, TapEffect, clickPos);
    }

    public void ShowMoveRff(Vector2 mousePos) => MoveEff = Show(MoveEff, TrailEffect, mousePos);

    /// <summary>The same for a mouse, whose trail needs no button. For scripts only.</summary>
    public void CheckPointer()
    {
        if (Mouse.WentUp(PointerButton.Left))
            OnPointerClick(Mouse.Position);
        ShowMoveRff(Mouse.Position);
    }

    protected override void OnUpdate()
    {
        if (Touches.Count > 0)
            CheckTouch(Touches.At(0));
    }

    private void CheckTouch(Touch touch)
    {
        if (touch.Phase == TouchPhase.Moved)
        {
            _isTouchMoved = true;
            ShowMoveRff(touch.Position);
        }
        else if (!touch.IsDown)
        {
            if (touch.Phase == TouchPhase.Ended && !_isTouchMoved)
                OnPointerClick(touch.Position);
            MoveEff.OrNull()?.Active = false;
            _isTouchMoved = false;
        }
    }

    private SceneObject? Show(SceneObject? effect, string path, Vector2 screenPoint)
    {
        effect = effect.OrNull() ?? ZrResources.Load<Template>(path)?.Instantiate(Transform);
        if (effect == null)
            return null;

        Rect.ScreenToLocal(screenPoint, Canvas.CameraOf(SceneObject), out var point);
        effect.Transform.LocalScale = new Vector3(EffectScale);
        effect.Transform.LocalPosition = point.WithZ(0);
        effect.Transform.SetAsLastSibling();
        effect.Active = true;
        return effect;
    }
}
