/*
 * Turns pointer events into the gestures of the base class and draws the numbers that the base
 * leaves out. Pressing, resting and clicking only note times and flags here; the base's per-frame
 * step later decides whether they become a click, a double click or a skill tip. A drag is
 * reported to the listening screens and, if the icon has no enabled drag source, is also handed to
 * the scroll list around it. That list is remembered from the start of a drag to its end, and the
 * click test reads it in between.
 */
using Arvenhold.Client.Collection;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Cards;

/// <summary>The base of the screens' icons: it takes the pointer, and shows cost, attack, life and a count.</summary>
public class CardIconBaseUICtrl : CardIconBaseCtrl, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler,
    IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>A pull that ends this near to where it began was meant as a click.</summary>
    private const float Slip = 32;

    protected Text _cardCount = null!;
    protected SceneObject? _cardDialogParent;

    private Text _txt_atk = null!, _txt_hp = null!, _newCardLabel = null!;
    private SceneObject _atkAndHp = null!, _cardCountBg = null!, _newCardTag = null!;
    /// <summary>
    /// The list that the current drag is pulling. Null outside a drag, when the icon has its own
    /// enabled drag source, or when no list surrounds it.
    /// </summary>
    private ScrollView? _scrolledList;

    /// <summary>The dialog to which the card's information screen returns.</summary>
    public SceneObject? CardDialogParent { set => _cardDialogParent = value; }

    /// <summary>
    /// Skill cards hide both numbers, the other known types show them. An unknown type is logged;
    /// its two texts are hidden, but their holder stays as it was.
    /// </summary>
    public void ShowAtkAndHp()
    {
        if (_model == null)
            return;
        _txt_atk.SetText(ValueText.Of(_model.Attack));
        _txt_hp.SetText(ValueText.Of(_model.HealthPoint));
        bool isUnit = _model.Type is CardType.Hero or CardType.Pawn or CardType.Prop or CardType.Crystal or CardType.Tower;
        if (isUnit || _model.Type == CardType.Skill)
            _atkAndHp.Active = isUnit;
        else
            Log.Error("卡牌类型错误：" + _model.Type);
        _txt_atk.SceneObject.Active = _txt_hp.SceneObject.Active = isUnit;
    }

    public void ShowNewCardTag(bool isShow) => _newCardTag.Active = isShow;

    public virtual void showStaticLabelText() => _newCardLabel.SetText(LangDicCard.newTip);

    public void ShowCardDetailInfoScene()
    {
        if (_model == null)
            return;
        var screens = ZrSceneManager.inst;
        CardsInfoScene.CreateScene(new DataToCardInfoScene(
            _model, TypeOfCorps, screens.CurScene?.SceneObject, screens.CurSceneData?.cmd, _cardDialogParent));
    }

    public virtual void OnPointerEnter(PointerEventData eventData)
    {
        SetSelectHalo(true);
        // While something is being dragged over the icon, the rest timer does not start, so no tip
        // opens for it.
        if (eventData.pointerDrag == null)
            BeginRest();
    }

    public virtual void OnPointerExit(PointerEventData eventData)
    {
        SetSelectHalo(false);
        EndRest();
        deleteCardInfoTip();
    }

    public virtual void OnPointerDown(PointerEventData eventData)
    {
        // A press ends the rest, so from here on only the long press can open the tip.
        EndRest();
        BeginPress();
    }

    public virtual void OnPointerUp(PointerEventData eventData)
    {
        CancelPress();
        deleteCardInfoTip();
    }

    public virtual void OnPointerClick(PointerEventData eventData)
    {
        // Without a list, a pull of 10 still counts as a click and one of 40 does not; once a list
        // was pulled, no drag does. This relies on the click arriving before OnEndDrag, which
        // forgets the list. Where a screen listens to drags, NoteClick refuses the click anyway,
        // as isCanBeClick stays false until the drag ends.
        bool isSlip = _scrolledList == null && Vector2.Distance(eventData.position, eventData.pressPosition) < Slip;
        if (!eventData.dragging || isSlip)
            NoteClick(eventData.button);
    }

    public virtual void OnBeginDrag(PointerEventData eventData)
    {
        deleteCardInfoTip();
        BaseOnCardBeginDrag(eventData);

        // A drag source passes drags on to its list itself. Without one, a list full of cards could not be pulled.
        _scrolledList = SceneObject.Get<DragMe>() is { Enabled: true } ? null : SceneObject.GetInParents<ScrollView>();
        if (_scrolledList == null)
            return;
        // Pulling the list with the pointer held down would otherwise turn into a long press after
        // half a second.
        CancelPress();
        _scrolledList.OnBeginDrag(eventData);
    }

    public virtual void OnDrag(PointerEventData eventData)
    {
        BaseOnCardDrag(eventData);
        _scrolledList.OrNull()?.OnDrag(eventData);
        // While IsInDrag is set, SetSelectHalo(false) has no effect, so the halo stays as it is
        // until the drag has ended.
        if (eventData.button == PointerButton.Left && !_selectedHalo.SceneObject.Active && SceneObject.Get<DragMe>() != null)
            IsInDrag = true;
    }

    public virtual void OnEndDrag(PointerEventData eventData)
    {
        BaseOnCardEndDrag(eventData);
        _scrolledList.OrNull()?.OnEndDrag(eventData);
        _scrolledList = null;
        if (eventData.button == PointerButton.Left)
            IsInDrag = false;
    }

    protected override void FindProperty()
    {
        // The base must find its parts too: EnsureBound takes a missing card box as the sign that
        // nothing has been bound yet.
        base.FindProperty();
        _atkAndHp = Part("AtkAndHpForNomalUI");
        _txt_atk = Part<Text>("AtkAndHpForNomalUI/Atk");
        _txt_hp = Part<Text>("AtkAndHpForNomalUI/Hp");
        _cardCount = Part<Text>("CardCount");
        _cardCountBg = Part("CardCountBg");
        _newCardTag = Part("NewCard");
        _newCardLabel = Part<Text>("NewCard/Text");
    }

    /// <summary>What the base leaves undrawn of a card.</summary>
    protected void ShowNumbersAndLabels(CardBaseModel card)
    {
        showStaticLabelText();
        ShowAtkAndHp();
        SetCardType();
        _cardCost.SetText(ValueText.Of(card.Cost));
        _cardCost.Color = Color.Black;
        // ShowTip keeps a tip that is already open, so one left from the former card would go on
        // showing that card's skills.
        deleteCardInfoTip();
    }

    /// <summary>A negative count hides it.</summary>
    protected void DrawCount(int count)
    {
        // 3 gives "x 3" and 0 still shows "x 0"; only from -1 down are the text and its background
        // hidden.
        string times = ZrLanguage.isRightToLeft ? ZrLanguageHelper.Times(count) : "x " + ValueText.Of(count);
        _cardCount.SetText(count < 0 ? "" : times);
        _cardCount.SceneObject.Active = _cardCountBg.Active = count >= 0;
    }
}
