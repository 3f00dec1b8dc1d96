namespace Arvenhold.Client.UI;

/// <summary>Which first movement lifts a <see cref="DragMe"/> out of its list. Any other scrolls the list.</summary>
public enum DragDirection { AllDirection, Horizontal, Vertical }

public enum LiftWay { Either, DownOnly, UpOnly }

/// <summary>Beside a vertical <see cref="DragMe"/>: a card that can leave its list to one side only.</summary>
public interface ILiftRule
{
    LiftWay LiftWay { get; }
}
