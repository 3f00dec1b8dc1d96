namespace Arvenhold.Client.Players;

/// <summary>One choice out of a few, with a title. A toggle's place in <see cref="Toggles"/> is its value.</summary>
public sealed class SelectController : Selectable
{
    public Toggle[] Toggles = [];
    public Text? TxtTitle;

    public Signal<int> OnSelectChange { get; set; } = new();

    public string Title
    {
        get;
        set
        {
            field = value;
            TxtTitle?.SetText(value);
        }
    } = "开关";

    public void OnBtnSelect(int value) => OnSelectChange.Raise(value);

    // Not before the start, so that showing the stored value is not taken for a choice.
    protected override void OnStart()
    {
        foreach (var (index, toggle) in Toggles.Index())
        {
            toggle.ValueChanged.AddListener(isOn =>
            {
                if (isOn)
                    OnBtnSelect(index);
            });
        }
    }
}
