using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Cards;

/// <summary>How a screen moves an icon that is selected.</summary>
public enum SelectTweenMode { None, MoveY, Scale }

/// <summary>The picture of one card. By itself it takes no input; <see cref="CardIconBaseUICtrl"/> adds that.</summary>
public partial class CardIconBaseCtrl : ZrBaseItemCtrl
{
    /// <summary>The size of an icon at scale 1.</summary>
    public static readonly Vector2 border = new(192, 272);

    protected const string Templates = "BuildOut/SceneTemplates/cardEdit/";

    private const string BaseAtlas = "CardBaseAtlas";
    private const string Effects = "BuildOut/Art/Effect_Q38/";

    public CorpsType TypeOfCorps;

    /// <summary>Whether a pointer that rests on the icon is told of the card's skills.</summary>
    public bool showInfo = true;

    protected CardBaseModel? _model;
    protected CorpsCardModel? _corpsCardModel;
    protected Text _cardCost = null!;
    protected Transform _selectedHalo = null!;
    protected SceneObject _cardTopTipContainer = null!;

    /// <summary>Where the tip ends up; the default panel when null.</summary>
    protected SceneObject? _infoTipContainer;

    private Sprite? _usualTypeSign;
    private Image _cardTypeIcon = null!, _cardBox = null!, _cardRarity = null!;
    private Text _cardName = null!;
    private RawImage _txtFigure = null!;
    private SceneObject _costBg = null!, _background = null!, _goFlashEffParent = null!, _buffEffect = null!;
    private SceneObject _cardLeftTipContainer = null!, _cardRightTipContainer = null!;
    private SceneObject? _haloEff, _buffEffectObject;
    private CardInfoTipCtrl? _curTipCtrl;
    private int _flashRequest;

    public CardBaseModel? Model => _model;

    /// <summary>The deck entry that the icon stands for. While it has one, it draws that entry's card and no other.</summary>
    public CorpsCardModel? CorpsCardModel => _corpsCardModel;

    public UIRect CartRectTransform => SceneObject.Rect!;

    public bool IsGray { get; private set; }

    // Kept for the screens, which put an icon back after a selection or a drag.
    public Vector3 OriginPos { get; set; }
    public float OriginScale { get; set; }
    public SelectTweenMode SelectTweenMode { get; set; }

    /// <summary>Makes an icon that takes no input. <paramref name="index"/> and the card back are not used.</summary>
    public static SceneObject ShowCard(CardBaseModel cm, Transform anchor, float scale = 1, int index = 0,
        bool isCanBeClick = true, CorpsType corpsType = CorpsType.None, bool isShowCardBack = false, bool isSimplify = false)
    {
        var icon = Create<CardIconBaseCtrl>("CardIconBase", anchor, scale, isCanBeClick, corpsType);
        icon.SceneObject.Tag = "MarkObject";
        icon.RefreshData(cm);
        icon.ShowSimplify(isSimplify);
        return icon.SceneObject;
    }

    /// <summary>Forgets the card, the context and any gesture under way.</summary>
    public virtual void Init()
    {
        _model = null;
        _corpsCardModel = null;
        TypeOfCorps = CorpsType.None;
        _infoTipContainer = null;
        deleteCardInfoTip();
        ResetGestures();
    }

    /// <param name="data">A <see cref="CardBaseModel"/> or a <see cref="Corps.CorpsCardModel"/>.</param>
    public override void RefreshData(object? data)
    {
        if (data == null)
        {
            Log.Error("data == null ?");
            return;
        }

        baseData = data;
        LogicUtils.ClearAllOldContents(_goFlashEffParent.Transform);
        _flashRequest++;
        _corpsCardModel = data as CorpsCardModel ?? _corpsCardModel;
        _model = _corpsCardModel?.CM ?? data as CardBaseModel;
        if (_model == null)
        {
            Log.Error($"A card icon cannot show a {data.GetType().Name}.");
            return;
        }

        ShowFace(_txtFigure, $"CardFaces/cs{_model.FaceId}.jpg");
        _cardName.SetText(_model.Name);
        _cardBox.Sprite = BaseSprite("newcardbg_", (int)_model.Race);
        _cardRarity.Sprite = BaseSprite("card_rare_", (int)_model.Rarity);
        DropWaitingClick();
        ShowFlashCardEff();
    }

    public void ShowSimplify(bool isShow) =>
        _cardName.SceneObject.Active = _cardCost.SceneObject.Active = _background.Active = !isShow;

    public void SetCardType()
    {
        if (_model?.Type is CardType.Hero or CardType.Prop or CardType.Skill)
            _cardTypeIcon.Sprite = BaseSprite("card_type_", (int)_model.Type);
        else if (_model?.Type == CardType.Pawn)
            _cardTypeIcon.Sprite = BaseSprite("card_service_", (int)_model.Service);
        else
            _cardTypeIcon.Sprite = _usualTypeSign;
    }

    public void ShowFlashCardEff()
    {
        if (_model is not { IsFlashCard: true })
            return;
        string path = $"{Effects}ef_ui_sk_{_model.Race}.prefab";
        int request = ++_flashRequest;
        ZrResources.LoadAsync<Template>(path, asset =>
        {
            // By now the icon may be gone, or show another card.
            if (asset is not Template effect)
                Log.Error("没有找到此预置：" + path);
            else if (!IsDestroyed && request == _flashRequest)
                effect.Instantiate(_goFlashEffParent.Transform);
        });
    }

