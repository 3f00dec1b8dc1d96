namespace Arvenhold.Client.UI;

/// <summary>An on/off switch with a title. Each state has a look of its own, which is a button.</summary>
public sealed class SwitchController : Selectable
{
    public SceneObject BtnON = null!;
    public SceneObject BtnOFF = null!;
    public Text TxtTitle = null!;

    /// <summary>Raised by the player's clicks only, with the new state.</summary>
    public Signal<bool> OnSwitchChange { get; } = new();

    public bool IsON
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    public string Title
    {
        get;
        set
        {
            field = value;
            TxtTitle?.SetText(value);
        }
    } = "开关";

    /// <summary>The on-look was clicked, which switches off.</summary>
    public void OnBtnClickOn() => OnSwitchChange.Raise(IsON = false);

    public void OnBtnClickOff() => OnSwitchChange.Raise(IsON = true);

    protected override void OnAwake() => ShowState();

    // A template may set the state before the links.
    private void ShowState()
    {
        BtnON?.Active = IsON;
        BtnOFF?.Active = !IsON;
    }
}
