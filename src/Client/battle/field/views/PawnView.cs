namespace BattleLogic;

public sealed class PawnView : ArmyBaseView
{
    /// <summary>A light figure is knocked off the board by its death blow.</summary>
    public void FlyLikePopcornAndGotoHell() => Transform.Position += Transform.Up;
}
