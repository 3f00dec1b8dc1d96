/*
 * Asks the server for a player's overview and builds its cards bit by bit. InitOverview sends the
 * request, and the reply's cards go into _waiting. OnUpdate then takes out one card at a time,
 * makes it from the template of its type and fills it through InitShow. When the queue runs empty,
 * the scroll area is sized.
 */
namespace Arvenhold.Client.Players;

/// <summary>A player's record as a grid of cards, fetched once.</summary>
public sealed class PlayerInfoOverviewCtrl : PlayerInfoSceneSubPageCtrl
{
    private static readonly Dictionary<InfoCardType, string> _dicInfoCardPath = new()
    {
        [InfoCardType.Normal] = Templates + "PlayerInfoCard/NormalInfoCard",
        [InfoCardType.Rank] = Templates + "PlayerInfoCard/NormalInfoCard",
        [InfoCardType.Card] = Templates + "PlayerInfoCard/CardCount",
    };

    public SceneObject Parent = null!;
    public ScrollRectCtrl scrollSetup = null!;

    private readonly Queue<PlayerInfoCardItemData> _waiting = [];

    public void InitOverview(PlayerModel playerModel)
    {
        if (CurrentPage == PageType.OVERVIEW)
            return;

        // Set before the reply arrives, so that a second call meanwhile returns early and does not
        // queue the cards twice.
        CurrentPage = PageType.OVERVIEW;
        RpcClient.For(this).Rpc(Routes + "on_getOverView", new MessageMap { ["playerId"] = playerModel.PlayerID }, data =>
        {
            var reply = new RecordReader(data);
            var cards = RecordList.Read(reply["configInfo"], "card of the overview",
                config => PlayerInfoCardItemData.GetItemData(config, reply, playerModel));
            // Types without a template are dropped here, so the lookup in OnUpdate finds its key.
            cards.FindAll(card => _dicInfoCardPath.ContainsKey(card.Type)).ForEach(_waiting.Enqueue);
        }, Failures.TellAndLog);
    }

    // One card a frame. Not a task, which would end for good if the player turned to another page meanwhile.
    protected override void OnUpdate()
    {
        if (!_waiting.TryDequeue(out var card))
            return;
        LogicUtils.AddChild<PlayerInfoCardBaseCtrl>(Parent, _dicInfoCardPath[card.Type], isSetSizeZero: true)!.InitShow(card);
        if (_waiting.Count == 0)
            scrollSetup.SetConnectSizeDelta();
    }
}
