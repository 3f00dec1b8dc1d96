namespace Arvenhold.Engine;

/// <summary>Finds, once, what the tracks of clips move below one root, and poses it.</summary>
internal sealed class Rig(Transform root)
{
    private readonly Dictionary<(string, ClipProperty), ClipChannel> _channels = [];
    private readonly Dictionary<ClipTrack[], ClipChannel[]> _channelsByTracks = [];
    private ClipTrack[] _tracks = [];
    private ClipChannel[] _current = [];

    /// <summary>Makes a clip the one to pose by. Children that were missing or have been replaced are looked for again.</summary>
    /// <param name="clip">The clip.</param>
    /// <param name="restoreOthers">What only the clip before moved goes back to where it was before any clip.</param>
    public void Use(AnimationClip clip, bool restoreOthers)
    {
        _tracks = clip.TrackArray;
        if (!_channelsByTracks.TryGetValue(_tracks, out ClipChannel[]? channels))
            _channelsByTracks[_tracks] = channels = Array.ConvertAll(_tracks, ChannelOf);

        ClipChannel[] former = _current;
        _current = channels;
        foreach (ClipChannel channel in restoreOthers && former != channels ? former : [])
        {
            if (Array.IndexOf(channels, channel) < 0)
                channel.Restore();
        }

        foreach (ClipChannel channel in channels)
            channel.Bind(root);
    }

    public void Pose(float time)
    {
        // Switching a child on runs its hooks, which may start another clip; the rest of this pose is then out of date.
        ClipTrack[] tracks = _tracks;
        for (int i = 0; i < tracks.Length && tracks == _tracks; i++)
            _current[i].Write(tracks[i].Evaluate(time));
    }

    private ClipChannel ChannelOf(ClipTrack track)
    {
        if (!_channels.TryGetValue((track.Path, track.Property), out ClipChannel? channel))
            _channels[(track.Path, track.Property)] = channel = new ClipChannel(track.Path, track.Property);

        return channel;
    }
}
