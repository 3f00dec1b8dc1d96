/*
 * Shows a quest and sends its three requests: to take it, to swap it and to claim its award. Init
 * stores the callbacks and shows the first mission; later replies go through ShowMission, which
 * replaces _currentData and sets all buttons from it. Each request passes through Request, which
 * lets a click through only if neither this row nor the board is waiting. Replies can arrive after
 * the board is gone, so what concerns the player is done first and the row is touched only if it
 * still exists.
 */
using System.Globalization;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>One quest on the board: to be taken, swapped for another, followed to the story's map, or claimed.</summary>
public sealed class DailyMissionItemCtrl : Component
{
    public Text Name = null!, Desc = null!, AwardDesc = null!, ProgressStr = null!, RefreshCost = null!;
    public RawImage AwardImg = null!;
    public SceneObject RefreshBtn = null!, GotBtn = null!, GoToBtn = null!, GetAwardBtn = null!;
    public SceneObject Progress = null!, Tip = null!, LuckyBuffParent = null!;
    public Slider ProgressSlider = null!;

    private DailyMissionData _currentData = null!;
    /// <summary>
    /// Both the price on show and what OnRefreshed takes off the player's crystals, so it must not
    /// change between the click and the reply. The board's IsAsking sees to that.
    /// </summary>
    private int _refreshCost;

    /// <summary>Until its last request is answered and a double click has passed, on whichever of its routes.</summary>
    private bool _isInRequst;

    private DailyMissionCtrl _board = null!;

    private SceneObject? _refreshEff;
    private ZrCallBackVoid? _gotMissionCallBack, _clickGotoCallBack;
    private ZrCallBackInt? _refreshMissionCallBack;
    private ZrCallBackString? _getAwardCallBack;

    public static DailyMissionItemCtrl GetDailyMission(SceneObject parent)
    {
        var row = LogicUtils.AddChild<DailyMissionItemCtrl>(
            parent, DailyMissionCtrl.Templates + "DailyMissionItem", goName: $"Quest{parent.Transform.Children.Count + 1}")!;
        // Found by going up from the parent, so a row has to be created inside a board; Request
        // relies on it.
        row._board = parent.GetInParents<DailyMissionCtrl>()!;
        return row;
    }

    /// <param name="luckyBuffData">The percentage that a wish adds to the award.</param>
    /// <param name="refreshMissionCallBack">Gets the number of refreshes made today.</param>
    public void Init(
        DailyMissionData data, int refreshCost, int luckyBuffData, ZrCallBackVoid? gotMissionCallBack,
        ZrCallBackInt? refreshMissionCallBack, ZrCallBackVoid? clickGotoCallBack, ZrCallBackString? getAwardCallBack)
    {
        _gotMissionCallBack = gotMissionCallBack;
        _refreshMissionCallBack = refreshMissionCallBack;
        _clickGotoCallBack = clickGotoCallBack;
        _getAwardCallBack = getAwardCallBack;
        ShowMission(data);
        ShowRefreshCost(refreshCost);
        if (luckyBuffData != 0)
            LuckyPoolBuffTagCtrl.GetTag(LuckyBuffParent).Show(luckyBuffData);
    }

    public void ShowRefreshCost(int price)
    {
        _refreshCost = price;
        RefreshCost.SetText(price == 0 ? LangDicDailyMission.free.value : $"-{price}");
    }

    public void ClickRefreshBtn()
    {
        // During the row's own request the click goes on to Request, which drops it, instead of
        // complaining about crystals that may just have been spent.
        if (!_isInRequst && Player.LocalPlayer.UserCrystalEssence < _refreshCost)
            AlertManager.ShowMini(LangDicCommon.resNotEnough.value);
        else
            Request("on_playerRefresh", new() { ["_id"] = _currentData._id }, OnRefreshed);
    }

    public void ClickGotBtn() => Request("on_playerGetMission", new() { ["_id"] = _currentData._id }, reply =>
    {
        if (this == null)
            return;

        // As the board shows it from then on: only what cannot be swapped any more has a place to go to.
        bool isSwappable = bool.Parse(ValueText.Of(reply));
        ShowMission(_currentData with { IsGotMission = true, IsShowRefreshBtn = isSwappable, IsShowGotoBtn = !isSwappable });
        _gotMissionCallBack?.Invoke();
    });

