using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;

namespace BattleLogic;

public sealed partial class BattleStoryController
{
    private const string ParameterName = "event_param";

    private static BattlePlayerCtrl Local => Players.GetLocalPlayerCtrl()!;

    private static BattlePlayerCtrl Opponent => Players.GetCtrlByPid(Players.MainOpponentPlayerId)!;

    private static void Act(BattleEvent action, string parameter)
    {
        switch (action)
        {
            case BattleEvent.LetPlayerNPCAdmission: Admit(Players.MainLocalPlayerId!, parameter); break;
            case BattleEvent.LetEnemyNPCAdmission: Admit(Players.MainOpponentPlayerId!, parameter); break;
            case BattleEvent.LetNPCExit: Dismiss(Wholes(parameter, ';')); break;
            case BattleEvent.LetSpecialMonsterCardToPlayer: RenewHand(Local, parameter); break;
            case BattleEvent.LetSpecialMonsterCardToBoss: RenewHand(Opponent, parameter); break;
            case BattleEvent.AddSpecialMonsterCardToPlayer: Local.AddNewMonsterCardsToHandCards(CardsOf(parameter)); break;
            case BattleEvent.AddSpecialMonsterCardToBoss: Opponent.AddNewMonsterCardsToHandCards(CardsOf(parameter)); break;
            case BattleEvent.LetManualPlayCard: HandOver(); break;
            case BattleEvent.LetPlayerBattleVictory: Field.ForceBattleVictory(); break;
            case BattleEvent.LetPlayerCurrentCostChanged:
                Local.SetCurrentCost(RecordReader.ParseFloat(parameter, ParameterName));
                break;
        }
    }

    private static List<int> Wholes(string text, char separator) =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries)
            .Select(part => RecordReader.ParseInt(part, ParameterName))];

    /// <param name="entries">Each "monster#row#column".</param>
    private static void Admit(string pid, string entries)
    {
        int rows = Field.DicMapGridConfig.Count, columns = ((MessageMap)Field.DicMapGridConfig[0]!).Count;
        foreach (string entry in entries.Split(';').Where(entry => entry != "0"))
        {
            if (Wholes(entry, '#') is not [var monsterId, var row, var column])
                throw new FormatException($"\"{entry}\" is not a monster, a row and a column.");
            if (row >= rows || column >= columns)
                Log.Error($"The cell of \"{entry}\" lies outside the grid of {rows} by {columns}.");
            if (BattleCardManager.inst.GetModelByMonsterId(monsterId) is { } card)
                BattleNet.RequestPlayCard(
                    pid, card, isHandCard: false, Field.GridManager.GetBattleGridPosWithIndex(column + columns * row));
        }
    }

    private static void Dismiss(List<int> monsterIds)
    {
        foreach (var unit in ArmyHelper.ToList(ArmyHelper.GetAliveArmies()).Where(unit => monsterIds.Contains(unit.MonsterId)))
        {
            var exit = ArmyStatus.CreateEventStatus(unit.ConvertToCasterData(), AffectEventType.ForceDestroy, "");
            unit.StatusManager.RequestAddStatus(exit, true);
        }
    }

    /// <param name="parameter">How many go to the hand, a comma, and the monsters.</param>
    private static void RenewHand(BattlePlayerCtrl player, string parameter)
    {
        if (parameter.Split(',') is not [var count, var monsterIds])
            throw new FormatException($"\"{parameter}\" is not a count and a list of monsters.");
        player.InsertNewCardsToStacks(RecordReader.ParseInt(count, ParameterName), CardsOf(monsterIds));
    }

    private static List<CardBaseModel> CardsOf(string monsterIds)
    {
        List<CardBaseModel> cards = [];
        foreach (int monsterId in Wholes(monsterIds, ';'))
        {
            if (BattleCardManager.inst.GetModelByMonsterId(monsterId) is { } card)
                cards.Add(card);
            else
                Log.Error("战斗剧情配置错误， 没有 monster id = " + monsterId);
        }
        return cards;
    }

    /// <summary>The robot that has played the viewer's hand gives it up.</summary>
    private static void HandOver()
    {
        var player = Local;
        BattleFieldUIController.inst?.ShowOperatingUI();
        player.SceneObject.Get<RobotCardsPlayCtrl>()?.Remove();
        player.SceneObject.GetOrAdd<ManualCardsPlayCtrl>().Init(player);
        player.IsChangeCostRuleForExhibitionMatch = true;
        player.RefreshCostSliderAndCardsState();

        // Asked for anew: the server has given the hint only with this battle.
        var guides = GuideSystem.GetInstance();
        guides.RequestGuideData(
            () => guides.ShowGuide(
                GuideSystem.CardHintGuide, 0, null, null, null, isFinishThisStep: true, isShowSimpleDialog: false));
    }
}
