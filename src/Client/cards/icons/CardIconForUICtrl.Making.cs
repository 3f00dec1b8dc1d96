/*
 * Lets the player make a missing copy of a card seen in a shared deck. A click either opens the
 * card's information, starts the making or says that it is not open, depending on the copies owned
 * and the card's handbook state. Making takes two calls to the same route: the first brings the
 * price, and the second is sent only after the player agrees and has enough essence. The reply to
 * the second adds the copy to the collection, and the icon is redrawn if it still shows that card.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Cards;

// In a deck that another player has shared, the model's count is the copies that the deck uses. A missing one can be made.
public sealed partial class CardIconForUICtrl
{
    private const string MakeRoute = "main.logic_corps.on_getMakeOneCardConsume";

    /// <summary>
    /// Owning 1 of 2 needed copies gives true. Without a model the comparison with null is false,
    /// so a click then goes to ShowCardDetailInfoScene, which does nothing.
    /// </summary>
    private bool LacksCopies => _ownCardCount < _model?.Count;

    public void ShowShareCardInfo()
    {
        _makeBG.Active = LacksCopies;
        if (_model?.HandBookState == CardInHandBookState.ShowAndCanMake)
            _makeLabel.SetText(LangDicSage.makeLabel);
        else if (_model?.HandBookState == CardInHandBookState.ShowAndCantMake)
            _makeLabel.SetText(LangDicSage.notOpenMake);
    }

    public void OnClickShareCard()
    {
        if (!LacksCopies)
            ShowCardDetailInfoScene();
        else if (_model?.HandBookState == CardInHandBookState.ShowAndCanMake)
            MakeOneCardRst();
        else if (_model?.HandBookState == CardInHandBookState.ShowAndCantMake)
            LangDicSage.notOpenMake.Value(AlertManager.ShowMini);
    }

    /// <summary>Asks for the price, lets the player agree to it, and makes one copy.</summary>
    public void MakeOneCardRst()
    {
        // The card is held in a local and passed through every callback, so price, payment and new
        // copy belong to the same card even if the icon is given another one meanwhile.
        if (_model is { } card)
            Player.LocalPlayer.UpdatePlayerData(() => Send(card, type: "0", price => Offer(card, price)));
    }

    /// <param name="type">"0" asks for the price, "1" pays it.</param>
    private static void Send(CardBaseModel card, string type, ZrCallBackobject onReply)
    {
        var data = new MessageMap
        {
            ["rarity"] = (int)card.Rarity,
            ["isFlash"] = card.IsFlashCard ? 1 : 0,
            ["cardId"] = card.CardId,
            ["type"] = type,
        };
        RpcClient.For(Player.LocalPlayer).Once().RpcWait(MakeRoute, data, onReply, error =>
        {
            AlertManager.ShowMini("ERROR");
            Log.Error(error);
        });
    }

    private void Offer(CardBaseModel card, object? reply)
    {
        // Nothing has been paid yet, so the offer can simply be dropped with its icon.
        if (IsDestroyed)
            return;
        int price = RecordReader.ParseInt(reply, "price");
        AlertManager.ShowModal(LangDicSage.makeConsumeCrystalCount.Format(price), () =>
        {
            // Compared when the player agrees, not when the price arrives, since the essence may
            // change while the dialog is open. Having exactly the price is enough.
            if (Player.LocalPlayer.UserCrystalEssence < price)
                LangDicSage.handbookCrystalCountNoEnough.Value(AlertManager.ShowMini);
            else
                Send(card, type: "1", made => Receive(card, new RecordReader(made)));
        }, fOnCancel: null);
    }

    private void Receive(CardBaseModel card, RecordReader reply)
    {
        var copy = new CardBaseModel();
        copy.InitWithData("", RecordReader.Of(reply.Element("newCardData", 0), "newCardData").Map);
        CorpsSystem.GetInstance().addToOwnedAndSub(copy);

        // The card is paid for even if its icon has gone meanwhile.
        if (!IsDestroyed && _model == card)
            ShowOneMore();
        ResBoxSystem.GetInstance().TakeIn(reply.Map, "newCardInfo");
    }

    private void ShowOneMore()
    {
        ShowCardCount(_ownCardCount + 1, _needCount);
        int missing = _needCount - _ownCardCount;
        // With 2 copies still missing this adds a red "(+2)". At zero or below nothing is added,
        // and the make button goes away.
        if (missing > 0)
            ShowCardCountExtraInfo($"({ZrLanguageHelper.GetStringWithColor("+" + ValueText.Of(missing), "#FF0000FF")})");
        _makeBG.Active = missing > 0;
        SetCardGray(false);
    }
}
