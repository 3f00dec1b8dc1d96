using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>
/// Tells all about one card, over whatever screen asked for it. To let the player page through a list, hand that to
/// <see cref="CardsInfoDataManager.SetCardsData"/> first.
/// </summary>
public sealed partial class CardsInfoScene : ZrBaseDialog
{
    private const int SiblingIndex = 200;
    private const float ShadowDistance = 100;

    private static CardsInfoScene? _instance;
    private static MessageMap? _getMethodTexts;

    public AlphaGroup uiRenderTex = null!;
    public SceneObject CardInfo = null!;
    public SceneObject nextBtn = null!;
    public SceneObject lastBtn = null!;
    public SceneObject storyBtn = null!;
    public SceneObject StoryUI = null!;
    public Text StroyTitle = null!;
    public Text Stroy = null!;
    public UIRect StroyRect = null!;
    public SceneObject GetMethodsPanel = null!;
    public Text GetMethodTitle = null!;
    public Text GetMethodLable = null!;
    public Text GetMethodsTxt = null!;
    public SceneObject BulletScreenParent = null!;

    private CardCommentsBulletScreenCtrl _bulletScreen = null!;
    private DataToCardInfoScene _openingData = null!;
    private CardBaseModel _card = null!;
    private List<CardBaseModel> _pagedCards = [];
    private int _index;
    private SceneObject? _parentScene, _parentDialog, _headBanner;
    private float _outerShadowDistance;

    /// <summary>The card on view, until its details are shown. Details of any other card come too late.</summary>
    private CardBaseModel? _awaited;

    static CardsInfoScene() => World.Ended += () => (_instance, _getMethodTexts) = (null, null);

    /// <summary>The open screen.</summary>
    public static CardsInfoScene? instance => _instance.OrNull();

    /// <summary>A foil card shares its comments with the plain one.</summary>
    private string NormalCardId => ValueText.Of(
        _card.IsFlashCard ? LogicUtils.ConvertFlashCardIdToNormalCardId(ValueText.Of(_card.CardId)) : _card.CardId);

    /// <summary>Does nothing while the screen is open.</summary>
    public static void CreateScene(DataToCardInfoScene data)
    {
        if (instance != null)
            return;
        RpcClient.inst.Fetch(
            "main.logic_cardInfo.on_getMethods", null, reply => _getMethodTexts = reply as MessageMap, AlertManager.ShowMini);
        _instance = LogicUtils.AddChild<CardsInfoScene>(
            ZrBaseApp.inst!.defaultPanel, Scenes.CardsInfoScene, SiblingIndex, isSetSizeZero: true);
        _instance?._openingData = data;
    }

    public void OnClickBack()
    {
        DestroyScene();
        _parentScene.OrNull()?.Transform.LocalPosition = Vector3.Zero;
        _headBanner.OrNull()?.Transform.LocalPosition = Vector3.Zero;
        foreach (var hidden in new[] { _headBanner, _parentScene, _parentDialog })
            hidden.OrNull()?.Active = true;
        ZrResources.ClearCache(true);
    }

    /// <summary>Goes away without bringing back what it has hidden.</summary>
    public void DestroyScene()
    {
        StopTasks();
        SceneObject.Destroy();
        Forget();
    }

    public void OnBtnClickNext() => Page(_index + 1 < _pagedCards.Count ? _index + 1 : 0);

    public void OnBtnClickLast() => Page(_index > 0 ? _index - 1 : _pagedCards.Count - 1);

    public void OnBtnClickStory()
    {
        StroyTitle.SetText(_card.Name);
        Stroy.SetText(LangDicCardInfo.strSpaceCn.value + _card.Story);
        StroyRect.Height = Stroy.PreferredHeight + 1;
        StoryUI.Active = true;
    }

    public void HideStory() => StoryUI.Active = false;

    public void OnBtnClickGetMethods()
    {
        var texts = _card.GetMethods.Split(';').Select(key => _getMethodTexts?.GetValueOrDefault(key)).OfType<object>();
        GetMethodsTxt.SetText(string.Join('\n', texts.Select(text => ValueText.Of(text))));
        GetMethodsPanel.Active = true;
    }

    public void OnBtnClickHideGetMethods() => GetMethodsPanel.Active = false;

