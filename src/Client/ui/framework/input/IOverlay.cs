namespace Arvenhold.Client.UI;

/// <summary>Lies over a screen until it is closed: a dialog, an open list, a tip. Only the topmost hears the back keys.</summary>
public interface IOverlay
{
    bool IsOpen { get; }

    /// <summary>Closes it, or the part of it that was opened last. One that must stay does nothing.</summary>
    void GoBack();

    /// <summary>The open one that is drawn over all others of its kind.</summary>
    static T? Topmost<T>() where T : class, IOverlay => SceneObject.FindAll<T>()
        .Where(overlay => overlay.IsOpen)
        .OrderBy(overlay => Canvas.Of((overlay as Component)!.SceneObject)?.Order)
        .LastOrDefault();
}
