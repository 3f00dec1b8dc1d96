/*
 * Builds the column of one level and reports its clicks, but decides nothing itself. Init sets the
 * marks from the player's standing and keeps two callbacks, through which clicks on an award or on
 * the lock reach the owner with this column's index. Once the server has agreed, the owner calls
 * ShowGetSuccess or ShowUnlockSuccess to change the look.
 */
namespace Arvenhold.Client.Shop;

/// <summary>One level of the season pass, with the awards of both tracks.</summary>
public sealed class TokenLevelAwardCtrl : Component
{
    public const string NormalTrack = "0", TokenTrack = "1";

    private const string Glows = "BuildOut/Art/Effect_Q38/ef_ui_lord_token_";

    public Text LevelText = null!;
    public SceneObject TokenParent = null!, NormalParent = null!, TokenCheckedObj = null!, NormalCheckedObj = null!;
    public SceneObject MaskObj = null!, LockObj = null!, BarBg = null!;

    /// <summary>Marks the highest level that is unlocked.</summary>
    public SceneObject LineObj = null!;

    /// <summary>Shown while a track's award waits. Each holds that track's claim button, and takes its glow.</summary>
    public SceneObject TokenEffParent = null!, NormalEffParent = null!;

    private int _idx;
    private ZrCallBackDic? _getCallBack;
    private ZrCallBackInt? _unlockCallBack;

    public int Level { get; private set; }

    public static TokenLevelAwardCtrl Show(SceneObject parentObj) =>
        LogicUtils.AddChild<TokenLevelAwardCtrl>(parentObj, "BuildOut/SceneTemplates/LordToken/TokenLevelAward.prefab")!;

    public void Init(
        int idx, TokenResData tokenData, TokenResData normalData, PlayerLordTokenData myData, ZrCallBackDic? getCallBack,
        ZrCallBackInt? unlockCallBack)
    {
        _idx = idx;
        Level = tokenData.Level;
        _getCallBack = getCallBack;
        _unlockCallBack = unlockCallBack;
        SceneObject.Name = $"Tier{Level}";
        LevelText.SetText(ValueText.Of(Level));
        // Both marks must be set before ShowUnlockSuccess, since Offer reads them to tell whether
        // an award still waits.
        TokenCheckedObj.Active = myData.GetedLevelToken >= Level;
        NormalCheckedObj.Active = myData.GetedLevelNormal >= normalData.Level;
        if (myData.Nowlevel >= Level)
            ShowUnlockSuccess();
        // Must follow ShowUnlockSuccess, which lights the line of each unlocked column. With
        // Nowlevel 5, levels 1 to 5 are unlocked but only level 5 keeps its line.
        LineObj.Active = myData.Nowlevel == Level;
        tokenData.ResDataList.ForEach(award => TokenAwardItemCtrl.Show(TokenParent, award));
        normalData.ResDataList.ForEach(award => TokenAwardItemCtrl.Show(NormalParent, award));
    }

    public void OnClickTokenAward() => Claim(TokenTrack);

    public void OnClickNormalAward() => Claim(NormalTrack);

    public void OnClickUnlock() => _unlockCallBack?.Invoke(_idx);

    public void ShowGetSuccess(string type)
    {
        var (mark, glow) = type == NormalTrack ? (NormalCheckedObj, NormalEffParent) : (TokenCheckedObj, TokenEffParent);
        mark.Active = true;
        // Hides the claim button along with the glow, as the button sits inside the same parent.
        glow.Active = false;
    }

    public void ShowUnlockSuccess()
    {
        MaskObj.Active = LockObj.Active = false;
        LineObj.Active = BarBg.Active = true;
        Offer(TokenEffParent, TokenCheckedObj, "01.prefab");
        Offer(NormalEffParent, NormalCheckedObj, "02.prefab");
    }

    private static void Offer(SceneObject glowParent, SceneObject claimedMark, string glow)
    {
        // A claimed track gets no glow, and none is loaded for it. Otherwise the glow becomes the
        // first child, ahead of the claim button that is already there.
        glowParent.Active = !claimedMark.Active;
        if (glowParent.Active)
            LogicUtils.AddSceneObjectChild(glowParent, Glows + glow, siblingIndex: 0);
    }

    /// <summary>
    /// The owner finds the column again by "idx" and its track by "type".
    /// </summary>
    private void Claim(string type) =>
        _getCallBack?.Invoke(new MessageMap { ["level"] = Level, ["type"] = type, ["idx"] = _idx });
}
