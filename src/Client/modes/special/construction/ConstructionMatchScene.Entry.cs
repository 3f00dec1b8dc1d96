/*
 * Opens the box of the chosen league and pays the fee by ticket or by gold. The box only offers
 * the two ways; Pay checks the player's means and sends the request. When the server accepts, the
 * box closes, the reply's resources are taken in, and the card choice opens with the new match id.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

// Choosing a league and paying for a run.
public sealed partial class ConstructionMatchScene
{
    private const string TooPoor = "needRes";

    public void BtnGeneralModeClick() => ShowModeBox(ConsMatchModel.General);

    public void BtnProfessionalModeClick() => ShowModeBox(ConsMatchModel.Professional);

    private static string LackOf(ResType type) =>
        (type == ResType.Gold ? LangDicConsMatch.goldNotEnough : LangDicConsMatch.ticksNotEnough).value;

    private void ShowModeBox(ConsMatchModel mode)
    {
        // Covers both a draft that is closed and a run that the server has not answered for yet.
        if (Run is not { IsOpen: true } run)
        {
            AlertManager.ShowMini(LangDicConsMatch.construcFieldNotOpen.value);
            return;
        }

        bool isGeneral = mode == ConsMatchModel.General;
        var box =
            LogicUtils.AddChild<ConstructionModeBoxCtrl>(App.inst.defaultPanel, Templates + "ModeBox", isSetSizeZero: true)!;
        // The means are checked again inside the button callbacks, so gold spent or gained while
        // the box is open counts at the click.
        box.ShowContent(run.ModeIntroduction.ElementAtOrDefault(isGeneral ? 0 : 1),
            (isGeneral ? LangDicConsMatch.generalModel : LangDicConsMatch.peofessionModel).value,
            () => Pay(ResType.Ticket, HasTicket()), () => Pay(ResType.Gold, HasGold()), $"({run.Tickets})",
            $"({run.NeedGold})", null);
        box.SetBtnActable(isLeft: true, HasTicket());
        box.SetBtnActable(isLeft: false, HasGold());
        // Without the buff this passes 0, which shows no tag; 50 gives a tag of 50 - 100 = -50.
        box.ShowLuckBuff(run.LuckyBuffs.GetValueOrDefault(LuckyPoolAwardsType.NextArenaTicktsHalf));

        bool HasTicket() => run.Tickets >= run.NeedTicket;

        bool HasGold() => Player.ForceGetLocalPlayer().UserGoldCoin >= run.GoldPrice;

        // The box is closed only through the paid callback, so a refused payment leaves it open
        // for the other way to pay.
        void Pay(ResType type, bool canPay)
        {
            if (canPay)
                costResCall(type, mode, () => box.OrNull()?.SceneObject.Destroy());
            else
                AlertManager.ShowMini(LackOf(type));
        }
    }

    private void costResCall(ResType type, ConsMatchModel matchMode, ZrCallBackVoid paid) => RpcClient.For(this).Once().RpcWait(
        Routes + "on_gameCost", new MessageMap { ["costType"] = (int)type, ["matchMode"] = (int)matchMode }, reply =>
        {
            string matchId = new RecordReader(reply).Text("matchId");
            paid();
            // The card choice opens only once the player has been told of the resources.
            ResBoxSystem.GetInstance().TakeIn(reply, told: () => Scenes.Open(Scenes.GZCorpManage, matchId));
        }, error => AlertManager.ShowMini(error == TooPoor ? LackOf(type) : error));
}
