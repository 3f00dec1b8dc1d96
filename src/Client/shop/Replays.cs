namespace Arvenhold.Client.Shop;

internal static class Replays
{
    /// <summary>Switches an effect off and on, which plays it from its beginning.</summary>
    public static void Restart(this SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
    }
}
