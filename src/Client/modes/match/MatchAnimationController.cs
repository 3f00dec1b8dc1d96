namespace Arvenhold.Client.Modes;

/// <summary>The names of the match screen's clips.</summary>
public static class MatchAnimationState
{
    public const string Matching = "matching_find_ani", Matched = "matching_found_ani";
    public const string ShowInfo = "newmatching_vs_ani", FadeOut = "newmatching_end_ani";
}

/// <summary>Lies beside an animator of the match screen, and takes the events of its clips.</summary>
public sealed class MatchAnimationController : Component
{
    public delegate void AnimationEndEventHandler(string clipName);

    public static event AnimationEndEventHandler? AnimationEnd;

    private void RaiseOnAnimantionEnd(string clipName) => AnimationEnd?.Invoke(clipName);

    private void PlaySound(string path) => AudioManager.PlayClip(path);
}
