namespace Arvenhold.Art.Modelling;

/// <summary>How the picture of its card takes a figure, where it differs from others of its kind.</summary>
/// <param name="Turn">The degrees by which the figure is turned.</param>
/// <param name="Height">How much of it the picture shows, before scaling: less is closer. Buildings are shown whole.</param>
/// <param name="Elevation">The degrees by which it is seen from above.</param>
/// <param name="Focus">The picture's middle for a beast or a machine: 0 is at the figure's own, 1 at its head.</param>
public sealed record Framing(double? Turn = null, float? Height = null, double Elevation = 2, float Focus = .6f);
