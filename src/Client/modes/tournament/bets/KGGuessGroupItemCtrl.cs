/*
 * Shows one group of the tournament and takes the player's bet on it. Create builds the card and
 * its player items; after that ShowOffer serves the current round and ShowResult a finished one. A
 * bet runs from OnclickGuess, which counts the picks and refreshes the player's data, to Place,
 * which checks the gold and calls the server. On success ShowPlaced closes the card to further
 * bets.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A group to bet on: two of its four players, or in the final the champion.</summary>
public sealed class KGGuessGroupItemCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Guess/KGGuessGroupItem";
    private const int PlayersOfAGroup = 4;

    public Text Name = null!, Gold = null!, GetGold = null!;
    public SceneObject Content = null!, GuessObj = null!, SuccessObj = null!, FailObj = null!, OwnGroupObj = null!;

    /// <summary>Crossed swords between the first two players, and between the last two.</summary>
    public SceneObject Pairs = null!;

    private KGGroup _group = null!;
    private List<KGGuessPlayerItemCtrl> _items = [];
    /// <summary>
    /// This and the next two fields are set by ShowOffer, which has to run before a bet can be
    /// placed.
    /// </summary>
    private SeasonStage _stageId;
    private int _gold;
    private ZrCallBackVoid _onPlaced = null!;

    private bool IsFinal => _group.Round == SeasonStages.Rounds;

    public static KGGuessGroupItemCtrl Create(SceneObject contentAnchor, KGGroup group)
    {
        var item = LogicUtils.AddChild<KGGuessGroupItemCtrl>(contentAnchor, TemplatePath)!;
        item._group = group;
        item._items = group.Players.ConvertAll(player => KGGuessPlayerItemCtrl.CreateItem(item.Content, player));
        item.Name.SetText(group.Name);
        item.OwnGroupObj.Active = group.Players.Exists(player => player.IsLocal);
        item.Pairs.Active = group.Players.Count == PlayersOfAGroup;
        return item;
    }

    /// <summary>For the current round.</summary>
    /// <param name="gold">The price of a bet.</param>
    public void ShowOffer(SeasonStage stageId, KGGuessData? guessData, int gold, ZrCallBackVoid onPlaced)
    {
        _stageId = stageId;
        _gold = gold;
        _onPlaced = onPlaced;
        Gold.SetText(ValueText.Of(gold));
        // OwnGroupObj doubles as the flag for the player's own group, which takes no bet, not even
        // in the final. Before the final, a group without its full four players is closed too.
        if (OwnGroupObj.Active || (_items.Count != PlayersOfAGroup && !IsFinal))
            return;

        GuessObj.Active = guessData == null && stageId.IsWait();
        if (guessData != null)
            _items.ForEach(item => item.WaitOpen(guessData));
        else if (GuessObj.Active)
            _items.ForEach(item => item.Guessing());
    }

    /// <summary>For a round that is over.</summary>
    public void ShowResult(KGGuessData? guessData)
    {
        // Without a bet, neither success nor failure is shown.
        if (guessData == null)
            return;

        var passed = _group.Ranked().Take(IsFinal ? 1 : 2).ToList();
        foreach (var item in _items)
        {
            if (IsFinal)
                item.GuessChampionOpen(guessData);
            else
                item.GuessOpen(guessData, passed, _group.Round);
        }
        // The verdict comes from the server's Status1, not from the marks on the players; a value
        // other than 1 counts as failure.
        SuccessObj.Active = guessData.Status1 == 1;
        FailObj.Active = guessData.Status1 != 1;
        GetGold.SetText(ZrLanguageHelper.Times(guessData.Price));
    }

    public void OnclickGuess()
    {
        // Items that are not picked return "", which is dropped before the count.
        var picks = _items.ConvertAll(item => item.GetSelectedPid()).FindAll(pid => pid != "");
        if (picks.Count != (IsFinal ? 1 : 2))
            AlertManager.ShowMini((IsFinal ? LangDicKnockoutGame.championGuessTip : LangDicKnockoutGame.guessLimtTwo).value);
        else
            Player.LocalPlayer.UpdatePlayerData(() => this.OrNull()?.Place(picks));
    }

    private void Place(List<string> picks)
    {
        // Checked again because the refresh takes time: after two quick clicks, the second may
        // arrive when the first bet is already placed.
        if (!GuessObj.Active)
            return;
        if (Player.LocalPlayer.UserGoldCoin < _gold)
        {
            AlertManager.ShowMini(LangDicCommon.tipStrNocoin2.value);
            return;
        }

        // The request is made for the local player and not for this card, which may be gone when
        // the reply comes; _onPlaced and the refresh of the gold still run then. In the final
        // there is no second pick, and pidTwo is "-".
        RpcClient.For(Player.LocalPlayer).Once().RpcWait(KnockoutGameSceneCtrl.Routes + "on_guessOneGroup", new MessageMap
        {
            ["stageId"] = (int)_stageId, ["group"] = _group.Name, ["pidOne"] = picks[0],
            ["pidTwo"] = picks.ElementAtOrDefault(1) ?? "-",
        }, _ =>
        {
            this.OrNull()?.ShowPlaced();
            _onPlaced();
            Player.LocalPlayer.UpdatePlayerData();
            AlertManager.ShowMini(LangDicKnockoutGame.guessSuccessTip.value);
        }, AlertManager.Show);
    }

    /// <summary>
    /// Hiding GuessObj is also what makes a later Place return early.
    /// </summary>
    private void ShowPlaced()
    {
        GuessObj.Active = false;
        _items.ForEach(item => item.Lock());
    }
}
