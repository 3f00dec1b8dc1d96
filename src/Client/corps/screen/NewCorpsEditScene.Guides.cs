/*
 * Starts the tutorial step that is due when the deck screen has loaded or the editor has closed.
 * CheckGuides runs as the callback of LoadCorpsInfo, so the decks are already read when a guide
 * looks for one. It tries the new player's guide first and then branches on the player's special
 * guide id.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

// Where the tutorial's guides go on when they reach this screen.
public sealed partial class NewCorpsEditScene
{
    private const string GuideOfUnlockedPeople = "6", GuideFromTheMap = "15", GuideToGoOn = "17";

    private static GuideSystem Guides => GuideSystem.GetInstance();

    /// <summary>Presents the deck that came with a newly unlocked people.</summary>
    public void ShowRaceUnlockCorp(string raceId)
    {
        // BaseRace is compared as the text of its number, and the first match in list order wins.
        // Without a match no dialog opens.
        if (_corpList.Find(each => ValueText.Of((int)_corpDic[each].BaseRace) == raceId) is not { } id)
            return;
        TeamListCtrl.SelectCorpById(id, () =>
            UnlockRaceGuideDialogCtrl.GetDialog().Show(_corpDic[id], SelectedCorpsRule!, HideScene, TeamEditFinishCallBack));
    }

    private void CheckNewPlayerGuide()
    {
        // Step 1 is tried before step 3. Find gives 0 when neither is due, which the pattern turns
        // away.
        if (Array.Find([1, 3], step => Guides.JudgeIsNeedGuide(TeamEditCtrl.NewPlayerGuide, step)) is > 0 and var due)
            Guides.ShowGuide(TeamEditCtrl.NewPlayerGuide, due, asker: this);
    }

    private void CheckGuides()
    {
        CheckNewPlayerGuide();
        switch (Player.LocalPlayer.PlayerSpecialGuideId)
        {
            case GuideFromTheMap:
                HeadBannerCtrl.GetInstance()?.SetCustomReturn(null);
                Guides.CheckNeedShowSpecialGuide(UnlockSceneType.CorpScene, startStep: 1, isShowGuide: true, asker: this);
                break;
            case GuideToGoOn:
                Guides.ShowCurrentSpecialGuideByStep(4, asker: this);
                break;
            case GuideOfUnlockedPeople:
                Guides.CheckNeedShowSpecialGuide(
                    UnlockSceneType.CorpScene, startStep: 0, isShowGuide: true, ShowRaceUnlockCorp, this);
                break;
            default:
                Guides.CheckNeedShowSpecialGuide(UnlockSceneType.CorpScene, startStep: 0, isShowGuide: true, asker: this);
                break;
        }
    }
}
