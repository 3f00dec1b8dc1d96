/*
 * Gives the tests of the information screen a signed-in player, English texts and short ways to
 * open, page and close it. Open has to come first, because Info is the live screen and is null
 * without one. Each step then runs some frames, so that replies and layout are in place before a
 * test looks.
 */
using Arvenhold.LocalServer;
using static Arvenhold.Client.Tests.CardSamples;

namespace Arvenhold.Client.Tests;

/// <summary>A player who can open the information screen.</summary>
public abstract class CardInfoTest : PlayerTest
{
    protected const string DetailRoute = "main.logic_card.on_getCardsInfoWithoutPlayerId";

    protected CardInfoTest()
    {
        Cookie.InitCookiesPrivate("ann");
        RpcClient.inst.SetLanguage(ZrLanguage.Language.en);
    }

    protected static CardsInfoScene Info => CardsInfoScene.instance!;

    protected IEnumerable<CardDefinition> Catalogue => Server.Get<CardCatalogue>().All;

    protected static CardBaseModel Card(int id) => Parse<CardBaseModel>(Record(id));

    /// <summary>Opens the first card, with all of them to page through.</summary>
    protected void Open(params int[] ids)
    {
        // The list for the arrows is set before the screen is created. At least one id is needed,
        // as the first is the card shown.
        CardsInfoDataManager.GetInstance().SetCardsData([.. ids.Select(Card)]);
        CardsInfoScene.CreateScene(new DataToCardInfoScene(Card(ids[0]), CorpsType.Default, null, null, null));
        World.RunFrames(20);
    }

    protected void PageOn()
    {
        Info.OnBtnClickNext();
        World.RunFrames(15);
    }

    protected void Close()
    {
        Info.OnClickBack();
        World.RunFrames(2);
    }
}
