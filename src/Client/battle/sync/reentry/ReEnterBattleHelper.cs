using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;

namespace BattleLogic;

public delegate void OnGetCurrentStatusSuccess(ReEnterInfo info);

/// <summary>Reconnects a player whose client left a running battle.</summary>
public static class ReEnterBattleHelper
{
    private const int MillisecondsUntilStale = 5000;

    /// <summary>Ask the server for a running battle at the next change of screen.</summary>
    public static bool needCheckReEnter = true;

    private static Caller Helper => RpcClient.For(typeof(ReEnterBattleHelper));

    static ReEnterBattleHelper() => World.Ended += () => needCheckReEnter = true;

    /// <param name="callback">Gets an error text, or whether the player was led back into a battle.</param>
    public static void RequestIsInBattle(ZrCallBackCommon callback) => RequestIsInBattle(Helper, callback, isRetry: false);

    public static void ReEnterMatch(string battleId, object? battleInitData, object? banCardInfo)
    {
        var result = FinishMatchData.simulateMatchData(battleInitData);
        var match = FinishMatchData.Parse(result);
        MatchScene.CreateReEnterMatchScene(
            new MatchSceneData(match.stageBattleId, match.battleMode, Player.ForceGetLocalPlayer().PlayerID,
            objFinishMatch: result, objBanInfo: banCardInfo, isReEnter: true));
    }

    public static void ReEnterBattle(string battleId, OnGetCurrentStatusSuccess onSuccess, ZrCallBackString onError) =>
        RpcClient.For(BattleNet.inst)
            .RpcWait("battle.logic_reEnter.on_waitReEnterStatus", new MessageMap { ["battleId"] = battleId },
            reply => onSuccess(ReEnterInfo.Parse(reply)), onError);

    /// <summary>
    /// Leads back into the battle on the screen, which has gone on while this client stood still. The player is not asked. If it
    /// has ended meanwhile, the server's word of that comes before its answer, and the field shows the result. Only a broken line
    /// can have kept that back.
    /// </summary>
    public static void TakeUpAgain()
    {
        if (BattleFieldController.inst is not { IsFighting: true, IsOutdated: false } field)
            return;
        field.IsOutdated = true;
        RequestIsInBattle(RpcClient.For(field).Newest(), (error, isBack) =>
        {
            if (isBack is true || field.IsBattleCompleted)
                return;
            needCheckReEnter |= error != null; // Unanswered, it may be going on. The lobby asks again.
            field.ReturnWithError("", error ?? LangDicBattlefield.battleIsOver.value);
        }, isRetry: true);
    }

    private static void RequestIsInBattle(Caller caller, ZrCallBackCommon callback, bool isRetry) =>
        caller.RpcWait("main.logic_battle_help.on_isInBattle", null, data =>
        {
            var reply = new RecordReader(data);
            if (data == null || reply.IsOne("isEnd") || reply.IsOne("isEnding"))
                callback(null, false);
            else
                Offer(reply, callback, isRetry);
        }, error => callback("CLIENT_VERIFY_BATTLE_ERROR:" + error, null));

    private static void Offer(RecordReader battle, ZrCallBackCommon callback, bool isRetry)
    {
        var (battleId, start, shown) = (battle.Text("battleId"), battle.Required("battleInitData"), ZrUtils.Tick);
        FinishMatchData.Parse(FinishMatchData.simulateMatchData(start)); // What cannot be read fails the check, not the click on OK.
        if (isRetry)
            Enter();
        else
            AlertManager.ShowModalWithOnlyOk(LangDicBattlefield.battleEnterFieldAgainTip.value, OnOk);

        // The battle may have ended while the question stood.
        void OnOk()
        {
            if (ZrUtils.Tick - shown > MillisecondsUntilStale)
                RequestIsInBattle(Helper, callback, isRetry: true);
            else
                Enter();
        }

        void Enter()
        {
            if (BattleFieldController.inst is { IsOutdated: true } field)
                field.OnClearBattle();
            ReEnterMatch(battleId, start, battle["banCardInfo"]);
            callback(null, true);
        }
    }
}
