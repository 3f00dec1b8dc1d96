/*
 * Draws one goal as a row and claims its award. Show creates the row around its data, and Draw
 * derives the look from that data, so each change to it is followed by Draw. The data changes when
 * an invite code has been accepted, through RefreshCurAchieveCountInClient, and when the server
 * has granted the award, through OnAwarded. IsWaiting decides both whether the row shines and
 * whether a click sends a request.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>One goal of inviting friends: grey until it is reached, then shining until its award is taken.</summary>
public sealed class InviteEventItemCtrl : Component
{
    public Image Bg = null!, AwardBg = null!;
    public RawImage BoxRawAwardIcon = null!, CardRawAwardIcon = null!;
    public Text AwardNameAndCount = null!, Desc = null!, CurAchieveCount = null!, NeedAchieveCount = null!;
    public Slider AchieveCountBar = null!;
    public SceneObject EffectContainer = null!, GetStateTip = null!;
    public Color AchieveCountGetColor = Color.White, AchieveCountNotGetColor = Color.White, NoAchieveCountColor = Color.White;
    public Color BgOriginalColor = Color.White, NoAchieveBgColor = new(0.5f, 0.5f, 0.5f, 1);
    public Color NoAchieveAwardNameAndCountColor = new(0.5f, 0.5f, 0.5f, 1);

    private const string Awards = "awardsGetForShow";

    /// <summary>
    /// The caller's own object, not a copy, and changed in place.
    /// </summary>
    private InviteEventData _curData = null!;

    /// <summary>
    /// Also false while no data is set.
    /// </summary>
    private bool IsWaiting => _curData is { IsAchieveEvent: true, IsGetAward: false };

    public static InviteEventItemCtrl Show(SceneObject parent, InviteEventData data)
    {
        var row = LogicUtils.AddChild<InviteEventItemCtrl>(parent, InviteDialogCtrl.Templates + "InviteEventItem")!;
        row._curData = data;
        row.Desc.SetText(data.Desc);
        LogicUtils.AddSceneObjectChild(
            row.EffectContainer, "BuildOut/Art/Effect_Q38/ef_ui_yaoqingbiaoqian.prefab", siblingIndex: 0);
        row.Draw();
        return row;
    }

    /// <summary>Only the entering of a code can reach its goal without the server's word.</summary>
    public void RefreshCurAchieveCountInClient(int count)
    {
        // A goal already reached keeps its count, and the red point is not raised for it again.
        if (_curData.IsAchieveEvent)
            return;
        // For other kinds this stays false whatever the count: a level goal that needs 5 and is
        // given 1 shows 1/5 and remains grey.
        _curData.IsAchieveEvent = _curData.EventType == InviteEventType.UseInviteCode && count >= _curData.NeedAchieveCount;
        // A reached goal shows no more than it needs: 2 given for a goal of 1 reads 1/1.
        _curData.CurAchieveCount = _curData.IsAchieveEvent ? _curData.NeedAchieveCount : count;
        Draw();
        if (_curData.IsAchieveEvent)
            RedPointManager.Inst.UpdateLocalPointData(RedPointinfoType.InviteTip, 1);
    }

    public void OnClickGetAward()
    {
        // A grey row and one whose award is taken send nothing.
        if (!IsWaiting)
            return;
        var request = new MessageMap { ["inviteEventId"] = _curData.InviteEventId };
        RpcClient.For(this).Once()
            .RpcWait(InviteDialogCtrl.Module + "on_getInviteEventAward", request, OnAwarded, AlertManager.ShowMini);
    }

    private void OnAwarded(object? reply)
    {
        // Without a list of awards the claim has failed. The flag is left alone, so the row goes
        // on shining and can be clicked again.
        if (new RecordReader(reply)[Awards] is not List<object?>)
        {
            AlertManager.ShowMini((reply == null ? LangDicCommon.awardInfoError : LangDicCommon.getAwardFail).value);
            return;
        }

        // Set before Draw, which then puts out the shine and shows the mark for a taken award.
        _curData.IsGetAward = true;
        Draw();
        ResBoxSystem.GetInstance().TakeIn(reply, Awards);
    }

    private void Draw()
    {
        var count = _curData.CurAchieveCount;
        var goal = _curData.NeedAchieveCount;
        var isGrey = !_curData.IsAchieveEvent;
        CurAchieveCount.SetText(ValueText.Of(count));
        // Three colours: not reached, award taken, and award still waiting.
        CurAchieveCount.Color = isGrey ? NoAchieveCountColor : _curData.IsGetAward
            ? AchieveCountGetColor : AchieveCountNotGetColor;
        NeedAchieveCount.SetText($"/{goal}");
        // The cast keeps the fraction, so 2 of 4 gives 0.5 and not 0. A goal of 0 would divide by
        // zero and gets an empty bar.
        AchieveCountBar.Value = goal == 0 ? 0 : (float)count / goal;
        EffectContainer.Active = IsWaiting;
        GetStateTip.Active = _curData.IsGetAward;
        LogicUtils.SetUI2Gray(GetStateTip, true);
        BoxRawAwardIcon.IsGrey = CardRawAwardIcon.IsGrey = isGrey;
        // Without an award the backgrounds keep their colours too, since DrawAward sets them.
        if (_curData.AwardInfo is { } award)
            DrawAward(award, isGrey);
    }

    private void DrawAward(ResData award, bool isGrey)
    {
        AwardNameAndCount.SetText(ZrLanguage.isRightToLeft ? award.NameAndCount() : $"{award.resName}x{award.count}");
        AwardNameAndCount.Color = isGrey ? NoAchieveAwardNameAndCountColor : Color.White;
        Bg.Color = AwardBg.Color = isGrey ? NoAchieveBgColor : BgOriginalColor;
        // A card award that lacks its card info is drawn with the box icon, like other awards.
        var card = award.boxResType == ResType.Card ? award.cardInfo : null;
        BoxRawAwardIcon.SceneObject.Active = card == null;
        if (card != null)
            ZrResourcesHelper.LoadTextureToRawImage(CardRawAwardIcon, $"CardFaces/cs{card.FaceId}.jpg");
        else
            ZrResourcesHelper.LoadTextureToRawImage(BoxRawAwardIcon, award.SmallIconPath);
    }
}
