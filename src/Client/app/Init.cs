namespace Arvenhold.Client.Shell;

/// <summary>Decides what a player sees first: the opening film once per installation, then the automatic login.</summary>
public sealed class Init : Component
{
    private const string ShowFilmKey = "isShowCg";
    private const string LightsOutPath = "BuildOut/SceneTemplates/logon/LightsOut";

    /// <summary>The game scene is loaded again after every battle, and then there is nothing to begin.</summary>
    public static bool isFirstLoad = true;

    static Init() => World.Ended += () => isFirstLoad = true;

    protected override void OnStart()
    {
        if (!isFirstLoad || ZrBaseApp.inst == null)
            return;
        isFirstLoad = false;

        // Once loaded, the screen follows the loading screen or the film in the same frame, with no black one between.
        ZrResources.Load<Template>(Scenes.AutoLogonScene + ".prefab");
        if (Cookie.GetPublic(ShowFilmKey, "1") == "1")
            PlayOpeningFilm();
        else
            ZrSceneManager.inst.Forward(Scenes.AutoLogonScene);
    }

    private static void PlayOpeningFilm()
    {
        // Before it plays: a player who quits during the film is not shown it again.
        Cookie.SetPublic(ShowFilmKey, "0");
        Log.Info("start to play vedio");

        var film = PlayVideoCtrl.GetVideoPlayer(App.inst.defaultPanel);
        LogicUtils.AddSceneObjectChild(film.SceneObject, LightsOutPath, isSetSizeZero: true);
        film.CanClick = true;
        film.LoadAndAutoPlay("q38_CG.mp4", () =>
        {
            Log.Info("finish play logo ani");
            film.SceneObject.Destroy();
            ZrSceneManager.inst.Forward(Scenes.AutoLogonScene);
        });
    }
}
