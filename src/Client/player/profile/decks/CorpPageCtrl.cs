/*
 * Fetches the player's deck list when the page opens, then shows one deck at a time. InitCorpPage
 * must come first, as it sets the player that the requests name. The list reply brings the
 * selected deck's cards with it; another deck's cards are fetched when Step reaches it and are
 * then kept in its record. _canChangeCorp holds browsing back while cards are on their way.
 * ShowCorp hands the cards to the DeckGrid and turns them face down for others if the owner hides
 * the deck.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Players;

/// <summary>
/// A player's decks, one at a time and each fetched once. Their owner may hide them from others, or share them.
/// </summary>
public sealed class CorpPageCtrl : PlayerInfoSceneSubPageCtrl
{
    private const float SecondsBetweenFlips = 0.05f;

    public Text corpName = null!, NoCardTip = null!;
    public RawImage FlagBG = null!, Flagpole = null!;
    public DeckGrid Cards = null!;
    public SceneObject LastBtn = null!, NextBtn = null!, HideTag = null!, OwnButtons = null!;

    /// <summary>In browsing order, the selected one first.</summary>
    private List<CorpSimpleInfo> _decks = [];

    /// <summary>
    /// Index into _decks. Only Step moves it, and 0 is the selected deck because OnDecks puts that
    /// one first.
    /// </summary>
    private int _currentCorpIdx;
    /// <summary>
    /// False until the first deck is shown and while cards are being fetched. It turns true only
    /// when there are decks, so Step never divides by zero.
    /// </summary>
    private bool _canChangeCorp;
    private PlayerModel _currentPlayer = null!;

    /// <summary>
    /// None while the list is empty, which the click handlers check before they use it.
    /// </summary>
    private CorpSimpleInfo? Current => _decks.ElementAtOrDefault(_currentCorpIdx);

    /// <summary>
    /// The list is fetched only while it is empty, so a page opened again keeps its decks, their
    /// cards and the place in the list.
    /// </summary>
    public void InitCorpPage(PlayerModel current)
    {
        _currentPlayer = current;
        CurrentPage = PageType.CORP;
        OwnButtons.Active = IsLocal(current);
        if (_decks.Count == 0)
            InitGetCorps();
    }

    public void OnClickNext() => Step(1);

    public void OnClickLast() => Step(-1);

    public void UpdateCorpHide()
    {
        if (Current is not { } deck)
            return;

        var request = new MessageMap(Request()) { ["corpId"] = deck.Id, ["isHide"] = !deck.IsHide };
        RpcClient.For(this).Once().RpcWait(Routes + "on_updateCorpHide", request, _ =>
        {
            // The state flips only once the server has accepted it, so a failed request leaves the
            // deck and its tag as they were.
            HideTag.Active = deck.IsHide = !deck.IsHide;
            // A flip still running would go on turning the same icons the other way.
            StopTasks();
            StartTask(ShowCardBackAnimation(deck.IsHide));
        }, error => Failures.TellAndLog("更新卡组影藏状态失败：", error));
    }

    public void OnClickShareCorps()
    {
        // The pattern fails for no deck, for cards not fetched yet and for an empty list, so all
        // three end in the same notice.
        if (Current is not { CardsDataList: [_, ..] cards } deck)
        {
            AlertManager.ShowMini(LangDicCorps.noneCorpsOrNoneCards.value);
            return;
        }

        var copies = cards.Select(card => (card.CardId, card.Count));
        CorpsShareBox.Show(ChatShareCorpsData.ShareTextOf(deck.Name, deck.Race, deck.Skill, copies));
    }

    public void ShowTip() => AlertManager.Show(LangDicPlayerInfo.cardBackTip.value);

    private MessageMap Request() => new() { ["currentPlayerId"] = _currentPlayer.PlayerID };

    private void InitGetCorps() => RpcClient.For(this).Once().Rpc(Routes + "on_enterCorpPage", Request(), OnDecks, OnFailed);

    private void OnFailed(string error)
    {
        // Serves both requests. After a failed list there are no decks and browsing stays off;
        // after failed cards it comes back on, and since the deck's list is still null, returning
        // to it asks again.
        _canChangeCorp = _decks.Count > 0;
        Failures.TellAndLog("获取卡组信息失败：", error);
    }

    private void OnDecks(object? data)
    {
        var reply = new RecordReader(data);
        var decks = RecordList.Read(reply["corpSimple"], "deck", CorpSimpleInfo.Read).DistinctBy(deck => deck.Id).ToList();
        int selected = reply.Int("selectedCorpId");
        // Only the selected deck's cards come with the list, so the first deck shown needs no
        // second request. If no deck has that id, nothing is stored and the first deck's cards are
        // fetched.
        decks.Find(deck => deck.Id == selected)?.CardsDataList = CorpsSystem.ReadCards(reply["cardsData"]);
        // The sort is stable: the selected deck moves to the front and the rest keep the server's
        // order. With decks 4, 7, 9 and 7 selected, the order is 7, 4, 9.
        _decks = [.. decks.OrderByDescending(deck => deck.Id == selected)];
        LastBtn.Active = NextBtn.Active = _decks.Count > 1;
        NoCardTip.SceneObject.Active = _decks.Count == 0;
        if (Current is { } first)
            ShowCorpInfoById(first.Id);
    }

    private void Step(int by)
    {
        if (!_canChangeCorp)
            return;
        // Adding the count keeps the sum from going below zero. With three decks, back from 0
        // gives (0 - 1 + 3) % 3 = 2, and on from 2 gives 3 % 3 = 0.
        _currentCorpIdx = (_currentCorpIdx + by + _decks.Count) % _decks.Count;
        ShowCorpInfoById(Current!.Id);
    }

    /// <summary>Fetches the deck's cards if need be.</summary>
    public void ShowCorpInfoById(int corpId)
    {
        if (_decks.Find(each => each.Id == corpId) is not { } deck)
            return;
        // A running flip walks the grid's icon list, and changing that list under it would make
        // the loop throw.
        StopTasks();
        corpName.SetText(deck.Name);
        FlagBG.Load(DeckPictures.Flag(deck.FlagId));
        Flagpole.Load($"OtherTextures/RaceMast_{(int)deck.Race}.png");
        HideTag.Active = deck.IsHide;
        if (deck.CardsDataList != null)
        {
            ShowCorp(deck);
            return;
        }

        _canChangeCorp = false;
        // Takes the last deck's cards away, so they don't stand under the new name during the
        // wait.
        Cards.Clear();
        RpcClient.For(this).Rpc(Routes + "on_getCorpCardsById", new MessageMap(Request()) { ["corpId"] = deck.Id },
            reply =>
            {
                deck.CardsDataList = CorpsSystem.ReadCards(reply);
                ShowCorp(deck);
            }, OnFailed);
    }

    private void ShowCorp(CorpSimpleInfo corp)
    {
        var cards = corp.CardsDataList!;
        _canChangeCorp = true;
        NoCardTip.SceneObject.Active = cards.Count == 0;
        // The sort gets a copy, so the list kept in the deck's record is not the one that the grid
        // holds.
        Cards.Show(CorpsSystem.GetInstance().SortByCardCost([.. cards]));
        // Owners see their own hidden deck face up, with the tag; only others get the backs.
        bool isFaceDown = corp.IsHide && !IsLocal(_currentPlayer);
        foreach (var icon in Cards.Icons)
        {
            // Set for face-up cards too, because the icons are reused and may have served a hidden
            // deck before.
            icon.ShowCardBack(isFaceDown, _currentPlayer.CardBackId);
            icon.isCanBeClick = !isFaceDown;
        }
    }

    /// <summary>Shows the owner what others will see.</summary>
    private IEnumerator ShowCardBackAnimation(bool isHide)
    {
        // Turns one icon every 0.05 seconds, so 30 icons take about 1.5 seconds.
        foreach (var icon in Cards.Icons)
        {
            if (isHide)
                icon.ShowCardBackWithAnimation(Player.LocalPlayer.CardBackId);
            else
                icon.HideCardBackWithAnimation();
            yield return Wait.Seconds(SecondsBetweenFlips);
        }
    }

    private sealed record CorpSimpleInfo(int Id, string FlagId, CardRace Race, string Skill, string Name)
    {
        public bool IsHide { get; set; }

        /// <summary>None until they are fetched.</summary>
        public List<CardBaseModel>? CardsDataList { get; set; }

        public static CorpSimpleInfo Read(RecordReader deck) =>
            new(deck.Int("corpId"), deck.Text("flagId"), (CardRace)deck.Int("race"), deck.Text("skill"), deck.Text("name"))
            {
                IsHide = deck.Bool("isHide"),
            };
    }
}
