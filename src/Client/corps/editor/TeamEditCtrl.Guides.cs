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

    /// <summary>The card of which a copy was taken out to make room for the guide's.</summary>
    private CorpsCardModel? _spared;

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private static string SpecialGuideId => Player.ForceGetLocalPlayer().PlayerSpecialGuideId;

    /// <summary>The picture that explains the editor, once for each player.</summary>
    public static void ShowGuide()
    {
        const string key = "hasGuideTeamEdit", shown = "ture";
        if (Cookie.GetPrivate(key) == shown)
            return;
        PicGuideDialogCtrl.Show(PicGuideType.TeamEdit, null);
        Cookie.SetPrivate(key, shown);
    }

    public void CheckIsHadGuide()
    {
        _isHadGuide = Guides.CheckNeedShowSpecialGuide(UnlockSceneType.CorpEditScene, SpecialGuideId == GuideOfNewCard ? 1 : 0,
            isShowGuide: false);
        if (_isHadGuide)
            MoveBackBtnAside();
    }

    /// <summary>To the left edge at half the height, where the guide's hand points to.</summary>
    private void MoveBackBtnAside()
    {
        var button = BackBtn.Rect!;
        button.AnchorMin = button.AnchorMax = button.Pivot = new Vector2(0.5f);
        button.Transform.LocalPosition = new Vector3((button.Width - Screen.Size.X) / 2, -button.Height / 2, 0);
        button.Transform.SetAsLastSibling();
    }

    /// <summary>Not before both strips lie there: until then no card can be dragged, and no room made for one.</summary>
    private void ShowGuides()
    {
        if (!IsLoaded || Guides.IsInGuide)
            return;
        ShowSoecialGuide();
        CheckIsHadNewPlayerGuide();
    }

    public void ShowSoecialGuide()
    {
        if (!_isHadGuide || SpecialGuideId == PlayerModel.NoSpecialGuide)
            return;
        SetDragTag();
        Guides.RequestSpecialGuideDataById(
            SpecialGuideId, startStep: -1, () => this.OrNull()?.StartTask(TidyUpAfterGuide()), asker: this);

        // It was loaded already, and so has not called back.
        if (Guides.IsInGuide)
            StartTask(TidyUpAfterGuide());
    }

    public void CheckIsHadNewPlayerGuide()
    {
        if (!Guides.JudgeIsNeedGuide(NewPlayerGuide, DragStep))
            return;
        Guides.CurrentGuideId = NewPlayerGuide;
        SetDragTag();
        Guides.ShowGuide(NewPlayerGuide, DragStep, _ => ShowGuide(), asker: this);
        StartTask(TidyUpAfterGuide());
    }

    /// <summary>Marks the deck and the card to drag into it: a new one if there is any, or else the first.</summary>
    public void SetDragTag()
    {
        bool asksForDrag = SpecialGuideId == GuideOfNewCard || Guides.CurrentGuideId == NewPlayerGuide;
        if (asksForDrag)
            MakeRoom();
        foreach (var icon in CorpCardList.GetCardList())
            icon.isCanBeClick = false;
        if (!asksForDrag)
            return;

        DropAreaForCorps.Transform.SetParent(CorpCardList.Transform);
        DropAreaForCorps.Active = true;
        CorpCardList.SceneObject.Tag = Marked;
        CorpCardList.SceneObject.Name = "Drag_Target";
        var fitting = HeadcardList.CardList.FindAll(entry => Corps.CanAddToCardInCorp(entry));
        var wanted = fitting.Find(entry => _newCardIdList.Contains(entry.CM.CardId)) ?? fitting.FirstOrDefault();
        if (wanted == null)
            return;
        var origin = HeadcardList.MoveCardToLeft(wanted);
        origin.isCanBeClick = false;
        origin.SceneObject.Tag = Marked;
        origin.SceneObject.Name = "Drag_Origin";
    }

    /// <summary>
    /// A full deck would refuse the card that the guide asks for, so it gives up a copy of its most frequent one.
    /// </summary>
    private void MakeRoom()
    {
        if (MissingCards > 0 || CorpsCards?.MaxBy(entry => entry.Count) is not { } spare)
            return;
        _deck.TakeCopy(_spared = spare);
        NoteChange();
        ShowCorpsCards();
    }

    // A task, because a step that is skipped calls nobody back.
    private IEnumerator TidyUpAfterGuide()
    {
        yield return Wait.Until(() => !Guides.IsInGuide && !InCardChanging);
        DropAreaForCorps.Active = false;
        if (_spared != null && MissingCards > 0)
        {
            _deck.AddCopy(_spared);
            NoteChange();
            ShowCorpsCards();
        }
        foreach (var icon in CorpCardList.GetCardList().Concat(HeadcardList.GetCardList()))
            icon.isCanBeClick = true;
    }
}
