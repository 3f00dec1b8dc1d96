/*
 * Checks the music group's fades and resuming, and how PlayBGMCtrl chooses tracks for lobby and
 * battle. The first tests play constant clips through AudioManager, the later ones let the picker
 * load real tracks. TracksHeard hurries through those by jumping close to each one's end.
 */
using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public sealed class MusicTests : AudioTest
{
    private static PlayBGMCtrl Picker => PlayBGMCtrl.inst;

    private static string? Track => Music.playingSource?.clip?.Name;

    [Fact]
    public void A_music_clip_played_as_a_sound_comes_in_at_once_and_the_old_one_goes_half_a_second_later()
    {
        Music.maxTracksCount = 0;
        AudioManager.PlayBGM(Clip(9, AudioGroupTag.BGM), false);
        World.RunSeconds(1);
        var old = Music.playingSource!;

        // No source is returned for a music clip, so the test takes it from the group.
        Assert.Null(AudioManager.PlayClip(Clip(9, AudioGroupTag.BGM)));
        var next = Music.playingSource!;
        Assert.Equal(2, Music.playingTracksCount);
        // Read every quarter second: the new track rises to full volume in half a second, and only
        // then does the old one fall, reaching half at 0.75 and ending at about one second.
        foreach (var (nextVolume, oldVolume) in ((float, float)[])[(0.5f, 1), (1, 1), (1, 0.5f)])
        {
            World.RunSeconds(0.25);
            Assert.Equal(nextVolume, next.audioSource.Volume, 0.08f);
            Assert.Equal(oldVolume, old.audioSource.Volume, 0.08f);
        }
        World.RunSeconds(0.35);
        Assert.Equal(1, Music.playingTracksCount);
    }

    /// <summary>
    /// The fade plays on for one second, so leaving at 2 resumes at 3. Leaving at 4.5 would give
    /// 5.5, past the end of the 5-second clip, so it starts from 0.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(4.5, 0)]
    public void Music_resumes_where_its_fade_left_it_unless_that_is_past_its_end(float leftAt, float resumesAt)
    {
        var track = Clip(5, AudioGroupTag.BGM);
        AudioManager.PlayBGM(track, true);
        World.RunSeconds(leftAt);
        AudioManager.PlayBGM(track, true);
        AudioManager.StopBGM();
        World.RunSeconds(2);

        AudioManager.PlayBGM(track, true);
        Assert.Equal(resumesAt, Music.playingSource!.time, 0.05f);
    }

    [Fact]
    public void Stopping_after_the_track_has_ended_leaves_the_idle_source_alone()
    {
        AudioManager.PlayBGM(Clip(0.2f, AudioGroupTag.BGM), false);
        World.RunSeconds(1);
        AudioManager.StopBGM();
        AudioManager.PlayBGM(Clip(5, AudioGroupTag.BGM), false);
        World.RunSeconds(2);
        // A fade begun on the ended source would show here by silencing the track that came after
        // it.
        Assert.True(AudioManager.IsInPlay());
    }

    [Fact]
    public void The_lobby_draws_anew_after_each_track_and_all_battles_keep_one()
    {
        Picker.PlayUIBGM();
        Assert.Equal(["zjm", "zjm2", "zjm3", "zjm4"], TracksHeard(24).Order());

        Picker.Stop();
        Picker.PlayBattleBGM();
        string battle = Assert.Single(TracksHeard(4));
        Assert.StartsWith("zdbj", battle);

        RunUntil(AudioManager.IsInPlay);
        Picker.PlayUIBGM();
        // Without a Stop before it, the request for lobby music leaves the battle track running.
        Assert.Equal([battle], TracksHeard(2));
    }

    [Fact]
    public void While_a_track_loads_no_other_is_asked_for()
    {
        Picker.PlayUIBGM();
        for (int i = 0; i < 20; i++)
            Picker.PlayBGM();
        // Twenty more requests during the load must not start another one.
        Assert.Equal(1, ZrResources.loadingResourcesCount);
        RunUntil(AudioManager.IsInPlay);
        World.RunFrames(10);
        Assert.Equal(1, Music.playingTracksCount);
    }

    [Fact]
    public void A_track_that_arrives_after_the_battle_began_is_not_played()
    {
        Picker.PlayUIBGM();
        Picker.PlayBGM();
        // The lobby track is still loading here, and when it arrives it must not displace the
        // battle music.
        Picker.Stop();
        Picker.PlayBattleBGM();
        RunUntil(AudioManager.IsInPlay);
        Assert.StartsWith("zdbj", Track);
    }

    [Fact]
    public void The_picker_waits_while_music_is_switched_off()
    {
        AudioManager.enableBGM = false;
        Picker.PlayUIBGM();
        World.RunSeconds(1);
        Assert.Null(Track);

        AudioManager.enableBGM = true;
        RunUntil(AudioManager.IsInPlay, seconds: 0.1);
    }

    private HashSet<string> TracksHeard(int count)
    {
        HashSet<string> names = [];
        for (int i = 0; i < count; i++)
        {
            RunUntil(AudioManager.IsInPlay, seconds: 0.1);
            names.Add(Track!);
            var source = Music.playingSource!;
            // Jumps to the last tenth of a second, so that many tracks can be heard in little
            // time.
            source.audioSource.Time = source.clip!.Length - 0.1f;
            // The source may be used again for the next track, so a time back near the start also
            // counts as the change.
            RunUntil(() => !source.isPlaying || source.time < 1, seconds: 0.3);
        }
        return names;
    }
}