    public void ClickGetAwardBtn() => Request("on_playerGetMissionAward", new() { ["missionId"] = _currentData.Id }, reply =>
    {
        // No reply means that the quest is not complete yet; the row stays and nothing is paid
        // out.
        if (reply == null)
        {
            AlertManager.ShowMini(LangDicDailyMission.missionNotComplete.value);
            return;
        }

        // The quest's own award first.
        var tips = ExtraTipShowCtrl.GetExtraTipDataList(reply);
        // False sorts before true, so the DailyTip entries lead, and the others keep their order:
        // A, DailyTip, B becomes DailyTip, A, B.
        ResBoxSystem.GetInstance()
            .TakeInNews([.. tips.OrderBy(tip => new RecordReader(tip)["Type"] is not ExtraTipType.DailyTip)]);
        // The board finds its rows by _id, although the request named the mission by Id.
        _getAwardCallBack?.Invoke(_currentData._id);
    });

    public void GotoPVEMap()
    {
        Cookie.SetPrivate("lastStageId", _currentData.Param);
        MainScene.GetInstance()?.ChangeToTargetPage(MainScenePage.PVE);
        _clickGotoCallBack?.Invoke();
    }

    /// <summary>The reply is taken in even if the board has been closed.</summary>
    private void Request(string handler, MessageMap data, ZrCallBackobject onReply)
    {
        if (_isInRequst || _board.IsAsking)
            return;
        _isInRequst = _board.IsAsking = true;
        // Owned by the player and not by the row, which may be destroyed before the reply comes.
        RpcClient.For(Player.LocalPlayer).Rpc(DailyMissionCtrl.Module + handler, data, reply =>
        {
            // Unlocks before the reply is read, so a reply that cannot be read does not leave the
            // board locked.
            EndRequest();
            onReply(reply);
        }, error =>
        {
            EndRequest();
            Failures.TellAndLog(error);
        });
    }

    private void EndRequest()
    {
        // Other rows may ask at once, while this one stays shut a little longer to swallow the
        // rest of a double click. The timer runs on the client, so it does not depend on the row.
        _board.IsAsking = false;
        RpcClient.inst.After(OwnedCall.SecondsToOutlast, () => _isInRequst = false);
    }

    private void OnRefreshed(object? data)
    {
        var reply = new RecordReader(data);
        // Without a mission in the reply nothing was swapped, so nothing is charged or redrawn.
        if (reply["mission"] is not MessageMap)
            return;
        int refreshes = reply.Int("refreshCount");
        // Read knows only the mission itself, so the row's _id and Param are carried over.
        // Progress starts at 0, and the refresh button shows again by default.
        var mission = DailyMissionData.Read(reply.Record("mission")) with
        {
            _id = _currentData._id, Param = _currentData.Param, IsGotMission = reply.Bool("isGot"),
        };
        // Has to come before the callback, which puts the next price into _refreshCost. At a base
        // cost of 10 and a rate of 0.2, the first paid swap takes 10 and the callback then sets
        // 12.
        Player.ForceGetLocalPlayer().UserCrystalEssence -= _refreshCost;
        Player.ShowLocalChange();
        if (this == null)
            return;

        ShowMission(mission);
        _refreshMissionCallBack?.Invoke(refreshes);
        (_refreshEff ??= LogicUtils.AddSceneObjectChild(
            SceneObject, "BuildOut/Art/Effect_Q38/ef_ui_richangshuaxin.prefab"))?.Restart();
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_pageturn.asset");
    }

    private void ShowMission(DailyMissionData mission)
    {
        _currentData = mission;
        Name.SetText(mission.Name);
        Desc.SetText(mission.Desc);
        AwardDesc.SetText(mission.AwardDesc);
        ZrResourcesHelper.LoadTextureToRawImage(AwardImg, $"AwardIcons/{mission.AwardImg}.png");

        RefreshBtn.Active = mission.IsShowRefreshBtn;
        GoToBtn.Active = mission.IsShowGotoBtn;
        GotBtn.Active = !mission.IsGotMission;
        GetAwardBtn.Active = mission.IsFinishMission;
        // A quest not yet taken shows neither bar nor tip. Once taken, it shows the bar until it
        // is finished or, if its progress is not to be shown, the tip.
        Progress.Active = mission is { IsGotMission: true, IsShowProgress: true, IsFinishMission: false };
        Tip.Active = mission is { IsGotMission: true, IsShowProgress: false };
        ProgressStr.SetText($"{mission.Progress}/{mission.Goal}");
        // A goal of "5" and a progress of 2 give 0.4. A goal that is no number, or is zero, leaves
        // the bar empty instead of dividing by it.
        ProgressSlider.Value =
            float.TryParse(mission.Goal, CultureInfo.InvariantCulture, out float goal) && goal > 0 ? mission.Progress / goal : 0;
    }
}
