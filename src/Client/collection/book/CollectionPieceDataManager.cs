namespace Arvenhold.Client.Collection;

/// <summary>The pieces that the player holds of each card, and the new ones seen since the last report.</summary>
public sealed class CollectionPieceDataManager() : CollectionDataManager(isPiece: true)
{
    private readonly List<int> _needUpdateNewCard = [];

    /// <summary>For scripts only.</summary>
    public int GetPieceCount(int cardId) => CountOf(cardId);

    /// <summary>Takes off the pieces that one copy was made of.</summary>
    public void UpdatePieceCount(int cardId)
    {
        if (_countDic.ContainsKey(cardId))
            _countDic[cardId] -= Cards.GetOneCardById(cardId)?.NeedPieceCount ?? 0;
        else
            Log.Error("本地没有卡牌碎片信息，Id:" + cardId);
    }

    public void SetNeedUpdateNewCard(int id)
    {
        if (!_needUpdateNewCard.Contains(id))
            _needUpdateNewCard.Add(id);
        _isNewCardDic[id] = false;
    }

    public void SendNeedUpdateNewCardToServer()
    {
        if (_needUpdateNewCard.Count == 0)
            return;
        RpcClient.inst.RpcWithoutBack("main.logic_collection.on_setNewPieceFalse",
            new MessageMap { ["cardIds"] = _needUpdateNewCard.ConvertAll<object?>(id => id) });
        _needUpdateNewCard.Clear();
    }

    protected override void GetDataFromServer(Action<MessageMap> onReply) =>
        RpcClient.For(this).Rpc("main.logic_collection.on_getSageHandBookCardPieceInfo", new MessageMap(), data =>
        {
            if (data is MessageMap reply)
                onReply(reply);
        }, AlertManager.ShowMini);
}