    /// <summary>An icon that is being dragged keeps its halo.</summary>
    public virtual void SetSelectHalo(bool isActive)
    {
        _haloEff ??= LogicUtils.AddSceneObjectChild(_selectedHalo.SceneObject, Effects + "ef_ui_kapaibiankuang_04.prefab");
        if (isActive || !IsInDrag)
            _selectedHalo.SceneObject.Active = isActive;
    }

    public virtual void SetCardGray(bool isGray)
    {
        LogicUtils.SetUI2Gray(_txtFigure.SceneObject, isGray);
        LogicUtils.SetUI2Gray(_costBg, isGray);
        IsGray = isGray;
    }

    public virtual void SetBuffEffect(bool isActive)
    {
        _buffEffectObject ??= LogicUtils.AddSceneObjectChild(_buffEffect, Effects + "ef_ui_shoupaixiaoguo.prefab");
        _buffEffect.Active = isActive;
    }

    /// <summary>Shows the card's skills beside it, towards the middle of the screen.</summary>
    /// <param name="isClick">The tip fades by itself; otherwise it stays until <see cref="deleteCardInfoTip"/>.</param>
    public void showCardInfoTipInMainScene(bool isClick)
    {
        var screen = CardInfoTipCtrl.DefaultContainer(SceneObject);
        ShowTip(screen.Transform.PointToLocal(Transform.Position).X > 0 ? AnchorPoint.Left : AnchorPoint.Right, isClick);
    }

    public void deleteCardInfoTip()
    {
        _curTipCtrl.OrNull()?.SceneObject.Destroy();
        _curTipCtrl = null;
    }

    /// <summary>An icon from one of the card templates, in its place but still blank.</summary>
    protected static T Create<T>(string template, Transform anchor, float scale, bool isCanBeClick, CorpsType corpsType)
        where T : CardIconBaseCtrl
    {
        var icon = LogicUtils.AddChild<T>(anchor.SceneObject, Templates + template + ".prefab")
            ?? throw new InvalidOperationException($"The card template {template} is missing.");

        // Below a hidden parent it has not woken yet.
        icon.EnsureBound();
        icon.Init();
        icon.Transform.LocalScale = new Vector3(scale);
        icon.isCanBeClick = isCanBeClick;
        icon.TypeOfCorps = corpsType;
        icon.OriginPos = icon.Transform.LocalPosition;
        icon.OriginScale = scale;
        icon.SelectTweenMode = SelectTweenMode.None;
        return icon;
    }

    protected void ShowTip(AnchorPoint side, bool isClick)
    {
        if (string.IsNullOrEmpty(_model?.SimpleSkillDesc))
        {
            Log.Info("no desc");
        }
        else if (_curTipCtrl == null)
        {
            var point = side switch
            {
                AnchorPoint.Left => _cardLeftTipContainer,
                AnchorPoint.Right => _cardRightTipContainer,
                _ => _cardTopTipContainer,
            };
            _curTipCtrl = CardInfoTipCtrl.Show(point, _model.SimpleSkillDesc, side, _infoTipContainer, isClick);
        }
        else if (!isClick)
        {
            _curTipCtrl.ForceStopHide();
        }
    }

    protected virtual void ShowFace(RawImage face, string path) => ZrResourcesHelper.LoadTextureToRawImage(face, path);

    protected override void OnAwake() => EnsureBound();

    // A waiting click would come when the icon is shown again.
    protected override void OnDisabled()
    {
        EndRest();
        CancelPress();
        DropWaitingClick();
    }

    protected virtual void FindProperty()
    {
        _cardTypeIcon = Part<Image>("type");
        _usualTypeSign = _cardTypeIcon.Sprite;
        _cardBox = Part<Image>("CardBox");
        _cardRarity = Part<Image>("RarityStone");
        _cardName = Part<Text>("Name");
        _cardCost = Part<Text>("Cost");
        _txtFigure = Part<RawImage>("CardFace");
        _costBg = Part("CostBg");
        _selectedHalo = Part("Effect").Transform;
        _goFlashEffParent = Part("FlashEff");
        _cardLeftTipContainer = Part("CardLeftTipContainer");
        _cardRightTipContainer = Part("CardRightTipContainer");
        _cardTopTipContainer = Part("CardTopTipContainer");
        _buffEffect = Part("BuffEffect");
        _background = Part("Background");
    }

    /// <summary>The object at that path below "content".</summary>
    protected SceneObject Part(string path) =>
        Transform.Find("content/" + path)?.SceneObject ?? throw new InvalidOperationException($"A card icon lacks its {path}.");

    protected T Part<T>(string path) where T : Component => Part(path).Get<T>()!;

    private static Sprite? BaseSprite(string family, int number) =>
        ZrResourcesHelper.LoadSpriteFromContainer(BaseAtlas, family + ValueText.Of(number));

    private void EnsureBound()
    {
        if (_cardBox == null)
            FindProperty();
    }
}
