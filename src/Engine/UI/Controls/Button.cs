namespace Arvenhold.Engine;

public class Button : Control, IPointerClickHandler
{
    public Button() => Sink = 3;

    public Signal Click { get; } = new();

    /// <summary>Shows the <see cref="Control.ChosenMark"/>, for the row or card that is picked.</summary>
    public bool Chosen { get; set; }

    /// <summary>The first text below the button, for setting its caption.</summary>
    public Text? Label => SceneObject.GetInChildren<Text>(includeInactive: true);

    internal override bool TakesSelection => false;

    protected override bool IsChosen => Chosen;

    public virtual void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left)
            Press();
    }

    /// <summary>Does what a click does, if the button is usable: for keyboard shortcuts.</summary>
    public void Press()
    {
        if (!IsUsable)
            return;

        AnnounceClick();
        Click.Raise();
    }
}
