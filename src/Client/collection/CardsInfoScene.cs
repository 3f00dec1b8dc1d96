namespace Arvenhold.Client.Collection;

/// <param name="Scene">The screen that asks, and <paramref name="ScenePath"/> its template.</param>
/// <param name="Dialog">The dialog to return to.</param>
public sealed record DataToCardInfoScene(
    CardBaseModel Card, CorpsType CorpsType, SceneObject? Scene, string? ScenePath, SceneObject? Dialog);

/// <summary>The way to the screen that tells all about one card.</summary>
public static class CardsInfoScene
{
    static CardsInfoScene() => World.Ended += () => Requested = null;

    /// <summary>Whoever listens shows the card. Without a listener, the player is told that this is not open yet.</summary>
    public static event Action<DataToCardInfoScene>? Requested;

    public static bool Exists => Requested != null;

    public static void CreateScene(DataToCardInfoScene data)
    {
        if (Exists)
            Listeners.Raise(Requested, data);
        else
            AlertManager.ShowNotOpenYet();
    }
}
