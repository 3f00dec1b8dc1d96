namespace Arvenhold.Engine;

/// <summary>Plays named clips on its object, one at a time. When one ends or is stopped, its last pose stays.</summary>
public sealed class ClipPlayer : ClipDriver
{
    /// <summary>The clip that plays when no name is given; without one, the first of <see cref="Clips"/>.</summary>
    public AnimationClip? Clip
    {
        get => field ?? Clips.FirstOrDefault();
        set;
    }

    public AnimationClip[] Clips { get; set; } = [];

    /// <summary>Starts the default clip whenever the player is enabled.</summary>
    public bool PlaysByItself { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds of the clip played last, or else of the default clip.</summary>
    public float Length => (CurrentClip ?? Clip)?.Length ?? 0;

    public bool IsPlayingClip(string name) => IsPlaying && CurrentClip!.Name == name;

    public AnimationClip? GetClip(string name) => Clip?.Name == name ? Clip : Array.Find(Clips, clip => clip.Name == name);

    /// <summary>Adds a clip, in place of the one of its name if there is one.</summary>
    public void AddClip(AnimationClip clip)
    {
        if (Clip?.Name == clip.Name)
            Clip = clip;

        Clips = [.. Clips.Where(other => other.Name != clip.Name), clip];
    }

    /// <summary>Starts a clip and shows its first pose at once; one that is playing already just goes on.</summary>
    /// <returns>False when there is no such clip.</returns>
    public bool Play(string? name = null)
    {
        if ((name == null ? Clip : GetClip(name)) is not { } clip)
            return false;

        if (IsPlaying && ReferenceEquals(clip, CurrentClip))
            return true;

        IsPlaying = true;
        Begin(0);
        Use(clip, restoreOthers: false);
        Pose(clip.IsLooping);
        return true;
    }

    public void Stop()
    {
        IsPlaying = false;
        Interrupt();
    }

    internal override void Advance(float seconds)
    {
        if (!IsPlaying)
            return;

        // Over before its last events fire, so that their handlers can play it again.
        AnimationClip clip = CurrentClip!;
        IsPlaying = clip.IsLooping || (clip.Length > 0 && Position + (double)seconds / clip.Length < 1);
        Step(seconds, clip.IsLooping);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysByItself && !IsPlaying)
            Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!SceneObject.IsActiveInTree)
            Stop();
    }
}
