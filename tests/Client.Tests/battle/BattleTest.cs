using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>A logged-in player for whom <see cref="Fight"/> starts a real battle, headless, on the local server.</summary>
public abstract class BattleTest : PlayerTest
{
    protected BattleTest()
    {
        Cookie.InitCookiesPublic();
        Cookie.InitCookiesPrivate(Me.PlayerID);
        AlertManager.CoverRemoteCalls();
        RpcClient.inst.SetLanguage(ZrLanguage.Language.en);
        ReEnterBattleHelper.needCheckReEnter = false;
        AllowError("has not been decided yet"); // The server believes in no crystal that falls as soon as here.
        Settle();
    }

    protected static BattleFieldController Field => BattleFieldController.inst!;

    protected static BattlePlayerCtrl Us => Sparring.Us;

    protected static BattlePlayerCtrl Them => Sparring.Them;

    /// <summary>Returns in the first frame of the fight.</summary>
    protected void Fight(Sparring? sparring = null) => (sparring ?? new Sparring()).Start(Server, Pilot);

    /// <summary>As the server does when another client has to lead. The other side has none, so then nobody decides anything.</summary>
    protected void GiveAuthorityTo(BattlePlayerCtrl player) => Push(
        "BROADCAST_CHANGE_MAIN_PLAYER", new MessageMap { ["battleId"] = Field.battleId, ["newMainPid"] = player.Pid });

    /// <summary>Puts a card of that side's deck on the field and returns its units. Our camp is at positive z.</summary>
    protected List<ArmyBaseModel> Put(BattlePlayerCtrl side, int cardId, float x, float z) =>
        Sparring.Put(side, cardId, new Vector3(x, 0, z), Pilot);
}
