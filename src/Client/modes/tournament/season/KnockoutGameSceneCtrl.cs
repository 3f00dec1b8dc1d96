using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The tournament's home: four pages behind tabs, and a fifth tab that leads to the book of champions.</summary>
public sealed class KnockoutGameSceneCtrl : ZrBaseScene
{
    /// <summary>What the names of all tournament routes begin with.</summary>
    public const string Routes = "main.logic_knockoutGame.";

    public const string Templates = "BuildOut/SceneTemplates/KnockoutGame/";

    private const string DetailTab = "1";

    /// <summary>The templates of the four pages, in the order of their tabs.</summary>
    private static readonly string[] Pages =
        ["KnockoutGameIndex", "KnockoutGameDetail", "KnockoutGameAward", "KnockoutGameGuess"];

    private static readonly string[] RowTemplates =
    [
        "Detail/KGPlayerItem", "Detail/KGGroupItem", "Room/KGRoomItem", "Award/KGAwardParent", "Award/KGAwardItem",
        "Guess/KGGuessGroupItem", "Guess/KGGuessPlayerItem",
    ];

    public SceneObject TagBtnParent = null!, ContentAnchor = null!;

    private readonly List<TagBtnCtrl> _btnList = [];
    private readonly List<KnockoutGameBasePageCtrl> _baseCtrlList = [];
    private string _tagType = "";
    private bool _backSetDetail, _backSetPos;

    /// <summary>In the order of the tabs, which is also that of the rules' pages.</summary>
    public static ZrLanguageKey<LangDicKnockoutGame>[] PageNames =>
    [
        LangDicKnockoutGame.pageIndex, LangDicKnockoutGame.pageDetail, LangDicKnockoutGame.pageRewards,
        LangDicKnockoutGame.pageGuess, LangDicKnockoutGame.championTitle,
    ];

    private (string Icon, ZrCallBackString OnClick)[] Tabs =>
    [
        ("kg_index", indexPageCallBack), ("kg_detail", detailPageCallBack), ("kg_award", awardPageCallBack),
        ("kg_award", guessPageCallBack), ("kg_index", _ => Scenes.Open(Scenes.KGChampionScene)),
    ];

    private MessageMap Saved => sceneData.objParam as MessageMap ?? [];

    private KnockoutGameDetailCtrl? Detail => PageOf(DetailTab) as KnockoutGameDetailCtrl;

    /// <summary>They go at the end of the frame, so what is added right after stays.</summary>
    public static void ClearSubObjs(SceneObject parent) => LogicUtils.ClearAllOldContents(parent.Transform);

    public override void OnSceneCreated() => RpcClient.For(this).Rpc(Routes + "on_getAllRules", null, reply =>
    {
        HeadBannerCtrl.GetInstance()?.SetCustomAsk(() => DialogManager.ShowKGCommonBox(KGBoxType.Rule, reply as MessageMap));
        StartTask(ShowTabs());
    }, AlertManager.Show);

    public override void OnSceneWillDestroy()
    {
        // Left before a tab was shown: what was saved is still to be restored.
        if (_tagType == "")
            return;
        var state = new MessageMap { ["tagType"] = _tagType };
        if (_tagType == DetailTab && Detail is { IsBattleView: true } page)
        {
            state["stageIndex"] = page.StageIndex;
            state["groupIndex"] = page.GroupIndex;
            state["contentPos"] = page.ContentPos;
        }
        sceneData.objParam = state;
    }

    public void indexPageCallBack(string type) => ShowPage(type, () => TabOf(DetailTab)!.OnClick());

    public void detailPageCallBack(string type) => ShowPage(type, RestoreDetail);

    public void awardPageCallBack(string type) => ShowPage(type, null);

    public void guessPageCallBack(string type) => ShowPage(type, null);

    /// <summary>Shows the page of that tab, and hides the others.</summary>
    public void updateButton(string type)
    {
        _tagType = type;
        _baseCtrlList.ForEach(page => page.SetPageState(type, TabOf(page.Type)!));
    }

    private IEnumerator ShowTabs()
    {
        foreach (var (index, tab) in Tabs.Index())
        {
            yield return Wait.EndOfFrame;
            _btnList.Add(TagBtnCtrl.GetTagBtn(TagBtnParent));
            _btnList[index].Init(ValueText.Of(index), PageNames[index].value, tab.Icon, isSelect: false, tab.OnClick);
        }
        (TabOf(ValueText.Of(Saved.GetValueOrDefault("tagType"))) ?? _btnList[0]).OnClick();

        // Read ahead, one at a time, so that no tab has to read its own in the frame of its first click.
        foreach (string template in Pages.Concat(RowTemplates))
            yield return ZrResources.LoadAsync<Template>(Templates + template);
    }

    private TagBtnCtrl? TabOf(string type) => _btnList.Find(tab => tab.CurrentType == type);

    private KnockoutGameBasePageCtrl? PageOf(string type) => _baseCtrlList.Find(page => page.Type == type);

    private void ShowPage(string type, ZrCallBackVoid? onFilled)
    {
        if (PageOf(type) == null
            && KnockoutGameBasePageCtrl.Show(ContentAnchor, type, Templates + Pages[int.Parse(type)]) is { } made)
            _baseCtrlList.Add(made);

        // Shown first: a hidden page can start no task.
        updateButton(type);
        PageOf(type)?.GetData(onFilled);
    }

    /// <summary>
    /// After the first list of rooms the saved one is chosen, and once that is complete it scrolls to its place.
    /// </summary>
    private void RestoreDetail()
    {
        if (_backSetPos || Saved.GetValueOrDefault("contentPos") is not Vector2 position)
            return;
        if (_backSetDetail)
        {
            _backSetPos = true;
            Detail!.ContentPos = position;
            return;
        }
        _backSetDetail = true;
        Detail!.Choose((int)Saved["stageIndex"]!, (int)Saved["groupIndex"]!);
    }
}
