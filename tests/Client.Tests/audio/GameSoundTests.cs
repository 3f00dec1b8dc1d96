/*
 * Follows the music from the login screen into the lobby, where the same clip must still be
 * playing and be audible in the recorded output.
 */
using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public sealed class GameSoundTests : GameTest
{
    [Fact]
    public void Music_is_heard_from_the_login_on_and_plays_through_into_the_lobby()
    {
        StartGame();
        Pilot.Until("music", AudioManager.IsInPlay);
        var track = TnBGMGroup.instance!.playingSource!.clip!;
        Assert.False(App.IsInGame);

        PlaySteps("new-player");
        using var recording = Sound.Record();
        Pilot.Wait(2);

        Assert.StartsWith("zjm", track.Name);
        Assert.Same(track, TnBGMGroup.instance.playingSource!.clip);
        // Measures the second of the two recorded seconds.
        Assert.InRange(recording.Level(1, 2), -40, -12);
        Assert.NotEmpty(TnUIGroup.instance!.SceneObject.GetAllInChildren<TnAudioSource>(includeInactive: true));
    }
}
