namespace Arvenhold.Client.UI;

/// <summary>Which first movement lifts a <see cref="DragMe"/> out of its list at once. Any other may scroll the list.</summary>
public enum DragDirection { AllDirection, Horizontal, Vertical }
