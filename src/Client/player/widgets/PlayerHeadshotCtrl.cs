using System.Diagnostics.CodeAnalysis;
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Players;

/// <summary>A player's portrait: face, frame, the count of reigns and a king's glow. It fills its parent.</summary>
public sealed class PlayerHeadshotCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Common/PlayerHeadshot.prefab";
    private const string GlowPath = "BuildOut/Art/Effect_Q38/ef_ui_touxiangsg.prefab";
    private const string TopRankingFrame = "0";

    public RawImage FaceIcon = null!;
    public RawImage FaceFrame = null!;
    public SceneObject NumContent = null!;
    public Button Button = null!;

    private SceneObject? _eff;
    private ZrCallBackVoid? _clickHeadIconCallBack;
    private PlayerHeadshotData? _data;

    /// <summary>Makes the portrait the first time and refreshes it from then on. It keeps its first click callback.</summary>
    public static void ShowHeadShot(
        [NotNull] ref PlayerHeadshotCtrl? playerHead, SceneObject parent, PlayerHeadshotData headData,
        ZrCallBackVoid? clickHeadIconCallBack = null)
    {
        if (playerHead != null)
            playerHead.Refresh(headData);
        else
            playerHead = GetHeadshotAndShow(parent, headData, clickHeadIconCallBack);
    }

    public static PlayerHeadshotCtrl GetHeadshotAndShow(
        SceneObject parent, PlayerHeadshotData headData, ZrCallBackVoid? clickHeadIconCallBack = null)
    {
        var head = LogicUtils.AddChild<PlayerHeadshotCtrl>(parent, TemplatePath, isSetSizeZero: true)!;
        head.InitShow(headData, clickHeadIconCallBack);
        return head;
    }

    public void InitShow(PlayerHeadshotData headData, ZrCallBackVoid? clickHeadIconCallBack)
    {
        Refresh(headData);
        _clickHeadIconCallBack = clickHeadIconCallBack;

        // A portrait that leads nowhere leaves the click to the row or button that it lies on.
        Button.Enabled = clickHeadIconCallBack != null;
    }

    public void Refresh(PlayerHeadshotData headData)
    {
        _data = headData;
        SetPlayerFaceIcon(headData.FaceId);
        SetPlayerFaceFrame(headData.FrameId);
        ShowEff(headData.RankLevel);
    }

    public void SetPlayerFaceIcon(string faceId) =>
        ZrResourcesHelper.LoadTextureToRawImage(FaceIcon, $"ResIcon/Res_128/Face_{faceId}.png");

    public void SetPlayerFaceFrame(string frameId)
    {
        ZrResourcesHelper.LoadTextureToRawImage(FaceFrame, $"ResIcon/Res_128/FaceFrame_{frameId}.png");
        while (NumContent.Transform.Children is [.., var digit])
            digit.SceneObject.DestroyNow();
        if (frameId == TopRankingFrame)
            AddDigitsLowestFirst(Math.Abs((long)(_data?.TopCount ?? 0)));
    }

    public void ShowEff(PlayerRankLevel rankLevel)
    {
        var glows = rankLevel == PlayerRankLevel.King;
        if (glows && _eff == null)
            _eff = LogicUtils.AddSceneObjectChild(SceneObject, GlowPath);
        _eff?.Active = glows;
    }

    /// <summary>Loads the glow in the background, for a caller that cannot afford to wait for it.</summary>
    public IEnumerator YieldLoad()
    {
        yield return ZrResources.LoadAsync<Template>(GlowPath);
        _eff ??= LogicUtils.AddSceneObjectChild(SceneObject, GlowPath);
    }

    public void ClickHeadIcon() => _clickHeadIconCallBack?.Invoke();

    private void AddDigitsLowestFirst(long number)
    {
        do
            KGSeasonNumItemCtrl.CreateItem(NumContent, (char)('0' + number % 10));
        while ((number /= 10) > 0);
    }
}
