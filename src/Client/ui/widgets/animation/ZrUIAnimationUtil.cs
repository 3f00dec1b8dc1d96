namespace Arvenhold.Client.UI;

/// <summary>Plays the animations that a template declares for a moment, and says when all have ended.</summary>
public sealed class ZrUIAnimationUtil
{
    private ZrUIAnimationUtil() { }

    public static ZrUIAnimationUtil GetInstance() => World.Single<ZrUIAnimationUtil>();

    public void PlayDialogShowAnimation(SceneObject currentDialog, ZrCallBackVoid? finishCallBack = null) =>
        PlayAnimationByType(AnimationPlayType.PlayOnShow, currentDialog, finishCallBack);

    /// <summary>From now on clicks pass through the dialog.</summary>
    public void PlayDialogHideAnimation(SceneObject currentDialog, ZrCallBackVoid? finishCallBack = null)
    {
        currentDialog.GetOrAdd<IgnoreRaycast>();
        PlayAnimationByType(AnimationPlayType.PlayOnHide, currentDialog, finishCallBack);
    }

    public void PlaySceneShowAnimation(SceneObject currentScene, ZrCallBackVoid? finishCallBack = null) =>
        PlayAnimationByType(AnimationPlayType.PlayOnSceneShow, currentScene, finishCallBack);

    /// <summary>From now on the screen takes no clicks.</summary>
    public void PlaySceneHideAnimation(SceneObject currentScene, ZrCallBackVoid? finishCallBack = null)
    {
        currentScene.GetOrAdd<IgnoreRaycast>();
        PlayAnimationByType(AnimationPlayType.PlayOnSceneHide, currentScene, finishCallBack);
    }

    /// <summary>
    /// Animations on hidden objects are neither played nor waited for; with none to play the callback runs at once.
    /// It never runs when one of them is endless or gets stopped.
    /// </summary>
    public void PlayAnimationByType(AnimationPlayType type, SceneObject animationObject, ZrCallBackVoid? finishCallBack = null)
    {
        var animations = animationObject.GetAllInChildren<ZrUIAnimation>()
            .FindAll(animation => animation.PlayType == type && animation.SceneObject.IsActiveInTree);
        int running = animations.Count;
        if (running == 0)
            finishCallBack?.Invoke();

        foreach (var animation in animations)
        {
            animation.SetAnimationFinishCallBack(CountEnd);
            animation.PlayAnimation();
        }

        void CountEnd()
        {
            if (--running == 0)
                finishCallBack?.Invoke();
        }
    }
}
