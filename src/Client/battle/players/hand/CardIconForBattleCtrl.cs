using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>A card in a battle: in the hand, on its way there, or shown as the opponent plays it. Icons are pooled.</summary>
public sealed partial class CardIconForBattleCtrl : CardIconBaseCtrl
{
    private static readonly Color Cheaper = new(0, 0.33f, 0.03f, 1), Dearer = new(0.8f, 0, 0, 1);

    /// <summary>Whose prices it shows.</summary>
    public BattlePlayerCtrl? PlayerCtrl;

    private SceneObject _content = null!, _effect_PaiSui = null!, _atkAndHp = null!;
    private SceneObject _goBanCard = null!, _goChangeCard = null!;
    private Text _txt_atk_battle = null!, _txt_hp_battle = null!, _text_cd = null!;
    private Slider _cdMask = null!;
    private RawImage _back = null!;
    private BattleCardGuideTipCtrl? _guideInfo;
    private bool _isCostChanged;

    /// <summary><paramref name="index"/> is not used.</summary>
    public static SceneObject ShowCard(CardBaseModel cm, Transform anchor, float scale, int index, bool isCanBeClick,
        CorpsType corpsType, BattlePlayerCtrl? playerCtrl, CorpsCardModel? corpsCardModel, bool showInfo)
    {
        var shown = ZrResourcesHelper.LoadAndInstantiate(Templates + "CardIconForBattle.prefab", pooled: true, logFail: false)!;
        var icon = shown.Get<CardIconForBattleCtrl>()!;
        icon.Init();

        shown.Transform.SetParent(anchor, keepWorldPlacement: false);
        shown.Transform.NormalizeLocal();
        shown.Transform.LocalScale = new Vector3(scale);
        shown.Name = "CardIconForBattle";
        shown.Tag = "MarkObject";
        icon.PlayerCtrl = playerCtrl;
        icon.isCanBeClick = isCanBeClick;
        icon.TypeOfCorps = corpsType;
        icon.showInfo = showInfo;
        icon.OriginPos = Vector3.Zero;
        icon.OriginScale = scale;
        icon.SelectTweenMode = SelectTweenMode.None;
        icon._corpsCardModel = corpsCardModel;
        icon.RefreshData(cm);
        return shown;
    }

    /// <summary>An icon as the battle uses them all: it opens no screen, and tells about its card when pointed at.</summary>
    public static CardIconForBattleCtrl Show(CardBaseModel card, Transform anchor, float scale, BattlePlayerCtrl? player) =>
        ShowCard(card, anchor, scale, 0, false, CorpsType.Default, player, null, true).Get<CardIconForBattleCtrl>()!;

    /// <summary>Takes off all that its last use has left on it.</summary>
    public override void Init()
    {
        base.Init();

        // So that the tip goes with the battle's screen.
        _infoTipContainer = BattleFieldController.inst?.BattleFieldUIAnchor.OrNull()?.SceneObject;
        SceneObject.Get<ZrAnimFadeAttach>()?.currentTweener?.Kill();
        SceneObject.Get<DragMe>()?.Remove();
        while (SceneObject.Get<IgnoreRaycast>() is { } filter)
            filter.Remove();
        LogicUtils.HighlightSceneObject(SceneObject, isHigh: false);
        Transform.KillTweens();
        _content.Transform.KillTweens();
        _content.Transform.NormalizeLocal();
        ZrAnimFade.ShowFadeIn(SceneObject, duration: 0);

        _content.Active = true;
        _effect_PaiSui.Active = _back.SceneObject.Active = _cdMask.SceneObject.Active = false;
        _goBanCard.Active = _goChangeCard.Active = _selectedHalo.SceneObject.Active = false;
        PlayerCtrl = null;
        _isCostChanged = false;
        CatchesPointer = true;
        ResetHandling();
        SetCardGray(false);
    }

    public override void RefreshData(object? data)
    {
        base.RefreshData(data);
        if (data == null || _model == null)
            return;

        SetCardType();
        ShowAtkAndHp(_model);
        float cost = PlayerCtrl != null ? PlayerCtrl.GetCardRealCost(_model, 1) : _model.Cost;
        _cardCost.SetText(ValueText.Of(cost));
        _cardCost.Color = cost < _model.Cost ? Cheaper : cost > _model.Cost ? Dearer : Color.Black;
        _isCostChanged = cost != _model.Cost;
        SetBuffEffect(_isCostChanged);
        deleteCardInfoTip();
        _cloneObj?.RefreshData(data);
    }

    /// <summary>A card that the player can pay for glows, a dearer one is grey, and a forbidden one is marked.</summary>
    public void RefreshCardState(BattlePlayerCtrl player)
    {
        if (_model == null)
            return;
        bool isAffordable = player.GetCardRealCost(_model, 1) <= player.CurrentCostNum;
        bool isBanned = _model.IsLimitUsed || !player.CheckIsCanPlay(_model)
            || BattleFieldController.inst?.CanPlayCard(player.Pid) == false;
        SetSelectHalo(isAffordable && !isBanned);
        SetCardGray(!isAffordable);
        SetBandCardState(isBanned);
    }

