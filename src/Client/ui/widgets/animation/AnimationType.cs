namespace Arvenhold.Client.UI;

/// <summary>What a <see cref="ZrUIAnimation"/> does.</summary>
public enum AnimationType
{
    PopIn, FadeIn, LeftIn, RightIn, TopIn, DownIn,
    PopOut, FadeOut, LeftOut, RightOut, TopOut, DownOut,
    Shake, Jump, BreathScale, Floating, FloatingLeftRight, FloatingRightLeft,
    Move, Rotate, Flash,

    /// <summary>Nothing.</summary>
    Custom,
}

/// <summary>When a <see cref="ZrUIAnimation"/> plays.</summary>
public enum AnimationPlayType
{
    /// <summary>Whenever the component is enabled.</summary>
    AutoPlay,

    PlayOnShow,
    PlayOnHide,

    /// <summary>Only when code asks.</summary>
    Custom,

    PlayOnSceneShow,
    PlayOnSceneHide,
}
