using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Corps;

// The changes and their motions. Each calls back exactly once, whatever happens to it: the editor takes no input until then.
// They wait by tweens, which go on while a card's information screen hides the editor.
public sealed partial class cardListCtrl
{
    private const float MoveCardTime = 0.15f, SettleSeconds = 0.12f, ShrinkSeconds = 0.5f;
    private const float ScrollStep = 0.02f;
    private const int MostScrollSteps = 40, CardsAtAnEnd = 5;

    private ZrCallBackVoid? _afterChange;
    private int _changes;
    private Tween? _scrolling;

    /// <summary>Opens a gap at the card's place by cost, and lays it down there.</summary>
    public void InsertCard(CorpsCardModel card, ZrCallBackVoid? callback)
    {
        BeginChange(callback);
        if (CardList.Contains(card))
        {
            EndChange();
            return;
        }

        int index = BattleOptions.instance.NoRandHandCard ? 0 : Corps.SortByCardCost([.. CardList, card]).IndexOf(card);
        if (_isCardInHead || _icons.Count == 0)
        {
            Insert();
            return;
        }

        CardAnchor.Width = cellWidth * (_icons.Count + 1);
        MoveCards(index, _icons.Count - 1, cellWidth);
        MoveScorllTo(index, Then(() => After(SettleSeconds, Insert)));

        void Insert()
        {
            CardList.Insert(index, card);
            _icons.Insert(index, CreateCard(card));
            _icons.ForEach(icon => icon.Transform.KillTweens());
            LayoutList();
            PutDown(_icons[index]);
        }
    }

    /// <summary>Shows what has become of an entry's count.</summary>
    /// <param name="isDragged">The change came from a drag: the strip scrolls to the card and lays it down.</param>
    public void RefreshCard(CorpsCardModel card, bool isDragged, ZrCallBackVoid? callback)
    {
        BeginChange(callback);
        RefreshCardsState();
        int index = card.DotHave
            ? Corps.GetSameCardIdIndexInList(CardList, card, isDotHave: true)
            : Corps.GetSamePridIndexInList(CardList, card);
        if (index < 0)
        {
            EndChange();
        }
        else if (_isCardInHead)
        {
            PutDown(_icons[index]);
        }
        else if (isDragged)
        {
            Refresh(index, card);
            MoveScorllTo(index, Then(() => PutDown(_icons[index])));
        }
        else
        {
            Refresh(index, card);
            EndChange();
        }
    }

    /// <summary>Scrolls to the entry of a card that the player lacks, and shrinks it away.</summary>
    /// <param name="IsRepalce">It stays, with the count that it has now.</param>
    public void DestroyDotHave(CorpsCardModel card, bool IsRepalce, ZrCallBackVoid? callback)
    {
        BeginChange(callback);
        int index = Corps.GetSameCardIdIndexInList(CardList, card, isDotHave: true);
        if (index < 0)
            EndChange();
        else
            MoveScorllTo(index, Then(IsRepalce ? Recount : Shrink));

        void Recount()
        {
            Refresh(index, card);
            EndChange();
        }

        void Shrink()
        {
            var icon = _icons[index].Transform;
            icon.TweenScale(icon.LocalScale with { X = 0 }, ShrinkSeconds);
            After(ShrinkSeconds, () => CloseGap(index, cellWidth));
        }
    }

    /// <param name="isCircle">The row is centred, so each side closes half of the gap.</param>
    public void RemoveCard(CorpsCardModel card, ZrCallBackVoid? callback, bool isCircle = false)
    {
        BeginChange(callback);
        if (CardList.IndexOf(card) is >= 0 and var index)
            CloseGap(index, isCircle ? cellWidth / 2 : cellWidth);
        else
            EndChange();
    }

    /// <summary>Scrolls to an entry of the strip and returns its icon.</summary>
    public CardIconForUICtrl MoveCardToLeft(CorpsCardModel card)
    {
        MoveScorllTo(CardList.IndexOf(card), null);
        return _icons[CardList.IndexOf(card)];
    }

    /// <summary>A scroll that is still running stops, and does not call back.</summary>
    public void MoveScorllTo(int index, ZrCallBackVoid? callback)
    {
        const float Frame = 1 / 60f;
        _scrolling?.Kill();
        ScrollRect.StopMovement();

        // A row that fits its view has nowhere to go.
        bool canScroll = CardAnchor.Width > ScrollRect.Rect.Width;
        float from = ScrollRect.HorizontalPosition, to = Math.Abs(Start - ScrollTarget(index, _icons.Count));
        float steps = canScroll ? Math.Min(MathF.Ceiling(Math.Abs(to - from) / ScrollStep), MostScrollSteps) : 0;
        _scrolling = Tween.Between(from, to, steps * Frame / 2, position =>
        {
            if (canScroll)
                ScrollRect.HorizontalPosition = position;
        }).WithTarget(this).OnComplete(() => callback?.Invoke());
    }

    /// <summary>How far from its start the strip scrolls, from 0 to 1, to bring an icon into view.</summary>
    public static float ScrollTarget(int index, int count) =>
        count > MostCentred && count - index <= CardsAtAnEnd ? 1
        : count > MostCentred + 1 && index <= CardsAtAnEnd ? 0
        : (float)index / Math.Max(1, count);

    private void CloseGap(int index, float distance)
    {
        Discard(_icons[index]);
        _icons.RemoveAt(index);
        CardList.RemoveAt(index);
        MoveCards(index, _icons.Count - 1, -distance);
        After(index < _icons.Count ? MoveCardTime : 0, () =>
        {
            _icons.ForEach(icon => icon.Transform.KillTweens());
            LayoutList();
            EndChange();
        });
    }

    /// <summary>Slides the icons from one to another, both included, towards the strip's end.</summary>
    public void MoveCards(int indexBegin, int indexEnd, float distance)
    {
        foreach (var icon in _icons.Take(indexEnd + 1).Skip(indexBegin).Select(icon => icon.Transform))
            icon.TweenLocalPosition(icon.LocalPosition + new Vector3(Direction * distance, 0, 0), MoveCardTime);
    }

    private void Refresh(int index, CorpsCardModel card)
    {
        if (CardList[index] != card)
            _icons[index].RefreshData(CardList[index] = card);
        _icons[index].ShowCardCount(card.Count);
    }

    private void PutDown(CardIconForUICtrl icon) => icon.ShowCardPutDownEffect(Then(EndChange));

    private void After(float seconds, ZrCallBackVoid step) => Tween.After(seconds, Then(step).Invoke).WithTarget(this);

    /// <summary>The next step of the present change, which does nothing once that change is over.</summary>
    private ZrCallBackVoid Then(ZrCallBackVoid step)
    {
        int change = _changes;
        return () =>
        {
            if (change == _changes)
                step();
        };
    }

    private void BeginChange(ZrCallBackVoid? callback)
    {
        EndChange();
        _afterChange = callback;
    }

    private void EndChange()
    {
        _changes++;
        (var callback, _afterChange) = (_afterChange, null);
        callback?.Invoke();
    }
}
