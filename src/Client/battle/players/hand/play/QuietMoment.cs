namespace BattleLogic;

/// <summary>
/// Finds the moment for something that stops the fight: nobody holds a card or reaches for the next one, and whoever was played
/// last has landed. It does not wait for long once the button is up. Ask it every frame.
/// </summary>
internal sealed class QuietMoment
{
    /// <summary>From a card's release until the player would reach for another, and until its slowest units march.</summary>
    private const float Breath = 1, LongestLanding = 1.5f;

    private float _letGo = float.MinValue, _latest = Clock.SceneTime + LongestLanding;

    private static bool IsReachingForCard => BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.MainLocalPlayerId)
        is { } player && player.View.OrNull() is { IsPointerAtHand: true };

    private static bool IsAnyoneLanding => ArmyFrameBuffer.GetAllAliveArmies().Exists(
        unit => unit.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveDeploy));

    public bool HasCome()
    {
        float now = Clock.SceneTime;
        if (!Mouse.IsHeld(PointerButton.Left))
            return now >= _latest || (now > _letGo + Breath && !IsReachingForCard && !IsAnyoneLanding);
        _latest = (_letGo = now) + LongestLanding;
        return false;
    }
}
