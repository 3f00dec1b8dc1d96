namespace Arvenhold.Client.Shell;

/// <summary>One entry of the screen stack.</summary>
public sealed class SceneData(string cmd, bool isAppend, ZrBaseScene? sceneBeforeAppend, object? objParam)
{
    /// <summary>One of <see cref="Scenes"/>.</summary>
    public string cmd = cmd;

    /// <summary>The screen was opened on top of the one before, which stays alive below it.</summary>
    public bool isAppend = isAppend;

    public ZrBaseScene? sceneBeforeAppend = sceneBeforeAppend;

    /// <summary>Whatever the opener hands to the screen.</summary>
    public object? objParam = objParam;
}

/// <summary>A caller's wish only: what plays are the screens' own animations.</summary>
public enum SceneAnimType { None, FromLeftToRight, FromRightToLeft }