    public override void SetSelectHalo(bool isActive)
    {
        _selectedHalo.SceneObject.Active = isActive;
        _cloneObj?.SetSelectHalo(isActive);
    }

    public override void SetCardGray(bool isGray)
    {
        base.SetCardGray(isGray);
        _cloneObj?.SetCardGray(isGray);
    }

    /// <summary>The mark stays on while the price differs from the printed one.</summary>
    public override void SetBuffEffect(bool isActive)
    {
        base.SetBuffEffect(isActive || _isCostChanged);
        _cloneObj?.SetBuffEffect(isActive);
    }

    public void SetBandCardState(bool isActive)
    {
        _goBanCard.Active = isActive;
        _cloneObj?.SetBandCardState(isActive);
    }

    public void SetCardWouldBeChanged(bool selected) => _goChangeCard.Active = selected;

    /// <param name="anchor">Where the tip stands. On the card it would tilt and shrink with the fan.</param>
    public void ShowGuideInfo(bool isShow, Transform? anchor = null)
    {
        _guideInfo.OrNull()?.SceneObject.Destroy();
        _guideInfo = isShow && _model != null ? BattleCardGuideTipCtrl.GetTip(anchor?.SceneObject ?? SceneObject) : null;
        _guideInfo?.Show(_model!);
    }

    public void ShowCardInfoTipInBattle(AnchorPoint anchor) => ShowTip(anchor, isClick: false);

    /// <summary>The time that a drawn card has left to find room in the hand.</summary>
    public void ShowCDMask(float cur, float max, bool isShowText)
    {
        SetCDMaskActive(cur > 0);
        if (cur <= 0)
            return;
        _cdMask.Value = cur / max;
        _text_cd.SceneObject.Active = isShowText;
        _text_cd.SetText(FormattableString.Invariant($"{cur:#0.0}"));
    }

    public void SetCDMaskActive(bool isActive)
    {
        if (_cdMask.SceneObject.Active == isActive)
            return;
        _cdMask.SceneObject.Active = isActive;
        _content.Transform.KillTweens();
        _content.Transform.LocalScale = Vector3.One;
        _content.Transform.TweenScale(1 + 0.05f / OriginScale, 0.1f).WithLoops(2, LoopKind.BackAndForth);
    }

    /// <summary>Lays the card face down, and turns it over.</summary>
    public void TurnFaceUp(Texture? back, float seconds)
    {
        _back.Texture = back;
        Turn(180);
        Tween.Between(180, 0, seconds, Turn).WithEase(Ease.InOutQuad).WithTarget(_content.Transform);

        void Turn(float degrees)
        {
            _content.Active = degrees <= 90;
            _back.SceneObject.Active = degrees > 90;
            _content.Transform.LocalEulerAngles = new Vector3(0, degrees, 0);
            _back.Transform.LocalEulerAngles = new Vector3(0, degrees - 180, 0);
        }
    }

    public void ShowEffectForPaiSui() => _effect_PaiSui.Active = true;

    /// <summary>The card breaks up, fades, and goes back to the pool.</summary>
    public void Shatter()
    {
        CatchesPointer = false;
        ShowBigOne(false);
        ShowEffectForPaiSui();
        ZrAnimFade.ShowFadeOut(SceneObject, Recycle, HandFlow.BurnSeconds);
    }

    public void Recycle()
    {
        Transform.KillTweens();
        Transform.SetParent(App.inst.defaultWorldCardPanel.Transform, keepWorldPlacement: false);
        ObjectPoolManager.DestroyPooled(SceneObject);
    }

    protected override void FindProperty()
    {
        base.FindProperty();
        _content = Transform.Find("content")!.SceneObject;
        _back = Transform.Find("CardBack")!.SceneObject.Get<RawImage>()!;
        _effect_PaiSui = Part("Effect_PaiSui");
        _atkAndHp = Part("AtkAndHpForBattle");
        _txt_atk_battle = Part<Text>("AtkAndHpForBattle/Atk");
        _txt_hp_battle = Part<Text>("AtkAndHpForBattle/Hp");
        _cdMask = Part<Slider>("Slider_CDMASK");
        _text_cd = Part<Text>("Slider_CDMASK/Text");
        _goBanCard = Part("BanCard");
        _goChangeCard = Part("ChangeCard");
    }

    // At once: a reused icon must not show its last card's face for a few frames.
    protected override void ShowFace(RawImage face, string path)
    {
        face.Texture = ZrResourcesHelper.LoadTextureFromContainer(path);
        face.SceneObject.Active = true;
    }

    private void ShowAtkAndHp(CardBaseModel card)
    {
        _txt_atk_battle.SetText(ValueText.Of(card.Attack));
        _txt_hp_battle.SetText(ValueText.Of(card.HealthPoint));
        if (card.Type is CardType.Hero or CardType.Pawn or CardType.Prop or CardType.Crystal or CardType.Skill)
            _atkAndHp.Active = card.Type != CardType.Skill;
        else
            Log.Error("卡牌类型错误：" + card.Type);
    }
}
