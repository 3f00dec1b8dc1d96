using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The tournament's home: four pages behind tabs, and a fifth tab that leads to the book of champions.</summary>
public sealed class KnockoutGameSceneCtrl : ZrBaseScene
{
    /// <summary>What the names of all tournament routes begin with.</summary>
    public const string Routes = "main.logic_knockoutGame.";

    public const string Templates = "BuildOut/SceneTemplates/KnockoutGame/";

    private const string IndexTab = "0", DetailTab = "1";

    private static readonly (string Icon, string? Page)[] Tabs =
    [
        ("kg_index", "KnockoutGameIndex"), ("kg_detail", "KnockoutGameDetail"), ("kg_award", "KnockoutGameAward"),
        ("kg_award", "KnockoutGameGuess"), ("kg_index", null),
    ];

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

    private IEnumerator ShowTabs()
    {
        foreach (var (index, tab) in Tabs.Index())
        {
            yield return Wait.EndOfFrame;
            _btnList.Add(TagBtnCtrl.GetTagBtn(TagBtnParent));
            _btnList[index].Init(ValueText.Of(index), PageNames[index].value, tab.Icon, isSelect: false,
                tab.Page == null ? _ => Scenes.Open(Scenes.KGChampionScene) : type => ShowPage(type, Templates + tab.Page));
        }
        (TabOf(ValueText.Of(Saved.GetValueOrDefault("tagType"))) ?? _btnList[0]).OnClick();

        // Read ahead, one at a time, so that no tab has to read its own in the frame of its first click.
        foreach (string template in Tabs.Select(tab => tab.Page).OfType<string>().Concat(RowTemplates))
            yield return ZrResources.LoadAsync<Template>(Templates + template);
    }

    private TagBtnCtrl? TabOf(string type) => _btnList.Find(tab => tab.CurrentType == type);

    private KnockoutGameBasePageCtrl? PageOf(string type) => _baseCtrlList.Find(page => page.Type == type);

    private void ShowPage(string type, string path)
    {
        if (PageOf(type) == null && KnockoutGameBasePageCtrl.Show(ContentAnchor, type, path) is { } made)
            _baseCtrlList.Add(made);

        // Shown first: a hidden page can start no task.
        _tagType = type;
        _baseCtrlList.ForEach(page => page.SetPageState(type, TabOf(page.Type)!));
        PageOf(type)?.GetData(type switch
        {
            IndexTab => () => TabOf(DetailTab)!.OnClick(),
            DetailTab => RestoreDetail,
            _ => null,
        });
    }

    /// <summary>After the first list of rooms the saved one is chosen, and once that is complete it scrolls to its place.</summary>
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
