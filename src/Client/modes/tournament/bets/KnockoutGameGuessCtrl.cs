/*
 * Loads two rounds of groups and bets in one request and shows one at a time. GetData asks the
 * server and then opens the current round; OnClickNow and OnClickPre only switch between the two
 * loaded rounds and send nothing. All views read the shared fields through Round, so _isNow must
 * be set before anything is drawn. A placed bet loads the data again but redraws only the tickets.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Bets on who will pass this round, how those of the last round have fared, and the lottery of their tickets.</summary>
public sealed class KnockoutGameGuessCtrl : KnockoutGameBasePageCtrl
{
    private sealed record RoundOfBets(List<KGGroup> Groups, List<KGGuessData> Bets)
    {
        /// <summary>
        /// Matches by group name and gives the first hit, or null where the player has not bet on
        /// the group.
        /// </summary>
        public KGGuessData? BetOn(KGGroup group) => Bets.Find(bet => bet.GroupName == group.Name);
    }

    public KGViewSwitch Views = null!;
    public KGList GroupContent = null!;
    public SceneObject TicketContent = null!, PricePoolContent = null!, NoGroups = null!, NoTickets = null!;

    private SeasonStage _stageId;
    /// <summary>
    /// Holds its last value when a reply carries no gold, because Read passes the field itself as
    /// the fallback.
    /// </summary>
    private int _gold = 1000;
    private RoundOfBets _now = new([], []), _pre = new([], []);
    private bool _isNow = true;
    private List<string> _shotCodes = [];

    private RoundOfBets Round => _isNow ? _now : _pre;

    public override void GetData(ZrCallBackVoid? callBackVoid) => Load(OnClickNow);

    public void OnClickNow() => ShowView(isNow: true);

    public void OnClickPre() => ShowView(isNow: false);

    public void OnclickPool()
    {
        if (_shotCodes.Count > 0)
            DialogManager.ShowKGCommonBox(KGBoxType.Lottery, null, _shotCodes);
        else
            AlertManager.ShowMini(LangDicKnockoutGame.guessTicketsTip.value);
    }

    private static RoundOfBets ReadRound(RecordReader reply, string which, int round) => new(
        KGPlayerStatusData.GroupsOf(KGPlayerStatusData.ListOf(reply[which + "PlayerStatus"]), round),
        RecordList.Read(reply[which + "GuessData"], "bet", bet => KGGuessData.InitGuessItemData(bet.Map)));

    private void Load(ZrCallBackVoid onLoaded) =>
        RpcClient.For(this).Newest().Rpc(KnockoutGameSceneCtrl.Routes + "on_getGuessData", null, reply =>
        {
            // An empty reply leaves the rounds already held in place; onLoaded still runs, so the
            // page is drawn either way.
            if (reply is MessageMap { Count: > 0 })
                Read(new RecordReader(reply));
            else
                AlertManager.ShowMini(LangDicKnockoutGame.noGuessData.value);
            onLoaded();
        }, AlertManager.Show);

    private void Read(RecordReader reply)
    {
        var (round, pool) = (reply.Int("status"), Math.Max(0, reply.Int("pool")));
        _stageId = (SeasonStage)reply.Int("stageId");
        _gold = reply.Int("gold", _gold);
        _now = ReadRound(reply, "now", round);
        _pre = ReadRound(reply, "pre", round - 1);
        _shotCodes = reply.List("shotCodes").ConvertAll(code => ValueText.Of(code));

        LogicUtils.ClearAllOldContents(PricePoolContent.Transform, clearImmedatia: true);
        // Creates the digits from the last to the first: a pool of 120 gives 0, 2, 1. The pool was
        // raised to at least 0 above, so no minus sign reaches the items.
        foreach (char digit in ValueText.Of(pool).Reverse())
            KGSeasonNumItemCtrl.CreateItem(PricePoolContent, digit);
    }

    private void ShowView(bool isNow)
    {
        _isNow = isNow;
        // The fill callback uses this local and isNow, not the fields, so its groups and bets come
        // from the same load.
        var round = Round;
        Views.Show(isFirst: isNow);
        NoGroups.Active = round.Groups.Count == 0;
        ShowTickets();
        GroupContent.Fill(round.Groups, (parent, group) =>
        {
            var item = KGGuessGroupItemCtrl.Create(parent, group);
            if (isNow)
                item.ShowOffer(_stageId, round.BetOn(group), _gold, OnPlaced);
            else
                item.ShowResult(round.BetOn(group));
        });
    }

    // The groups stay as they are: the player may have picked in others already.
    private void OnPlaced()
    {
        if (!IsDestroyed)
            Load(ShowTickets);
    }

    private void ShowTickets()
    {
        NoTickets.Active = Round.Bets.Count == 0;
        LogicUtils.ClearAllOldContents(TicketContent.Transform, clearImmedatia: true);
        Round.Bets.ForEach(bet => KGCodeItemCtrl.CreateItem(TicketContent, bet.Code, _isNow ? 0 : bet.Status2));
    }
}
