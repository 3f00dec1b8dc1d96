namespace Arvenhold.Client.Shop;

/// <summary>Lets a chest's icon hop once, up and aside and down again, whenever <see cref="IsMove"/> is set.</summary>
public sealed class BoxPosAnimCtrl : Component
{
    public float MoveDisX = 30, MoveDisY = 50, DuringTop = 0.2f, DuringDown = 0.5f;
    public bool IsMove;

    private Vector3 beginPos;

    protected override void OnStart() => beginPos = Transform.LocalPosition;

    protected override void OnUpdate()
    {
        if (!IsMove)
            return;
        IsMove = false;
        Tween.KillAll(this, complete: false);
        Tween.Chain()
            .Append(Transform.TweenLocalPosition(beginPos + new Vector3(MoveDisX, MoveDisY, 0), DuringTop).WithEase(Ease.OutQuad))
            .Append(Transform.TweenLocalPosition(beginPos, DuringDown).WithEase(Ease.OutBounce))
            .WithTarget(this);
    }
}
