/*
 * Fills a plaque with one player's name, rank, title and head, and can set the box that tells how
 * a bet went. A derived class calls ShowPlayer first, which stores the player in Data. IsPickedIn
 * and a click on the head read Data later, so neither can work before that call. Mark needs no
 * player and touches only the box.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A contestant on a plaque, with the box that marks a bet on them. A click on the head shows their cards.</summary>
public abstract class KGPlayerCard : Component
{
    private const float InGroupScale = 0.8f;

    public SceneObject PlayerObj = null!, PlayerHeadParent = null!, TitleParent = null!;
    public SceneObject ChooseBox = null!, ChooseOk = null!, ChooseFail = null!;
    public Text PlayerName = null!, RankName = null!;
    public RawImage BgIcon = null!, RankIcon = null!;

    private PlayerHeadshotCtrl? _head;
    private PlayerTitleCtrl? _title;

    protected KGPlayerStatusData Data { get; private set; } = null!;

    public void ShrinkIntoGroup() => Transform.LocalScale = new Vector3(InGroupScale, InGroupScale, 1);

    public void headClickCallBack() => KGPlayerCorpsInfoCtrl.Show(Data);

    protected void ShowPlayer(KGPlayerStatusData player)
    {
        Data = player;
        PlayerObj.Active = true;
        BgIcon.Color = Color.White;
        PlayerName.SetText(player.PlayerNickName);
        RankName.SetText(player.RankName);
        ZrResourcesHelper.LoadTextureToRawImage(BgIcon, player.IsLocal ? "KnockoutGame/match_8.png" : "KnockoutGame/match_7.png");
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, player.RankIconPath);
        PlayerTitleCtrl.ShowTitle(player.TitleData, ref _title, TitleParent);
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, PlayerHeadParent, player.Head, headClickCallBack);
    }

    /// <summary>
    /// With no bet both comparisons are against null, so a player with an id is not picked.
    /// </summary>
    protected bool IsPickedIn(KGGuessData? bet) => Data.PlayerID == bet?.PassPidOne || Data.PlayerID == bet?.PassPidTwo;

    /// <param name="isRight">Null leaves the box empty.</param>
    protected void Mark(bool? isRight)
    {
        ChooseBox.Active = true;
        // Null equals neither true nor false, so both marks go off and the bare box stays.
        ChooseOk.Active = isRight == true;
        ChooseFail.Active = isRight == false;
    }
}
