/*
 * Lays a card's skills out in a row, one wide item in the middle and narrow ones beside it.
 * ShowSkill fills the row from a pool, and Clear stops the motion and gives the items back. A
 * click or the end of a drag leads to ItemMoveAnimation, which changes the current index and
 * starts a tween for each item; as it runs, the item calls ItemUpdateWidthCallBack, which sets
 * width and text opacity from the distance to the middle. The two flags decide whether a click or
 * drag is accepted.
 */
using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>A card's skills in a strip. Only the one in the middle can be read; a click or swipe brings another.</summary>
public sealed class CardsInfoSkillItemManager : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public SceneObject ItemParent = null!;
    public SceneObject ItemHideParent = null!;
    public MiniIconCtrl MiniIcon = null!;
    public int ItemMaxWidth = 745;
    public int ItemMinWidth = 200;
    public int ItemHeight = 190;

    /// <summary>How far from the middle an item has shrunk to its narrow width.</summary>
    public float NeedChangeDis = 472.5f;
    public int Space;

    /// <summary>Units a second.</summary>
    public int Speed = 1200;

    private readonly List<CardsSkillItemCtrl> _shown = [];
    private readonly Queue<CardsSkillItemCtrl> _pool = [];
    private readonly List<Tween> _tweens = [];
    private int _current;
    private bool _isDragging, _isAnimating;

    /// <summary>The strip must be empty: new, or after <see cref="Clear"/>.</summary>
    public void ShowSkill(IEnumerable<SkillInfo?> skillInfoList, CardBaseModel currentCard)
    {
        // One without a name has nothing to say, and would stand there empty.
        foreach (var skill in skillInfoList.OfType<SkillInfo>().Where(static skill => skill.Base.Name != ""))
        {
            var item = _pool.TryDequeue(out var spare) ? spare : CardsSkillItemCtrl.GetSkillItem(ItemHideParent);
            LogicUtils.SetParent(item.SceneObject, ItemParent);
            // The count before the add is the item's place in _shown; clicks and resting places
            // rely on that match.
            item.InitItem(currentCard, skill, _shown.Count, ItemClickCallBack, ItemUpdateWidthCallBack);
            item.SceneObject.Active = true;
            _shown.Add(item);
        }

        if (_shown.Count > 0)
            InitShowItem();
    }

    public void Clear()
    {
        // A tween that went on would move the next card's skills.
        KillTweens();
        foreach (var item in _shown)
        {
            LogicUtils.SetParent(item.SceneObject, ItemHideParent);
            // InitItem leaves the selection mark alone, so a pooled item must lose it here or it
            // would come back marked in another place.
            item.OnItemDeselect();
            _pool.Enqueue(item);
        }

        MiniIcon.Clear();
        _shown.Clear();
        // InitShowItem puts item 0 in the middle without setting the index, so it has to be 0
        // beforehand.
        _current = 0;
        _isAnimating = _isDragging = false;
    }

    public void ItemClickCallBack(int idx)
    {
        if (!_isAnimating && !_isDragging && idx != _current)
            ItemMoveAnimation(idx);
    }

    public void ItemUpdateWidthCallBack(object? item)
    {
        if (item is not CardsSkillItemCtrl skill)
            return;
        // The result is 1 in the middle and 0 from NeedChangeDis outward, on either side. With the
        // default sizes an item at X = 236.25 gets 0.5, hence a width of 472.5 and half-opaque
        // text.
        float nearness = Math.Max(0, 1 - Math.Abs(skill.X) / NeedChangeDis);
        skill.ItemRect.Width = float.Lerp(ItemMinWidth, ItemMaxWidth, nearness);
        skill.ShowSkillDesc(nearness);
    }

    /// <summary>For scripts only.</summary>
    public bool GetIsItemAtEnd(float moveDelta) =>
        (moveDelta > 0 && _current == 0) || (moveDelta < 0 && _current == _shown.Count - 1);

    public void OnBeginDrag(PointerEventData eventData)
    {
        // A refused drag leaves the flag false, so the OnDrag and OnEndDrag that follow it do
        // nothing.
        _isDragging = !_isAnimating && _shown.Count > 0;
        if (_isDragging)
            _shown[_current].DescScroll.OnBeginDrag(eventData);
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (!_isDragging)
            return;
        _shown[_current].DescScroll.OnDrag(eventData);
        ItemDargMove(eventData.delta.X);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        if (!_isDragging)
            return;
        _isDragging = false;
        _shown[_current].DescScroll.OnEndDrag(eventData);
        ItemMoveAnimation(CheckItemChange(eventData.delta.X));
    }

    private void InitShowItem()
    {
        foreach (var item in _shown)
        {
            item.ItemRect.SizeDelta = new Vector2(item.Idx == 0 ? ItemMaxWidth : ItemMinWidth, ItemHeight);
            // With the default sizes and a Space of 0, item 1 rests at 472.5 and item 2 at 672.5:
            // half a wide and half a narrow item, then one narrow width for each further step.
            item.X = RestingX(item.Idx);
            item.ShowSkillDesc(isShow: true);
            item.ShowSkillDesc(alpha: item.Idx == 0 ? 1 : 0);
        }

        _shown[0].OnItemSelect();
        MiniIcon.ShowMiniIcon(_shown.Count);
    }

    /// <param name="steps">How many places the item lies to the right of the current one.</param>
    private float RestingX(int steps) => steps == 0
        ? 0
        : Math.Sign(steps) * ((ItemMaxWidth + ItemMinWidth) / 2f + (Math.Abs(steps) - 1) * (ItemMinWidth + Space) + Space);

    /// <summary>
    /// A last movement to the right brings the item on the left, and the reverse. Zero, or a swipe
    /// past either end, gives the current index, and the row slides back to rest.
    /// </summary>
    private int CheckItemChange(float lastDelta) => Math.Clamp(_current - Math.Sign(lastDelta), 0, _shown.Count - 1);

    private void ItemDargMove(float delta)
    {
        // The current item moves first and each other is placed from its neighbour nearer the
        // middle, so both loops must run outward.
        _shown[_current].ItemMove(delta);
        for (int i = _current - 1; i >= 0; i--)
            _shown[i].X = _shown[i + 1].X - PitchAfter(i);
        for (int i = _current + 1; i < _shown.Count; i++)
            _shown[i].X = _shown[i - 1].X + PitchAfter(i - 1);

        float PitchAfter(int i) => (_shown[i].ItemRect.Width + _shown[i + 1].ItemRect.Width) / 2 + Space;
    }

    private void ItemChange(int idx)
    {
        MiniIcon.SetMiniIconShow(_current, idx);
        // After a drag that changes nothing, idx equals _current; deselecting before selecting
        // leaves that item marked.
        _shown[_current].OnItemDeselect();
        _shown[_current = idx].OnItemSelect();
    }

    private void ItemMoveAnimation(int idx)
    {
        _isAnimating = true;
        ItemChange(idx);
        KillTweens();
        _tweens.AddRange(_shown.Select(item => item.PlayMoveAnimation(RestingX(item.Idx - idx), Speed)));
        _tweens[0].OnComplete(() => _isAnimating = false);
    }

    private void KillTweens()
    {
        _tweens.ForEach(tween => tween.Kill());
        _tweens.Clear();
    }
}
