/*
 * Draws one champion's card on a page of the book and lets that champion send their word.
 * OnClickEdit opens the signature dialog, Write sends the text, and on success the champion's data
 * is changed and the page drawn again. That data object is the one in the book's list, so the word
 * is still there when the reader turns back.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>One champion's page. It is theirs to write on, once.</summary>
public sealed class ChampionPage : Component
{
    public SceneObject CardContainer = null!, HeadParent = null!, Edit = null!;
    public Text Title = null!, Name = null!, Word = null!;

    private ChampionData? _champion;
    private PlayerHeadshotCtrl? _head;

    /// <param name="champion">None leaves the page blank.</param>
    public void Show(ChampionData? champion)
    {
        _champion = champion;
        CardContainer.Active = champion != null;
        if (champion == null)
            return;

        Title.SetText(LangDicKnockoutGame.championHead.Format(champion.SeasonId));
        Name.SetText(champion.PlayerNickName);
        Word.SetText(champion.Signature);
        Edit.Active = champion.Signed == 0 && champion.PlayerId == Player.LocalPlayer.PlayerID;
        var head =
            PlayerHeadshotData.InitHeadData(champion.FaceId, champion.FaceFrameId, champion.TopCount, PlayerRankLevel.Bronze);
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent, head, ShowCards);
    }

    public void OnClickEdit()
    {
        // The champion is captured here, so the word goes to them even if the page shows another
        // by the time the dialog ends.
        if (_champion is { } champion)
            DialogManager.ShowKGCommonBox(KGBoxType.Signature, null, null, word => Write(champion, word));
    }

    private void Write(ChampionData champion, string word)
    {
        var request = new MessageMap { ["word"] = word, ["seasonId"] = champion.SeasonId };
        RpcClient.For(this).Once().Rpc(KnockoutGameSceneCtrl.Routes + "on_editChampionWord", request, _ =>
        {
            champion.Signature = word;
            champion.Signed = 1;
            // Redraws whoever is on the page now, who need not be the champion just written to.
            Show(_champion);
        }, AlertManager.ShowMini);
    }

    private void ShowCards() => KGPlayerCorpsInfoCtrl.Show(new KGPlayerStatusData
    {
        PlayerID = _champion!.PlayerId, seaSonID = int.Parse(_champion.SeasonId), PlayerNickName = _champion.PlayerNickName,
        FaceId = _champion.FaceId, FaceFrameId = _champion.FaceFrameId, TopCount = _champion.TopCount,
        RankLevel = PlayerRankLevel.King,
    });
}
