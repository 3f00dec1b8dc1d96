/*
 * Fetches the champions once and shows them as spreads of two pages, numbered from 0. Init sends
 * the request, and Open stores the list, draws the first spread and after a short wait turns to
 * the last. All later movement goes through TurnTo, which plays the turn and only then changes
 * _page and redraws.
 */
using Arvenhold.Client.Collection;

namespace Arvenhold.Client.Modes;

/// <summary>The book of champions, two to a spread. It opens at the newest.</summary>
public sealed class ChampionBookPageCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Champion/KGChampionBook";
    private const float SecondsBeforeOpening = 0.3f;

    public PageTurn Turning = null!;
    public ChampionPage Left = null!, Right = null!;
    public SceneObject PrePageBtn = null!, NextPageBtn = null!, NoChampions = null!;

    private List<ChampionData> _playerList = [];
    private int _page;

    /// <summary>
    /// Five champions give 4 / 2 = 2, so spreads 0 to 2; four give 1, and an empty list gives 0.
    /// </summary>
    private int LastPage => Math.Max(0, _playerList.Count - 1) / 2;

    public static ChampionBookPageCtrl CreateChampionBook(SceneObject scene) =>
        LogicUtils.AddChild<ChampionBookPageCtrl>(scene, TemplatePath, isSetSizeZero: true)!;

    public void Init() => RpcClient.For(this).Rpc(KnockoutGameSceneCtrl.Routes + "on_getChampionList", null,
        reply => StartTask(Open(RecordList.Read(reply, "champion", ChampionData.InitWithobject))), error => Log.Error(error));

    public void OnClickFirst() => TurnTo(0);

    public void OnClickLase() => TurnTo(LastPage);

    public void OnClickPreBtn() => ChangePage(-1);

    public void OnClickNextBtn() => ChangePage(1);

    /// <summary>Turns so many spreads on, or back.</summary>
    public void ChangePage(int value) => TurnTo(Math.Clamp(_page + value, 0, LastPage));

    private IEnumerator Open(List<ChampionData> champions)
    {
        _playerList = champions;
        NoChampions.Active = champions.Count == 0;
        ShowItem();
        yield return TaskWaits.Seconds(SecondsBeforeOpening);
        OnClickLase();
    }

    private void TurnTo(int page)
    {
        // A click during a running turn is dropped, not queued.
        if (Turning.IsTurning || page == _page)
            return;
        (page < _page ? Left : Right).Show(null);
        // The spread number changes only when the turn ends; until then the buttons still belong
        // to the old spread.
        Turning.Turn(Math.Sign(page - _page), () =>
        {
            _page = page;
            ShowItem();
        });
    }

    private void ShowItem()
    {
        Left.Show(_playerList.ElementAtOrDefault(2 * _page));
        // With an odd count the last spread has no second champion, and the null blanks the right
        // page.
        Right.Show(_playerList.ElementAtOrDefault(2 * _page + 1));
        PrePageBtn.Active = _page > 0;
        NextPageBtn.Active = _page < LastPage;
    }
}
