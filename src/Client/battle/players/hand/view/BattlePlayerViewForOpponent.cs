namespace BattleLogic;

/// <summary>The other side's hand, as replays and spectators see it. It has no opening, and its cards cannot be moved.</summary>
public sealed class BattlePlayerViewForOpponent : BattlePlayerView
{
    protected override bool IsPlayable => false;

    protected override void ProcessHandCard(CardIconForBattleCtrl icon)
    {
        base.ProcessHandCard(icon);
        icon.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
    }
}
