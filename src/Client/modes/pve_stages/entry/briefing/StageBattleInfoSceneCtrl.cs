/*
 * Fills the dialog before a stage battle from three sources: the scene data of StageBattleSystem,
 * the battle's record there, and several requests to the server. GetStageBattleInfoScene creates
 * the dialog and Init has to follow, as nothing is shown before it. ReadSceneData sets the fields
 * that the other steps of Init read, above all StageBattleId, by which Battle finds the record.
 * The texts, the enemy's cards and the decks arrive through callbacks, so their fields keep their
 * defaults until then. The other parts of the class handle the deck and the two ways out.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>The dialog before a stage battle: what it is about, who waits there, what it pays, and the deck to take.</summary>
public partial class StageBattleInfoSceneCtrl : ZrBaseDialog
{
    /// <summary>What the names of the routes of a stage's information, replays and comments begin with.</summary>
    public const string Routes = "main.logic_stage_battle_info.";

    /// <summary>
    /// Stands for "not counted" in the battle limit and the price, and is also the count given to
    /// each enemy card.
    /// </summary>
    protected const int NotShown = -1;

    /// <summary>
    /// Several routes end in this one template, so its object names have to match the public fields
    /// of the class.
    /// </summary>
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/StageBattleInfoScene";

    /// <summary>The guides that go on in the dialog of these battles.</summary>
    private static readonly Dictionary<string, int[]> Guides = new() { ["30102001"] = [11, 12], ["30103001"] = [13, 14] };

    public SceneObject AwardPanel = null!, AwardParent = null!, AwardListContainer = null!;
    public SceneObject OutPutAwardParent = null!, OutPutAwardContainer = null!, CostCoinContainer = null!,
        BulletScreenParent = null!;
    public Text OutPutAwardTip = null!, BattleCount = null!, CostCoinLabel = null!;
    public Text ChapterOrder = null!, BattleName = null!, BattleDesc = null!, EnemyName = null!;
    public Text EnemyArmyTitleLabel = null!, StartBtnLabel = null!, LatterBtnLabel = null!;
    public Image ImgBtttleBtn = null!, FastestPassImg = null!;
    public RawImage EnemyFace = null!;
    public CardsInheadListCtrl CardListCtrl = null!;

    private Dictionary<string, MonsterCardType> _cardMonsterType = [];
    private List<ResData> _awardList = [], _battleOutPutResDataForShow = [];
    private string _missionId = "", _chapterTitle = "", _battleName = "";
    private PVESageBookCtrl? _sageBookCtrl;
    /// <summary>
    /// The id of the loading box that covers an unseen dialog. It is null in the normal case, and
    /// Init takes that to mean that it must not start the battle itself.
    /// </summary>
    private string? _uuid;

    public List<CorpsCardModel> StageCorpCardList { get; private set; } = [];

    /// <summary>The free battles that are left; -1 where they are not counted.</summary>
    public int BattleLimitCount { get; private set; } = NotShown;

    public int CostCoinCountForBattle { get; private set; } = NotShown;

    protected string StageBattleId { get; private set; } = "";

    /// <summary>
    /// Throws for an id that was never loaded. StageBattleSystem.EnterBattle loads the record
    /// first, and another way in has to do the same.
    /// </summary>
    protected StageBattleData Battle => StageBattleSystem.GetInstance().DicStageBattleInfo[StageBattleId];

    /// <summary>Under store review it stays unseen, and starts its battle by itself.</summary>
    public static StageBattleInfoSceneCtrl GetStageBattleInfoScene()
    {
        var dialog = LogicUtils.AddChild<StageBattleInfoSceneCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        if (LogicUtils.IsOpenIOSVerifying())
        {
            dialog.SceneObject.Active = false;
            dialog._uuid = AlertManager.ShowLoading();
        }
        return dialog;
    }

    /// <param name="data">As <see cref="StageBattleSystem.EnterBattle"/> makes it.</param>
    public virtual void Init(Dictionary<string, object?> data)
    {
        showStaticLabelText();
        showStaticImg();
        // Has to come before the steps below, which use the battle's id, the awards and the counts
        // that it sets.
        ReadSceneData(data);
        RpcClient.For(this).Rpc(Routes + "on_getStageInfo",
            new MessageMap { ["stageBattleId"] = StageBattleId, ["missionId"] = _missionId }, ShowStageInfo,
            AlertManager.ShowMini);
        showBattleCountAndCostCoin();
        showAward();
        showStageBattleCard();
        ShowCorps();
        ShowBulletScreen();
        checkPlayerGuide();
        // Only the unseen dialog gets past this point. It starts the battle last, when the deck,
        // callbacks and entrance have been read from the scene data.
        if (_uuid == null)
            return;
        AlertManager.HideLoading(_uuid);
        OnStartBtnClick();
    }

    public void OnClickStagePassInfoBtn() =>
        StagePassInfoPageCtrl.GetInfoDialog().ShowPage(StageBattleId, _chapterTitle + _battleName, _sageBookCtrl, null);

    protected virtual void showStaticLabelText()
    {
        EnemyArmyTitleLabel.SetText(LangDicStageBattleInfo.enemygroup);
        StartBtnLabel.SetText(LangDicStageBattleInfo.startbattle);
        LatterBtnLabel.SetText(LangDicStageBattleInfo.latterbattle);
        OutPutAwardTip.SetText(LangDicStageBattleInfo.outPutPossible);
    }

    protected virtual void showStaticImg() => ZrResourcesHelper.LoadSpriteToImage(FastestPassImg, "UI", "StrategyBtn");

    /// <summary>Without a free battle, the price stands in the place of the start button's label.</summary>
    protected virtual void showBattleCountAndCostCoin()
    {
        // Both numbers must be given. With 0 free battles and a price of 50, the count and the
        // price show and the label is hidden; with 3 left, the count and the label show. If either
        // number is missing, only the label does.
        bool isCounted = BattleLimitCount != NotShown && CostCoinCountForBattle != NotShown;
        BattleCount.SceneObject.Active = isCounted;
        CostCoinContainer.Active = isCounted && BattleLimitCount < 1;
        StartBtnLabel.SceneObject.Active = !CostCoinContainer.Active;
        BattleCount.SetText(LangDicStageBattleInfo.freeBattleCount.Format(BattleLimitCount));
        CostCoinLabel.SetText(ValueText.Of(CostCoinCountForBattle));
    }

    /// <summary>
    /// The event is static and outlives the dialog, so each subscription needs the matching removal
    /// in OnDisabled; otherwise a closed dialog would go on receiving clicks.
    /// </summary>
    protected override void OnEnabled() => CardIconBaseCtrl.OnClick += OnCardClick;

    protected override void OnDisabled() => CardIconBaseCtrl.OnClick -= OnCardClick;

    private void ReadSceneData(Dictionary<string, object?> data)
    {
        _isClickStartBattleBtn = false;
        _currentMode = (BattleMode)Whole("mode", 0);
        StageBattleId = Word("stagebattleid");
        _stageBattleEntrance = (StageBattleEntrance)Whole("stageBattleEntrance", 0);
        // Without a mission the rest is not read: the lists stay empty, the counts stay at -1 and
        // no callback is set. Init still carries on with its remaining steps.
        if (!data.ContainsKey("missionId"))
        {
            AlertManager.ShowMini(LangDicStageBattleInfo.configError.value);
            return;
        }

        _missionId = Word("missionId");
        _robberStageBattleId = Word("robberStageBattleId");
        _awardList = Given<List<ResData>>("awardList") ?? [];
        _battleOutPutResDataForShow = Given<List<ResData>>("battleOutPutResDataForShow") ?? [];
        BattleLimitCount = Whole("battleLimitCount", NotShown);
        CostCoinCountForBattle = Whole("costCoinCount", NotShown);
        // An absent or unreadable value counts as locked.
        _isLegendHallUnlocked = bool.TryParse(Word("isUnlocked"), out bool isUnlocked) && isUnlocked;
        _legendUnlockTip = Word("unlockTip");
        _sageBookCtrl = Given<PVESageBookCtrl>("sageBookCtrl");
        _startBattlerCallBack = Given<ZrCallBackVoid>("startBattleCallBack");
        _cancelBattleCallBack = Given<ZrCallBackVoid>("cancelBattleCallBack");

        // A value of another type turns into null here rather than throwing, which is why the
        // lists above fall back on empty ones.
        T? Given<T>(string key) where T : class => data.GetValueOrDefault(key) as T;

        string Word(string key) => ValueText.Of(data.GetValueOrDefault(key) ?? "");

        // Goes by way of text, so a number may be given as an int or as a string; 9 and "9" both
        // yield 9.
        int Whole(string key, int absent) => int.TryParse(Word(key), out int number) ? number : absent;
    }

    private void ShowStageInfo(object? reply)
    {
        var info = new RecordReader(reply);
        BattleName.SetText(_battleName = info.Text("battleName"));
        BattleDesc.SetText(info.Text("battleDesc"));
        // The alert is optional, and its empty default gives no warning. It is known only once
        // this reply is in, so a click on start before then is not held up by it.
        CheckNeedShowAlert(info.Text("battleAlert", ""));
        // A stage without a chapter keeps an empty chapter title, and the title of the pass
        // information is then the battle's name alone.
        if (!info.HasValue("chapterInfo"))
            return;
        var chapter = info.Record("chapterInfo");
        ChapterOrder.SetText(_chapterTitle = $"{chapter.Text("mainTitle")} {chapter.Text("subOrderTitle")}");
    }

    private void showAward()
    {
        AwardParent.Active = _awardList.Count > 0;
        OutPutAwardParent.Active = _battleOutPutResDataForShow.Count > 0;
        AwardPanel.Active = AwardParent.Active || OutPutAwardParent.Active;
        // With no fixed awards, the possible ones move up into their place instead of leaving a
        // gap.
        if (!AwardParent.Active)
            OutPutAwardParent.Transform.LocalPosition = AwardParent.Transform.LocalPosition;
        _awardList.ForEach(award => PVEAwardItemCtrl.Show(AwardListContainer, award, isShowCount: true, isDefaultColor: true));
        _battleOutPutResDataForShow.ForEach(
            award => PVEAwardItemCtrl.Show(OutPutAwardContainer, award, isShowCount: false, isDefaultColor: true));
    }

    private void showStageBattleCard()
    {
        EnemyName.SetText(Battle.EnemyName);
        if (Battle.EnemyFace is { } face)
            ZrResourcesHelper.LoadTextureToRawImage(EnemyFace, $"ResIcon/Res_128/Face_{face}.png");
        // Set before ShowCard, so that the tags are there from the first icons on.
        CardListCtrl.SetCardUpdateCallBack(icon => CardUpdateCallBack((CardIconForUICtrl)icon!));
        CorpsSystem.GetInstance().GetStageBattleCardByStageBattleId(StageBattleId, result =>
        {
            // The dialog may have been closed before the line-up came. A reply without a usable
            // card list leaves the enemy list as it is.
            if (this == null || result is not MessageMap lineUp
                || lineUp.GetValueOrDefault("cardsData") is not List<CardBaseModel> cards)
                return;
            // Has to be set before ShowCard, since CardUpdateCallBack looks the types up while the
            // icons are filled. Without type data the map is empty.
            _cardMonsterType = lineUp.GetValueOrDefault("typeData") as Dictionary<string, MonsterCardType> ?? [];
            // The count of -1 is written to the card model as well as to the entry.
            StageCorpCardList = cards.ConvertAll(card => new CorpsCardModel { CM = card, Count = card.Count = NotShown });
            CardListCtrl.ShowCard(
                StageCorpCardList, itemSize: 0.75f, contentHight: 310, isCardInhead: false, cardCanBeClick: true,
                SceneObject, CorpsType.StageBattleCorp);
        }, null);
    }

    // The list uses its icons again as it scrolls, so a plain card has to take the tag off.
    private void CardUpdateCallBack(CardIconForUICtrl icon)
    {
        switch (_cardMonsterType.GetValueOrDefault(ValueText.Of(icon.Model!.MonsterId)))
        {
            case MonsterCardType.Boss: icon.ShowStageEnemyTag("Label_red", "Boss"); break;
            case MonsterCardType.Guard: icon.ShowStageEnemyTag("Label_blue", "Label_blue1"); break;
            default: icon.HideStageEnemyTag(); break;
        }
    }

    /// <summary>
    /// Hands over the whole line-up whichever icon was clicked.
    /// </summary>
    private void OnCardClick(SceneObject icon) =>
        CardsInfoDataManager.GetInstance().SetCardsData(StageCorpCardList.ConvertAll(entry => entry.CM));

    private void ShowBulletScreen()
    {
        var bullets = StageCommentsBulletScreenCtrl.GetBulletScreen(BulletScreenParent);
        // An unseen dialog requests no comments. Otherwise a failed request is only logged and the
        // player is not told.
        if (!SceneObject.Active)
            return;
        bullets.Init("BROADCAST_CARD_COMMENTS", null);
        RpcClient.For(this).RpcWait(Routes + "on_getStageCommentsBullets", new MessageMap { ["stageBattleId"] = StageBattleId },
            bullets.OnReciveBulletScreen, error => Log.Error(error));
    }

    private void checkPlayerGuide()
    {
        var guides = GuideSystem.GetInstance();
        int guideId = guides.CurrentGuideId;
        // Goes on only if the current guide is at step 0 and belongs to this battle. For 30102001,
        // guide 11 at step 0 continues with step 1, while guide 13 does nothing; a battle without
        // an entry yields null and stops here too.
        if (guides.CurrentGuideStep != 0 || Guides.GetValueOrDefault(StageBattleId)?.Contains(guideId) != true)
            return;
        // Outside a guide process the guide's data has to be initialised first, and GoOn then runs
        // as its callback.
        if (guides.IsInGuideProcess)
            GoOn();
        else
            guides.InitGuideData(GoOn);

        void GoOn() => guides.ShowGuide(guideId, 1, asker: this);
    }
}
