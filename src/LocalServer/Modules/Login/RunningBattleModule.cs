namespace Arvenhold.LocalServer;

[Module("main.logic_battle_help")]
public sealed class RunningBattleModule
{
    /// <summary>Asked after a login. This server holds no battles, so there is never one to return to.</summary>
    [Route("on_isInBattle")]
    public MessageMap? Find() => null;
}
