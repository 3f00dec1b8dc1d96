using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Collection;

/// <summary>A recycling row of card icons at the head of a screen, such as an enemy's cards before a story battle.</summary>
public sealed class CardsInheadListCtrl : ZrBaseLayoutCtrl
{
    public const string TemplatePath = "BuildOut/SceneTemplates/cardEdit/CardsInheadList";

    public Transform cardsContent = null!;

    private bool _isCardInHead, _cardCanBeClick = true;
    private SceneObject? _parent;
    private float _contentHight = 225;
    private CorpsType _currentType;
    private ZrCallBackobject? _cardUpdateCallBack;

    /// <param name="isCardInhead">The icons also say whether the deck that is being edited takes their cards.</param>
    /// <param name="parent">The dialog to which a card's information screen returns.</param>
    public void ShowCard(List<CorpsCardModel>? cards, float itemSize, float contentHight, bool isCardInhead, bool cardCanBeClick,
        SceneObject? parent, CorpsType currentType)
    {
        if (cards == null)
            return;
        listItem = [.. cards];
        _contentHight = contentHight;
        _parent = parent;
        _currentType = currentType;
        _isCardInHead = isCardInhead;
        _cardCanBeClick = cardCanBeClick;
        Init(cards.Count, itemSize);
    }

    /// <summary>In a story battle's list, it gets each icon that has just been filled.</summary>
    public void SetCardUpdateCallBack(ZrCallBackobject? callBack) => _cardUpdateCallBack = callBack;

    public override void Init(int listCount, float itemScale = 1)
    {
        base.Init(listCount, itemScale);
        warpContent?.SceneObject.Rect!.Height = _contentHight;
    }

    public override void OnInitializeItem(SceneObject go, int dataIndex)
    {
        if (go.Get<CardIconForUICtrl>() is not { } icon)
        {
            Log.Error("当前预制没有挂载脚本");
            return;
        }

        icon.OriginPos = go.Transform.Position;
        icon.OriginScale = go.Transform.LocalScale.X;
        icon.SelectTweenMode = SelectTweenMode.Scale;
        go.GetOrAdd<DragMe>().dragDirection = DragDirection.Vertical;
        var slot = go.GetOrAdd<DropMe>();
        slot.isReplace = true;
        slot.responseArea = go.Child("content/CardBox")?.Get<Image>();

        var row = listItem.ElementAtOrDefault(dataIndex) as CorpsCardModel;
        go.Active = row != null;
        if (row != null)
            Fill(icon, row);
    }

    /// <summary>For scripts only.</summary>
    public void RemoveAt(int index) => warpContent!.RemoveItemAt(listItem, index);

    /// <summary>For scripts only.</summary>
    public void InsertAt(int index, CorpsCardModel cardModel) => warpContent!.InsertItemAt(listItem, index, cardModel);

    /// <summary>For scripts only.</summary>
    public void Replace(int removeIndex, int insertIndex, CorpsCardModel cardModel) =>
        warpContent!.ReplaceItem(listItem, removeIndex, cardModel, insertIndex);

    /// <summary>For scripts only.</summary>
    public void RefreshAt(int index, CorpsCardModel cardModel)
    {
        listItem[index] = cardModel;
        warpContent!.RefreshItemAt(listItem, index);
    }

    /// <summary>For scripts only.</summary>
    public void RefreshItems() => warpContent!.RefreshItems();

    /// <summary>For scripts only.</summary>
    public void MoveScrollRect(float PosX) => warpContent!.MoveScrollRect(PosX);

    /// <summary>Gives the first card the tag and name by which the tutorial finds it. For scripts only.</summary>
    public void SetMarkOnCardForGuide()
    {
        if (cardsContent.Find("00")?.SceneObject is { } first)
        {
            first.Tag = "MarkObject";
            first.Name = "Drag_Origin";
        }
        else
            Log.Info("没有找到00");
    }

    /// <summary>For scripts only.</summary>
    public List<CardIconForUICtrl> getCardsCtrl() =>
        cardsContent.SceneObject.GetAllInChildren<CardIconForUICtrl>(includeInactive: true);

    private void Fill(CardIconForUICtrl icon, CorpsCardModel row)
    {
        icon.TypeOfCorps = row.CorpsType = _currentType;
        icon.isCanBeClick = _cardCanBeClick;
        icon.CardDialogParent = _parent;
        icon.RefreshData(row);
        if (_isCardInHead)
            icon.SetCanAddToCurCorpsState();
        icon.ShowCardCount(row.Count);
        if (_currentType == CorpsType.StageBattleCorp)
            _cardUpdateCallBack?.Invoke(icon);
    }
}
