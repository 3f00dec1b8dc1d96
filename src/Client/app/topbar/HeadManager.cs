/*
 * Reacts to each scene change by showing, hiding or reshaping a single top bar, which is created
 * on first need and then reused. The form depends on the scene's cmd: a titled bar for the listed
 * scenes, the lobby form for the main scene, and no bar for others.
 */
namespace Arvenhold.Client.Shell;

/// <summary>Owns the one top bar, and gives it the form that each new screen asks for.</summary>
public sealed class HeadManager : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/HeadBanner/HeadBanner.prefab";

    /// <summary>
    /// Static like the event it guards, so that a second HeadManager does not subscribe again and
    /// handle every scene change twice.
    /// </summary>
    private static bool addedEvent;
    private static SceneObject? _commonHeadFrame;

    static HeadManager() => World.Ended += () => (addedEvent, _commonHeadFrame) = (false, null);

    public static void JudgeShowHeadFrame(string cmd)
    {
        var panel = ZrBaseApp.inst!.defaultPanel;
        if (_commonHeadFrame == null)
            _commonHeadFrame = LogicUtils.AddSceneObjectChild(panel, TemplatePath);
        if (_commonHeadFrame == null)
            return;

        LogicUtils.SetParent(_commonHeadFrame, panel);
        TransformHelper.Place(_commonHeadFrame, panel.Transform.Children.Count - 1, "", true);

        var bar = _commonHeadFrame.Get<HeadBannerCtrl>()!;
        // Done for scenes without a bar too, where neither form is set up; otherwise a return
        // action asked for by the last screen would linger.
        bar.ForgetCustomReturn();
        bool isCommon = Scenes.dicScenesShowHeadFrameCommon.Contains(cmd);
        _commonHeadFrame.Active = isCommon || cmd == Scenes.MainScene;
        if (isCommon)
        {
            bar.ShowCommonHeadBanner();
            // Must follow ShowCommonHeadBanner, which switches the title area on; an empty title
            // switches it off again.
            bar.ShowTitle(Scenes.TitleOf(cmd));
        }
        else if (cmd == Scenes.MainScene)
        {
            bar.ShowMainHeadBanner();
        }

        // The two counters take turns: exactly one of their parent objects is active, whichever
        // form the bar has.
        bool showsCrystal = Scenes.dicScenesNeedShowCrystal.Contains(cmd);
        bar.crystalEssence.Transform.Parent!.SceneObject.Active = showsCrystal;
        bar.changeCount.Transform.Parent!.SceneObject.Active = !showsCrystal;
    }

    protected override void OnAwake()
    {
        if (!addedEvent)
            ZrSceneManager.onEventSceneForworded += ZrSceneManager_onEventSceneForworded;
        addedEvent = true;
    }

    private static void ZrSceneManager_onEventSceneForworded(ZrBaseScene? lastScene, ZrBaseScene currentScene)
    {
        JudgeShowHeadFrame(currentScene.sceneData.cmd);
        PlayBGMCtrl.inst.PlayUIBGM();
    }
}
