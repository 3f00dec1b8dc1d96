/*
 * Moves the unit with two tweens of one second, one for its place and one for its size, so Step
 * has nothing to do. When the shrinking completes it calls Finish, and the removal of the status
 * leads to End, where healing and death are requested.
 */
namespace BattleLogic;

/// <summary>The unit is sucked into the sky beyond the field and dies, and the caster's boss is healed.</summary>
public sealed class AffectMoveBlackHole : AffectMoveBase
{
    private const float Seconds = 1;
    private const float Height = 50;
    private const float FieldEnd = 150;

    private Vector3 _hole;
    private Vector3 _scale;
    private Tween? _rise;
    private Tween? _shrinking;

    protected override bool Prepare() => TryReadPlace(StatusExtParamType.ForSummonSkill, out _hole);

    protected override void Begin()
    {
        Play(ActionState.Move);
        Unit.view.HideBloodBar(true);
        _scale = Unit.Transform.LocalScale;
        // The sign of the hole's Z picks the end of the field: -5 leads to -150, while 0 or 5
        // leads to 150.
        _rise = Unit.Transform.TweenPosition(new Vector3(_hole.X, _hole.Y + Height, _hole.Z < 0 ? -FieldEnd : FieldEnd), Seconds);
        _shrinking = Unit.Transform.TweenScale(0, Seconds).OnComplete(() => Finish());
    }

    protected override void Step() { }

    protected override void End(string? removeParams)
    {
        // The status can be removed before the second is over, and a tween left running would go
        // on moving or shrinking the unit.
        _rise?.Kill();
        _shrinking?.Kill();
        Unit.Position = Unit.Position.WithY(0);

        var caster = Status.casterData;
        if (caster.Commander is { } player && ArmyHelper.GetFriendBoss(player.Faction) is { } boss)
        {
            Request(ArmyStatus.CreateRecoverStatus(caster, (int)Parameter(0), boss.Hp), on: boss);
            Request(ArmyStatus.CreateSetAttriStatus(caster, AttributeType.Hp, 0, Unit.Hp));
        }
        else if (!Unit.IsDead)
        {
            // It lives on, so it has to be seen again.
            Unit.Transform.LocalScale = _scale;
            Unit.view.HideBloodBar(false);
        }
    }
}
