/*
 * Starts the game twice: the first start has to create exactly one film player, the restart none,
 * and both have to end in the login scene.
 */
namespace Arvenhold.Client.Tests;

public sealed class OpeningFilmTests : GameTest
{
    [Fact]
    public void Only_the_first_start_plays_the_film_and_no_frame_is_left_empty()
    {
        StartGame();
        var film = Assert.Single(SceneObject.FindAll<PlayVideoCtrl>());
        Assert.Equal((1280, 720), (film.Player.Clip!.Width, film.Player.Clip.Height));
        Assert.True(film.SkipHint!.Active);

        Pilot.Until("the film to end", () => film.OrNull() == null);
        // No frame runs in between, so the login scene must already stand when the film is gone.
        Assert.IsType<AutoLogonCtrl>(ZrSceneManager.inst.CurScene);

        RestartGame();
        Assert.Empty(SceneObject.FindAll<PlayVideoCtrl>());
        Assert.IsType<AutoLogonCtrl>(ZrSceneManager.inst.CurScene);
    }
}
