using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Corps;

// The two guides that teach dragging. They find what to point at by tag and name.
public partial class TeamEditCtrl
{
    /// <summary>The guide that leads a new player through the deck screen and the editor.</summary>
    public const int NewPlayerGuide = 20;

    private const int DragStep = 2;
    private const string GuideOfNewCard = "10", Marked = "MarkObject";

    /// <summary>A special guide runs in this editor.</summary>
    private bool _isHadGuide;

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private static string SpecialGuideId => Player.LocalPlayer.PlayerSpecialGuideId;

    private void CheckIsHadGuide() => _isHadGuide =
        Guides.CheckNeedShowSpecialGuide(UnlockSceneType.CorpEditScene, SpecialGuideId == GuideOfNewCard ? 1 : 0,
            isShowGuide: false);

    private void ShowGuides()
    {
        if (_isHadGuide)
        {
            SetDragTag();
            Guides.RequestSpecialGuideDataById(SpecialGuideId, startStep: -1, null);
        }
        if (Guides.JudgeIsNeedGuide(NewPlayerGuide, DragStep))
        {
            SetDragTag();
            Guides.ShowGuide(NewPlayerGuide, DragStep, null, null, null, isFinishThisStep: true, isShowSimpleDialog: false);
        }
    }

    /// <summary>Marks the deck and the card to drag into it: a new one if there is any, or else the first.</summary>
    private void SetDragTag()
    {
        foreach (var icon in CorpCardList.GetCardList())
            icon.isCanBeClick = false;
        if (SpecialGuideId != GuideOfNewCard && Guides.CurrentGuideId != NewPlayerGuide)
            return;

        DropAreaForCorps.Transform.SetParent(CorpCardList.Transform);
        (DropAreaForCorps.Active, CorpCardList.SceneObject.Tag, CorpCardList.SceneObject.Name) = (true, Marked, "Drag_Target");
        var wanted = HeadcardList.CardList.Find(entry => _newCardIdList.Count == 0 || entry.CM.CardId == _newCardIdList[0]);
        if (wanted == null)
            return;
        var origin = HeadcardList.MoveCardToLeft(wanted);
        (origin.isCanBeClick, origin.SceneObject.Tag, origin.SceneObject.Name) = (false, Marked, "Drag_Origin");
    }
}
