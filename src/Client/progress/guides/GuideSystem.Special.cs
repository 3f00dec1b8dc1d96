using Arvenhold.Client.Players;

namespace Arvenhold.Client.Progress;

// A pending special guide begins when the player reaches the screen that it is about.
public sealed partial class GuideSystem
{
    /// <summary>Whether the player has a special guide that waits for this screen.</summary>
    /// <param name="isShowGuide">Also begins it.</param>
    /// <param name="beforeShowGuide">Gets the guide's argument first, such as the people that was unlocked.</param>
    public bool CheckNeedShowSpecialGuide(UnlockSceneType type, int startStep, bool isShowGuide,
        ZrCallBackString? beforeShowGuide = null)
    {
        string[] pending = (Cookie.GetPrivate(PendingSceneKey) ?? NothingPending).Split('_');
        if (pending[0] == NothingPending || pending[0] != ValueText.Of((int)type))
            return false;
        if (Player.LocalPlayer.PlayerSpecialGuideId == PlayerModel.NoSpecialGuide)
        {
            Cookie.SetPrivate(PendingSceneKey, NothingPending);
            Log.Info("Player.LocalPlayer.PlayerSpecialGuideId = -1");
            return false;
        }

        CurrentGuideStep = startStep;
        if (!isShowGuide)
            return true;
        if (pending is [_, var argument, ..])
            beforeShowGuide?.Invoke(argument);
        RequestSpecialGuideDataById(Player.LocalPlayer.PlayerSpecialGuideId, startStep, null);
        return true;
    }

    /// <summary>Goes on with the player's special guide, if its steps are loaded.</summary>
    public void ShowCurrentSpecialGuideByStep(int startStep)
    {
        string guideId = Player.LocalPlayer.PlayerSpecialGuideId;
        if (!int.TryParse(guideId, out int id) || DicGuideData?.ContainsKey(id) != true)
            return;
        CurrentGuideStep = startStep;
        RequestSpecialGuideDataById(guideId, startStep, null);
    }

    /// <summary>This version shows no steps, so the guide is over as soon as it begins.</summary>
    public void RequestSpecialGuideDataById(string guideId, int startStep, ZrCallBackVoid? finishCallBack)
    {
        FinishSpecialGuide();
        finishCallBack?.Invoke();
    }
}
