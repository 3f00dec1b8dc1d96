/*
 * Draws the part of a profile that stays visible whichever page is open. PlayerInfoScene calls
 * Init first, since everything else reads the model stored there, and then ShowCorpCount and
 * ShowTitle once the server has answered. IsOwn compares that model with the local player and
 * decides what can be clicked; the head collection reaches back in through the two head setters to
 * update the picture.
 */
namespace Arvenhold.Client.Players;

/// <summary>The profile's panel with head, name, level, title, motto and flag. Only on one's own can they be changed.</summary>
public sealed partial class PlayerInfoCommonCtrl : PlayerInfoSceneSubPageCtrl
{
    public SceneObject PlayerHeadAPrent = null!, DropDownListParent = null!;
    public Text playerNameText = null!, playerLevel = null!, playerExp = null!, cropsPosCountText = null!;
    public Text SignatureInfo = null!, SignatureTip = null!;
    public Slider expBar = null!;
    public Image NationalFlag = null!;
    public PlayerNameTextCtrl NameCtrl = null!;

    /// <summary>The pencils and other invitations to change something.</summary>
    public SceneObject[] OnlyOwn = [];

    private PlayerModel _curPlayerModel = null!;
    private PlayerHeadshotCtrl? _playerHeadShot;
    private ZrCallBackString? _clickHeadIconCallBack;
    /// <summary>
    /// Runs parallel to the rows of the title list: the row at index 2 wears the id at index 2.
    /// </summary>
    private List<string> _titleIdList = [];

    private bool IsOwn => IsLocal(_curPlayerModel);

    public void Init(PlayerModel curPlayerModel, ZrCallBackString? clickHeadIconCallBack)
    {
        // Must come first, because IsOwn and the methods called below read this field.
        _curPlayerModel = curPlayerModel;
        _clickHeadIconCallBack = clickHeadIconCallBack;
        Array.ForEach(OnlyOwn, invitation => invitation.Active = IsOwn);
        ShowSignature(curPlayerModel.Signature);
        ShowLevel();
        SetNickName(curPlayerModel.PlayerNickName);
        // Another player's head gets no click handler, so only the owner can reach the head
        // collection from here.
        PlayerHeadshotCtrl.ShowHeadShot(
            ref _playerHeadShot, PlayerHeadAPrent, PlayerHeadshotData.Of(curPlayerModel), IsOwn ? ClickHeadIcon : null);
        NationalFlag.ShowFlag(curPlayerModel.NationalFlagId);
    }

    public void ShowCorpCount(string corpsCount) => cropsPosCountText.SetText(corpsCount);

    /// <param name="initIdx">-1 when the worn title is not among the rows.</param>
    public void ShowTitle(int initIdx, List<DropDownListItemData> rows, List<string> ids)
    {
        // Returning here leaves the list's surroundings as they are, since they are switched on
        // only at the end. The owner gets the list even without a title, to be able to choose one.
        if (!IsOwn && _curPlayerModel.TitleId == PlayerTitleData.NoTitle)
            return;

        _titleIdList = ids;
        var list =
            LogicUtils.AddChild<DropDownListCtrl>(DropDownListParent, Templates + "PlayerInfoDropDownList", siblingIndex: 0)!;
        list.InitDropDownList(rows, initIdx, UpdateTitle);
        list.SetCanClick(IsOwn);
        list.DropDownBtn.SceneObject.Get<Button>()!.Enabled = IsOwn;
        DropDownListParent.Parent!.Active = true;
    }

    public void SetNickName(string nickName)
    {
        playerNameText.SetText(nickName);
        var player = _curPlayerModel;
        LogicUtils.ShowBlueVip(NameCtrl, player.BlueVipLevel, player.SuperBlueVip, player.BlueVipYear, isLeft: !ZrLanguage.isRightToLeft);
    }

    /// <summary>
    /// Does nothing until Init has made the head.
    /// </summary>
    public void setPlayerHeadIcon(string faceId) => _playerHeadShot?.SetPlayerFaceIcon(faceId);

    public void setPlayerHeadFrame(string frameId) => _playerHeadShot?.SetPlayerFaceFrame(frameId);

    private void ShowSignature(string signature)
    {
        SignatureInfo.SetText(signature);
        // The hint shows only while the motto is empty: the owner is invited to write one, others
        // read that none is set.
        SignatureTip.SetText(IsOwn ? LangDicPlayerInfo.commonTxtSignatureEditTip : LangDicPlayerInfo.commonTxtSignatureNotset);
        SignatureTip.SceneObject.Active = signature == "";
    }

    private void ShowLevel()
    {
        // The highest level comes from the local player's record, whoever is on show.
        bool isHighest = _curPlayerModel.Level == Player.LocalPlayer.model.MAXLV;
        expBar.Value = isHighest ? 1 : _curPlayerModel.ExperienceRatio;
        playerLevel.SetText(LangDicPlayerInfo.commonTxtLevel.value + ValueText.Of(_curPlayerModel.Level));
        // 150 of 600 experience fills the bar to 0.25 and reads "25%". At the highest level the
        // bar is full and a text replaces the number.
        playerExp.SetText(isHighest ? LangDicPlayerInfo.commonTxtLevelMax.value : $"{expBar.Value * 100:0}%");
    }
}
