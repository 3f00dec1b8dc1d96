using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Game.Gallery;

/// <summary>The real game scene for gallery pages, tests and benchmarks: no start-up, film, login or screen.</summary>
public static class GameScene
{
    /// <summary>Returns when the application object, its canvases, the resources and the texts are ready.</summary>
    /// <param name="language">The language of all texts.</param>
    /// <param name="pilot">Runs the frames, where a window has to see them.</param>
    public static App Open(Language language = Language.en, Pilot? pilot = null)
    {
        Log.IsForcedOn = true;
        Startup.Skip();
        Init.isFirstLoad = false;
        ZrResources.InitHandler();
        if (!ConfigSystem.GetInstance().loaded)
            ConfigSystem.GetInstance().InitConfig(new LocalServer.ConfigModule().GetConfig());
        ZrLanguage.language = language;
        var loading = SceneManager.LoadBeside(ZrSceneManager.GameScene);
        (pilot ?? new Pilot()).Until("the game scene", () => loading.IsDone);
        return App.inst;
    }
}