    public void OnClickSetCommentCallBack(string info) => RpcClient.inst.RpcWithoutBack(
        "main.logic_comment.on_setCardComment", new MessageMap { ["cardId"] = NormalCardId, ["content"] = info });

    protected override void OnAwake()
    {
        base.OnAwake();
        _outerShadowDistance = Lighting.Current.ShadowDistance;
        _modelAnchor = modelParent.Find("Parent")!;
        propertyUIText.SetText(LangDicCardInfo.txtProperty);
    }

    protected override void OnStart()
    {
        Lighting.Current.ShadowDistance = ShadowDistance;
        _card = _openingData.model;
        if (_openingData.cropType is CorpsType.Construction or CorpsType.ConstructionRand)
            nextBtn.Active = lastBtn.Active = false;
        GetMethodTitle.SetText(LangDicSage.getMethods);
        GetMethodLable.SetText(LangDicSage.getMethods);
        _bulletScreen = CardCommentsBulletScreenCtrl.GetBulletScreen(BulletScreenParent);
        _bulletScreen.Init("BROADCAST_CARD_COMMENTS", OnClickSetCommentCallBack);
        StartTask(Load());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Lighting.Current.ShadowDistance = _outerShadowDistance;
        Forget();
    }

    /// <summary>What was hidden already is not remembered, and so stays hidden afterwards.</summary>
    private static SceneObject? Hide(SceneObject? covered)
    {
        if (covered.OrNull() is not { Active: true } shown)
            return null;
        shown.Active = false;
        return shown;
    }

    /// <summary>
    /// Another may open from now on, though this one is there until the frame ends. It would page through this list.
    /// </summary>
    private void Forget()
    {
        _awaited = null;
        if (!ReferenceEquals(_instance, this))
            return;
        _instance = null;
        if (!World.Current.IsEnding)
            CardsInfoDataManager.GetInstance().Clear();
    }

    private IEnumerator Load()
    {
        // What the icon knew is shown until the details are in, and stays if they never come.
        ShowTexts();
        yield return StartTask(createPlane());
        uiRenderTex.Alpha = 1;
        _parentScene = Hide(_openingData.parentScene);
        _parentDialog = Hide(_openingData.ParentDialog);
        _headBanner = Hide(HeadBannerCtrl.GetInstance()?.SceneObject);

        var cache = CardsInfoDataManager.GetInstance();
        _pagedCards = [.. cache.GetCurrentCards()];
        _index = cache.GetCardIdx(_card.CardId);
        FetchCard();
        CardInfo.Active = true;
        if (_pagedCards.Count >= 2)
            nextBtn.Active = lastBtn.Active = true;
    }

    private void Page(int index)
    {
        if (_pagedCards.Count < 2)
            return;
        StopTasks();
        SkillItemManager.Clear();
        _index = index;
        _card = _pagedCards[index];
        FetchCard();
    }

    /// <summary>A story's foe may be stronger than the card of that number, which is all that the details know.</summary>
    private static CardBaseModel AsFoe(CardBaseModel card, CardBaseModel asked)
    {
        if (asked.MonsterId == 0)
            return card;
        var foe = (CardBaseModel)card.Clone();
        foe.Name = asked.Name;
        foe.Attack = asked.Attack;
        foe.HealthPoint = asked.HealthPoint;
        return foe;
    }

    private void FetchCard()
    {
        var asked = _awaited = _card;
        CardsInfoDataManager.GetInstance().GetCardDetail(asked.CardId, detail =>
        {
            if (asked != _awaited)
                return;
            _awaited = null;
            var known = (MessageMap)detail!;
            ShowCard(AsFoe((CardBaseModel)known["cardInfo"]!, asked), (List<SkillInfo>)known["skill"]!);
        });

        // What the player has begun to write meanwhile stays.
        string before = _bulletScreen.BulletScreenInput.Value;
        RpcClient.For(this).Newest().Rpc("main.logic_comment.on_getCardComments", new MessageMap { ["cardId"] = NormalCardId },
            comment =>
            {
                if (_bulletScreen.BulletScreenInput.Value == before)
                    _bulletScreen.NowSetComment(ValueText.Of(comment));
            }, AlertManager.ShowMini);
    }
}
