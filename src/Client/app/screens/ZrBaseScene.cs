namespace Arvenhold.Client.Shell;

/// <summary>
/// The base of every full screen, on the root of its template. The stack takes no new request while it is calling
/// <see cref="OnSceneCreated"/> or <see cref="OnSceneForwarded"/>: a screen that wants to move on waits a frame.
/// </summary>
public class ZrBaseScene : Component
{
    /// <summary>The entry that opened this screen; set after it has woken and before <see cref="OnSceneCreated"/>.</summary>
    public SceneData sceneData = null!;

    /// <summary>True from the moment at which the next screen comes in, although this one lives on while it fades out.</summary>
    public bool HasLeft => !ReferenceEquals(ZrSceneManager.inst.CurScene, this);

    /// <summary>Until then a loading screen stays over it.</summary>
    public virtual bool HasPicture => true;

    /// <summary>The screen stands in its place; the one before it is still current.</summary>
    public virtual void OnSceneCreated() { }

    /// <summary>The screen has become the current one.</summary>
    public virtual void OnSceneForwarded() { }

    public virtual void OnSceneWillDestroy() { }

    /// <summary>Escape or the right mouse button, with nothing open above the screen.</summary>
    /// <returns>Whether that did anything. On a screen without a way out, Escape asks to leave the game.</returns>
    public virtual bool GoBack() => WayOut.PressOnScreen();

    /// <summary>The player wants to go back. Answer now or later; without an answer nothing happens.</summary>
    public virtual void OnSceneWillReturn(ZrCallBackBool allow) => allow(true);
}
