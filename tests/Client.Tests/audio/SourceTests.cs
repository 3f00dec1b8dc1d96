using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public sealed class SourceTests : AudioTest
{
    [Fact]
    public void A_play_by_path_allocates_nothing_once_its_clip_is_loaded_and_the_pool_is_warm()
    {
        float length = ZrResources.Load<TnAudioClip>(ClickSounds.CommonClick)!.length;
        Assert.NotEqual(0, BytesOfAPlay());

        Assert.Equal(0, BytesOfAPlay());

        long BytesOfAPlay()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            AudioManager.PlayClip(ClickSounds.CommonClick);
            long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.Equal(1, TnUIGroup.instance!.playingTracksCount);
            World.RunSeconds(length + 0.1);
            return bytes;
        }
    }

    [Theory]
    [InlineData("end")]
    [InlineData("stop")]
    [InlineData("fade")]
    [InlineData("reset")]
    [InlineData("unit destroyed")]
    [InlineData("unit put away")]
    [InlineData("scene change")]
    public void However_a_play_ends_its_hooks_run_once_and_its_track_comes_back(string ending)
    {
        var unit = new SceneObject("Unit");
        var spy = new Spy();
        AudioManager.PlayClip(Clip(5))!.SceneObject.KeepAcrossScenes();
        var source = AudioManager.PlayClip3D(Clip(ending == "end" ? 0.3f : 5), unit.Transform, 1, [spy])!;
        WriteAsset("Scenes/Empty.xml", "<object name='Empty' />");
        Action end = ending switch
        {
            "stop" => () => source.Stop(0),
            "fade" => () => source.Stop(0.5f),
            "reset" => source.Reset,
            "unit destroyed" => unit.Destroy,
            "unit put away" => () => unit.Active = false,
            "scene change" => () => SceneManager.Load("Empty"),
            _ => () => { },
        };
        end();
        World.RunSeconds(0.7);

        Assert.Equal(["before", "clip stop", "stop"], spy.Calls);
        Assert.Equal(1, Effects.playingTracksCount);
        Assert.True(AudioManager.PlayClip(Clip(1))!.isPlaying);
    }

    [Fact]
    public void A_full_group_refuses_and_warns_once_for_each_saturation()
    {
        var clip = Clip(1);
        var sources = Enumerable.Range(0, 131).Select(_ => AudioManager.PlayClip(clip)).ToList();
        Assert.Equal(128, sources.Count(source => source != null));

        sources[0]!.Stop(0);
        Assert.Same(sources[0], AudioManager.PlayClip(clip));
        Assert.Null(AudioManager.PlayClip(clip));
        Assert.Equal(2, LogLines.Count(line => line.Contains("reaching max track count! group:Effect max track:128")));
    }

    [Fact]
    public void A_source_refused_for_a_missing_recording_goes_back_to_its_pool()
    {
        Assert.Null(AudioManager.PlayClip(new TnAudioClip { Name = "hollow", groupTag = AudioGroupTag.Effect }));

        AssertLogged("null audio clip, TnAudioClip:hollow");
        Assert.Equal(0, Effects.playingTracksCount);
        Assert.Same(Effects.Transform.Children[0].SceneObject, AudioManager.PlayClip(Clip(1))!.SceneObject);
    }

    [Fact]
    public void Tails_hold_the_source_one_after_the_other_and_are_heard()
    {
        using var recording = Sound.Record();
        var source = AudioManager.PlayClip(Clip(1),
            [Bar.EffectEcho(echo => (echo.DelayMs, echo.DecayRatio) = (500, 0.5f)),
                Bar.EffectReverb(room => room.DecayTime = 2)])!;
        World.RunSeconds(3.9);
        source.Stop(0);
        Assert.Equal(1, Effects.playingTracksCount);
        Assert.True(recording.Level(1.5, 2) > -40);

        World.RunSeconds(0.4);
        Assert.Equal(0, Effects.playingTracksCount);
        Assert.All(source.SceneObject.GetAll<AudioFilter>(), filter => Assert.False(filter.Enabled));
    }

    [Fact]
    public void A_filter_setter_that_throws_is_logged_and_the_sound_plays()
    {
        Assert.True(AudioManager.PlayClip(Clip(1),
            [Bar.EffectLowPass(_ => throw new InvalidOperationException("oops"))])!.isPlaying);
        AssertLogged("oops");
    }

    [Fact]
    public void Effects_run_in_order_and_leave_the_games_chance_alone()
    {
        Chance.Seed(7);
        float expected = Chance.Value;
        Chance.Seed(7);

        var offset = AudioManager.PlayClip(Clip(1), [Bar.EffectOverridePitch(2), Bar.EffectRandomPitch(0.1f, 0.2f)])!;
        var replaced = AudioManager.PlayClip(Clip(1), [Bar.EffectRandomPitch(0.1f, 0.2f), Bar.EffectOverridePitch(2)])!;
        PlayBGMCtrl.inst.PlayBGM();

        Assert.InRange(offset.audioSource.Pitch, 2.1f, 2.2f);
        Assert.Equal(2, replaced.audioSource.Pitch);
        Assert.Equal(expected, Chance.Value);
    }

    [Fact]
    public void A_path_that_names_no_clip_plays_nothing_and_never_calls_back()
    {
        List<TnAudioSource?> answers = [];
        AudioManager.PlayClip("BuildOut/Sounds/UI/none.asset", answers.Add);
        AudioManager.PlayClip(ClickSounds.CommonClick, answers.Add);
        World.RunFrames(4);
        Assert.Equal("ui_button_comclick", Assert.Single(answers)!.clip!.Name);
    }

    private sealed class Spy : TnAudioEffect
    {
        public List<string> Calls { get; } = [];

        public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source) =>
            Calls.Add(source.audioSource.SpatialBlend == 0 ? "before" : "after the placement");

        public override void OnClipStop(TnAudioClip clip, TnAudioSource source) => Calls.Add("clip stop");

        public override void OnStop(TnAudioClip clip, TnAudioSource source) => Calls.Add("stop");
    }
}
