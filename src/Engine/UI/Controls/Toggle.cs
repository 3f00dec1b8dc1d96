namespace Arvenhold.Engine;

/// <summary>A check box, radio button, switch or tab. Its <see cref="Control.ChosenMark"/> shows while it is on.</summary>
public class Toggle : Control, IPointerClickHandler
{
    /// <summary>Fades out while the toggle is on.</summary>
    public Graphic? OffMark;

    /// <summary>Active only while the toggle is on: the page of a tab, for example.</summary>
    public SceneObject? Page;

    private bool _isOn;

    public Toggle() => Sink = 3;

    public Signal<bool> ValueChanged { get; } = new();

    /// <summary>When empty, the toggle joins the group on its parent object, if that has one.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field.OrNull()?.Leave(this);
            field = value;
            field.OrNull()?.Join(this);
        }
    }

    /// <summary>
    /// A real change raises <see cref="ValueChanged"/>, after the group's other toggle has been told that it is off.
    /// </summary>
    public bool IsOn
    {
        get => _isOn;
        set => Set(value, notify: !SceneObject.IsBeingBuilt);
    }

    protected override bool IsChosen => _isOn;

    internal override bool TakesSelection => false;

    public void SetSilently(bool isOn) => Set(isOn, notify: false);

    public virtual void OnPointerClick(PointerEventData eventData)
    {
        JoinParentGroup();
        if (!Accepts(eventData) || (_isOn && Group.OrNull() is { AllowNone: false }))
            return;

        AnnounceClick();
        IsOn = !_isOn;
    }

    protected override void OnEnabled()
    {
        JoinParentGroup();
        Page.OrNull()?.Active = _isOn;
    }

    internal void Set(bool isOn, bool notify)
    {
        if (_isOn == isOn)
            return;

        JoinParentGroup();
        _isOn = isOn;
        if (isOn)
            Group.OrNull()?.SwitchOthersOff(this, notify);

        // A listener of the toggle that went off may have chosen yet another one.
        if (_isOn != isOn)
            return;
        Page.OrNull()?.Active = isOn;
        if (notify)
            ValueChanged.Raise(isOn);
    }

    private protected override void ShowChosen(float share)
    {
        base.ShowChosen(share);
        OffMark?.Visibility = 1 - share;
    }

    internal void JoinParentGroup()
    {
        if (Group == null && Transform.Parent?.SceneObject.Get<ToggleGroup>() is { } group)
            Group = group;
    }
}
