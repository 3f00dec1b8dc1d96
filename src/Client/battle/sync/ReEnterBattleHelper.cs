namespace BattleLogic;

/// <summary>Asks whether the player left a battle running, after a login or a long pause.</summary>
public static class ReEnterBattleHelper
{
    /// <summary>The next screen inside the game has to ask.</summary>
    public static bool needCheckReEnter = true;

    static ReEnterBattleHelper() => World.Ended += () => needCheckReEnter = true;

    /// <param name="callback">Gets an error text, or whether a battle is being entered; this version enters none.</param>
    public static void RequestIsInBattle(ZrCallBackCommon callback) => RpcClient.inst.RpcWait(
        "main.logic_battle_help.on_isInBattle", null,
        _ => callback(null, false),
        error => callback($"CLIENT_VERIFY_BATTLE_ERROR:{error}", null));
}
