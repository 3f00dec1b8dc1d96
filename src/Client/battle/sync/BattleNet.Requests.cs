using Arvenhold.Client.Cards;

namespace BattleLogic;

// The commands for cards and units. Positions travel as the sender sees them.
public sealed partial class BattleNet
{
    /// <summary>Asks the server for the ids of a play's units. A play that comes back without them is refused.</summary>
    private const int BidOfServer = -1;

    /// <summary>The card is played, on this client too, only when the server relays the command.</summary>
    public static void RequestPlayCard(string playPid, CardBaseModel? cardModel, bool isHandCard, Vector3 bornPos,
        Dictionary<SyncPlayExtParamType, string>? extParams = null, bool isStackCard = false)
    {
        if (cardModel == null)
        {
            Log.Error("ERROR! 出牌失败！cm == null !");
            return;
        }
        int amount = AmountOf(cardModel, extParams);

        // Here and not on arrival: some clients may hear only then that a building in the way has fallen.
        if (cardModel is PawnCardModel troop)
            bornPos = Phalanx.RoomFor(troop, amount, bornPos);
        var play = new SyncPlayData(IsPVE ? inst.PVEGetArmyBid(amount) : BidOfServer, amount, "", isHandCard, playPid,
            cardModel.PrId, bornPos, ArmySignType.Nomal, extParams, cardModel.HealthPoint, isStackCard);
        inst.SendToAll(SyncCommand.PlayCard, play.getNetMsgs());
    }

    /// <summary>Plays one unit of a card in the place of another unit, with that unit's life and rank.</summary>
    public static void RequestTransfiguration(
        ArmyBaseModel unit, CardBaseModel card, Dictionary<SyncPlayExtParamType, string> marks)
    {
        var play = new SyncPlayData(IsPVE ? inst.PVEGetArmyBid(1) : BidOfServer, 1, "", false, unit.CommanderPid, card.PrId,
            unit.Position, unit.SignType, marks, unit.Hp, false);
        inst.SendToAll(SyncCommand.PlayCard, play.getNetMsgs());
    }

    public static void RequestAttack(ArmyBaseModel army, IReadOnlyList<ArmyBaseModel>? targets)
    {
        if (targets is not { Count: > 0 })
        {
            Log.Error("Error: Reques attack no target!");
            return;
        }
        if (!BattlePlayerManager.inst.IsAuthRequest())
            return;
        if (army.baseAI == null)
            Log.Error("ERROR，没有AI，必须由AI发起攻击请求，请检查是否是AI发起的请求！");

        string position = PositionOf(army);
        army.view.StopMove();
        inst.SendToOtherAndRunLocal(SyncCommand.Attack, army.Bid, BidsOf(targets, ';'), position);
    }

    public static void RequestIdle(ArmyBaseModel model) =>
        inst.SendToOtherAndRunLocal(SyncCommand.Idle, model.Bid, PositionOf(model));

    public static void RequestTriggerIssueSkill(
        NetCasterData casterData, SkillInfo? skillModel, IReadOnlyList<ArmyBaseModel>? targets)
    {
        if (skillModel == null || targets == null)
            Log.Error($"ERROR! 参数校验失败：{skillModel != null}, {targets != null}");
        else
            inst.SendToOtherAndRunLocal(
                SyncCommand.IssueSkill, casterData.Serialize(), skillModel.ID, skillModel.Lv, BidsOf(targets, ','));
    }

    private static int AmountOf(CardBaseModel card, Dictionary<SyncPlayExtParamType, string>? extParams)
    {
        if (card.Type == CardType.Pawn)
            return extParams?.GetValueOrDefault(SyncPlayExtParamType.ForSummonCount) is { } count
                ? int.Parse(count) : card.Amount;
        if (card.Type is not (CardType.Hero or CardType.Prop or CardType.Skill))
            Log.Error("没有这个类型：" + card.Type);
        return 1;
    }

    private static string PositionOf(ArmyBaseModel unit) => LogicUtils.Vector3ToString(unit.Transform.Position);

    private static string BidsOf(IReadOnlyList<ArmyBaseModel> units, char separator) =>
        units is [var only] ? ValueText.Of(only.Bid) : string.Join(separator, units.Select(unit => unit.Bid));
}
