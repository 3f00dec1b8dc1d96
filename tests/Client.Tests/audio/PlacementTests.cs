using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public sealed class PlacementTests : AudioTest
{
    private readonly AudioListener _ears;

    public PlacementTests() => _ears = new SceneObject("Camera").Add<AudioListener>();

    [Theory]
    [InlineData("rolloffStyle='Linear' minRolloff='0.2'", 11, 2, 10, 0.2)]
    [InlineData("rolloffStyle='Logarithmic' minRolloff='0.3'", 10, 12, 3.382, 0.3)]
    [InlineData("rolloffStyle='Logarithmic' rolloffFactor='0'", 10, 1, 500, 1)]
    [InlineData("rolloffStyle='Logarithmic' rolloffFactor='3'", 10, 1, 500, 1)]
    [InlineData("rolloffStyle='Linear' minRolloff='1.5'", 11, 1, 500, 1)]
    public void A_sound_takes_the_curve_of_its_zone_and_leaves_it_behind(
        string zone, float radius, int keys, float reach, float least)
    {
        Instantiate($"<object name='Zone'><BoxCollider size='{2 * radius / MathF.Sqrt(3)}' /><TnRolloffZone {zone} /></object>");
        var source = AudioManager.PlayClip3D(Clip(1), Vector3.One, 1)!;
        var audio = source.audioSource;

        Assert.Equal((Rolloff.Custom, keys), (audio.Rolloff, audio.RolloffCurve!.Keys.Count));
        Assert.Equal(reach, audio.MaxDistance, 0.002f);
        Assert.Equal(least, audio.RolloffCurve.Keys[^1].Value, 0.001f);

        source.Stop(0);
        Assert.Equal((Rolloff.Logarithmic, 500f, 0f, 1f),
            (audio.Rolloff, audio.MaxDistance, audio.SpatialBlend, audio.DopplerLevel));
        Assert.Equal(Rolloff.Logarithmic, AudioManager.PlayClip3D(Clip(1), new Vector3(99), 1)!.audioSource.Rolloff);
    }

    [Fact]
    public void A_sound_follows_its_unit_from_one_ear_to_the_other()
    {
        using var recording = Sound.Record();
        var unit = new SceneObject("Unit").Transform;
        unit.Position = new Vector3(-2, 0, 1);
        AudioManager.PlayClip3D(Clip(2), unit, 1);
        World.RunSeconds(0.5);
        unit.Position = new Vector3(2, 0, 1);
        World.RunSeconds(0.5);

        Assert.InRange(recording.Balance(0, 0.5), -20, -6);
        Assert.InRange(recording.Balance(0.6, 1), 6, 20);
    }

    [Fact]
    public void The_librarys_listener_switches_the_games_off_until_it_goes()
    {
        var camera = new SceneObject("BattleCamera");
        Bar.audioListener.parent = camera.Transform;
        Assert.False(_ears.Enabled);
        Assert.Same(_ears, Bar.userAudioListener);

        camera.DestroyNow();
        Assert.True(_ears.Enabled);
        Assert.True(Bar.audioListener != null);
    }

    [Theory]
    [InlineData("", "ui_button_comclick", 0)]
    [InlineData("<TnAudioTriggerClick clip='BuildOut/Sounds/UI/ui_cardturn.asset' />", "ui_cardturn", 0)]
    [InlineData("<TnAudioTriggerClick clip='BuildOut/Sounds/UI/ui_cardturn.asset' is3D='true' spatialBlend='2' />",
        "ui_cardturn", 1)]
    public void A_button_clicks_once_with_its_own_sound_or_the_common_one(string trigger, string sound, float blend)
    {
        ClickSounds.Listen();
        ClickSounds.Listen();
        _ears.Transform.Position = new Vector3(5, 5, 5);
        Instantiate($"""
            <object name="Page">
              <Canvas />
              <object name="Ok" at="400,-200" size="99,99"><Image /><Button />{trigger}</object>
            </object>
            """);
        new Pilot().Click("Ok");

        var source = Assert.Single(SceneObject.FindAll<TnAudioSource>());
        Assert.Equal((sound, blend), (source.clip!.Name, source.audioSource.SpatialBlend));
        if (blend > 0)
            Assert.True(Vector3.Distance(new Vector3(405, -195, 1106.45f), source.position) < 0.1f, $"{source.position}");
    }
}
