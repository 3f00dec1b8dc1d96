using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Progress;

// The guide's id says which kind of drag a step shows and waits for.
public sealed partial class GuideDialogCtrl
{
    public SceneObject DragContent = null!;
    public Transform Drag_OriginPos = null!, Drag_TargetPos = null!;

    private SceneObject? _DragOrigin, _DragTarget;
    private BattleDragHint? _battleHint;

    private static BattlePlayerView? Hand => BattleDragHint.LocalPlayer?.View.OrNull();

    /// <summary>The origin, which any pull lifts while the step lasts, so that it cannot be scrolled out of reach.</summary>
    private (DragMe Handle, DragDirection Direction)? _freed;

    private void ShowDragHint()
    {
        switch (Guides.CurrentGuideId)
        {
            case GuideSystem.CardHintGuide or 1 or 2 or 4:
                HintAtHandCard();
                break;
            case 3 or 10 or 20:
                DropMe.OnWillDroped += OnWillDrop;
                HintAtMarkedObjects();
                break;
            case GuideSystem.ChestGuide:
                HintAtMarkedObjects();
                break;
            default:
                GiveUp("未处理的拖拽");
                break;
        }
    }

    private void HintAtMarkedObjects()
    {
        _DragOrigin = ZrObjectFinder.FindMarkObject("Drag_Origin");
        _DragTarget = ZrObjectFinder.FindMarkObject("Drag_Target");
        if (_DragOrigin == null || _DragTarget == null)
        {
            GiveUp(_DragTarget == null ? "没有找到Drag_Target" : "没有找到Drag_Origin");
            return;
        }
        if (_DragOrigin.Get<DragMe>() is { } handle)
        {
            _freed = (handle, handle.dragDirection);
            handle.dragDirection = DragDirection.AllDirection;
        }
        Raise(_DragTarget);
        Raise(_DragOrigin);
        DragContent.Active = true;
    }

    private void HintAtHandCard()
    {
        ManualCardsPlayCtrl.RequestPlayCard += OnCardPlayed;
        SceneObject.Get<Graphic>()!.CatchesPointer = false;
        if (!IsOnBattleMap || (_battleHint = BattleDragHint.ForLocalHand()) == null)
        {
            // The card may have been played while the step was setting itself up.
            guideCallback();
            return;
        }
        _DragOrigin = _battleHint.Card.SceneObject;
        DragContent.Active = true;
    }

    private void FollowDragHint()
    {
        if (_DragOrigin == null)
            return;

        // What the player is carrying needs no hand to show where it lies.
        if (_DragOrigin.Get<DragMe>() is not { InDrag: true })
            Drag_OriginPos.Position = MiddleOf(_DragOrigin);
        if (_DragTarget != null)
            Drag_TargetPos.Position = PlaceOn(_DragTarget);
        else
            _battleHint?.Aim(Drag_TargetPos);
    }

    /// <summary>On a wide target, straight above or below the origin: the shortest way.</summary>
    private Vector3 PlaceOn(SceneObject target)
    {
        if (target.Rect is not { Area: var area })
            return target.Transform.Position;
        float play = Math.Max(area.Width - area.Height, 0) / 2, x = target.Transform.PointToLocal(Drag_OriginPos.Position).X;
        return target.Transform.PointToWorld(
            new Vector3(Math.Clamp(x, area.Center.X - play, area.Center.X + play), area.Center.Y, 0));
    }

    private void EndDragHint()
    {
        if (_freed is var (handle, direction))
            handle.dragDirection = direction;
        DropMe.OnWillDroped -= OnWillDrop;
        ManualCardsPlayCtrl.RequestPlayCard -= OnCardPlayed;
        if (_guideData?.GuideId == GuideSystem.CardHintGuide && Hand is { IsInPause: true } hand)
            hand.PaustBattleForGudie(false);
    }

    private void OnWillDrop(SceneObject dragged, SceneObject slot) => guideCallback();

    /// <summary>By a drag or by two clicks. A card that was dropped where it may not go is none that was played.</summary>
    private void OnCardPlayed(BattlePlayerCtrl player, CardBaseModel card) => guideCallback();
}
