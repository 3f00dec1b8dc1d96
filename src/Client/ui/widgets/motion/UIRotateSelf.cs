namespace Arvenhold.Client.UI;

/// <summary>Spins its object in the plane of the screen. For scripts only.</summary>
public sealed class UIRotateSelf : Component
{
    /// <summary>Degrees in each fixed step; below zero is clockwise.</summary>
    public float rotateSpeed = -12;

    protected override void OnFixedStep() =>
        Transform.LocalRotation =
            Quaternion.Normalize(Transform.LocalRotation * Quaternion.Euler(new Vector3(0, 0, rotateSpeed)));
}
