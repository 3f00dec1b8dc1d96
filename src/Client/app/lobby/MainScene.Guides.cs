using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

// After every change of page: a guide if one is due, and the pop-ups.
public sealed partial class MainScene
{
    /// <summary>The first and the last step of the decks' guide, and the way to the story's map.</summary>
    private static readonly (int Guide, int Step)[] ItemGuides = [(20, 0), (20, 4), (21, 1)];

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private void CheckGuide() => Guides.InitGuideData(() =>
    {
        if (HasLeft)
            return;
        bool isFirstPage = _currentPage == (int)MainScenePage.Challenge;
        if (isFirstPage && Array.Find(ItemGuides, each => Guides.JudgeIsNeedGuide(each.Guide, each.Step)) is ( > 0, _) due)
            Guides.ShowGuide(due.Guide, due.Step, asker: this);
        if (!ShowSpecialGuide(isFirstPage))
            CheckPopUps();
    });

    private void CheckPopUps()
    {
        if (HasLeft)
            return;
        _checkManager.Check(sceneData.objParam);
        sceneData.objParam = null;
    }

    private bool ShowSpecialGuide(bool isFirstPage)
    {
        switch (Player.ForceGetLocalPlayer().PlayerSpecialGuideId)
        {
            // The draft's guide goes on in the draft's screen, and keeps the pop-ups away until it is over.
            case "18":
                ShowFrom(1);
                return true;
            case "21":
                return isFirstPage && ShowFrom(1);
            case "7":
                return isFirstPage && ShowFrom(0);
            default:
                return false;
        }

        bool ShowFrom(int step) =>
            Guides.CheckNeedShowSpecialGuide(UnlockSceneType.MainScene, step, isShowGuide: true, asker: this);
    }
}
