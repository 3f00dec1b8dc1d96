using Arvenhold.Client.Players;

namespace Arvenhold.Client.Progress;

// A pending special guide begins when the player reaches the screen that it is about.
public sealed partial class GuideSystem
{
    /// <summary>Whether the player has a special guide that waits for this screen.</summary>
    /// <param name="isShowGuide">Also begins it.</param>
    /// <param name="beforeShowGuide">Gets the guide's argument first, such as the people that was unlocked.</param>
    public bool CheckNeedShowSpecialGuide(UnlockSceneType type, int startStep, bool isShowGuide,
        ZrCallBackString? beforeShowGuide = null, Component? asker = null)
    {
        if (IsLeaving(asker))
            return false;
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
        RequestSpecialGuideDataById(Player.LocalPlayer.PlayerSpecialGuideId, startStep, asker: asker);
        return true;
    }

    /// <summary>Goes on with the player's special guide, if its steps are loaded.</summary>
    public void ShowCurrentSpecialGuideByStep(int startStep, Component? asker = null)
    {
        string guideId = Player.LocalPlayer.PlayerSpecialGuideId;
        if (IsLeaving(asker) || !int.TryParse(guideId, out int id) || DicGuideData?.ContainsKey(id) != true)
            return;
        CurrentGuideStep = startStep;
        RequestSpecialGuideDataById(guideId, startStep);
    }

    /// <summary>Loads the guide if need be, and shows it from <see cref="CurrentGuideStep"/>, which the caller has set.</summary>
    /// <param name="startStep">Not read: scripts name it.</param>
    /// <param name="finishCallBack">Called when the guide had to be loaded, and its dialog is open.</param>
    public void RequestSpecialGuideDataById(
        string guideId, int startStep, ZrCallBackVoid? finishCallBack = null, Component? asker = null)
    {
        if (IsLeaving(asker))
            return;
        if (!int.TryParse(guideId, out int id))
        {
            Log.Error("没有改引导数据: id=" + guideId);
            return;
        }

        CurrentGuideId = id;
        if (DicGuideData?.ContainsKey(id) == true)
        {
            ShowSpecialStep();
            return;
        }

        RpcClient.For(this).Once().RpcWait(Routes + "on_getSpecialGuideInfo", new MessageMap { ["guideId"] = guideId }, reply =>
        {
            AnalysisGuideData(reply, replaceAll: false);
            if (IsLeaving(asker))
                return;
            CurrentGuideId = id;
            ShowSpecialStep();
            finishCallBack?.Invoke();
        }, error => Log.Error(error));
    }

    /// <summary>The next step follows at once if the one just left says so, and otherwise when a screen asks for it.</summary>
    public void SpecialGuideFinishCallBack(int step)
    {
        if (DicGuideData?.GetValueOrDefault(CurrentGuideId) is not { } steps)
            return;
        if (CurrentGuideStep >= GuideData.LastStepOf(steps))
        {
            ForgetPendingGuide();
            return;
        }

        CurrentGuideStep = step + 1;
        if (IsInGuideProcess && steps.GetValueOrDefault(step) is { IsDirectNextStep: true })
            ShowSpecialStep();
    }

    public void FinishSpecialGuide()
    {
        DicGuideData?.Remove(CurrentGuideId);
        ForgetPendingGuide();
        GuideStepFinishCallBack = null;
        IsInGuide = IsInGuideProcess = false;
        RpcClient.inst.Rpc(Routes + "on_finishSpecialGuide", null, null, error => Log.Error(error));
    }

    private static void ForgetPendingGuide()
    {
        Cookie.SetPrivate(PendingSceneKey, NothingPending);
        Player.ForceGetLocalPlayer().PlayerSpecialGuideId = PlayerModel.NoSpecialGuide;
    }

    private void ShowSpecialStep()
    {
        IsInGuide = IsInGuideProcess = true;
        GuideDialogCtrl.ShowGuildDialog(CurrentGuideId, SpecialGuideFinishCallBack, null, isSpecial: true, isSimple: false);
    }
}
