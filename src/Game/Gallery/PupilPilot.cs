namespace Arvenhold.Game.Gallery;

/// <summary>Does what a guide on screen asks, with the pointer and by the marks alone, for step files and tests.</summary>
public static class PupilPilot
{
    private const double ReadingSeconds = 0.5;

    /// <summary>Waits for a guide to ask something, and does that.</summary>
    public static void Obey(this Pilot pilot) => pilot.Until("a guide to follow", pilot.TryObey);

    /// <summary>False, and at once, when nothing is being asked.</summary>
    public static bool TryObey(this Pilot pilot)
    {
        if (WhatIsAsked(pilot) == null)
            return false;
        pilot.Wait(ReadingSeconds);
        WhatIsAsked(pilot)?.Invoke();
        return true;
    }

    private static Action? WhatIsAsked(Pilot pilot)
    {
        if (BattleDragHint.LocalPlayer?.View.OrNull()?.CardGuideObj is { Active: true })
            return () => pilot.Click("CardGuide/Confirm");
        if (ZrBaseDialog.GetAllDialogs().Values.Any(dialog => dialog is PicGuideDialogCtrl))
            return () => pilot.Click("GotIt");
        return GuideSystem.GetInstance().guideDialogCtrl.OrNull() switch
        {
            not { IsOpen: true } => null,
            { DragContent.Active: true } step => () => pilot.Drag(PointOf(step.Drag_OriginPos), PointOf(step.Drag_TargetPos)),
            { ClickContent.Active: true } step => () => pilot.Click(PointOf(step.ClickContent.Transform)),
            { ContinueHint.IsActiveInTree: true } step => () => pilot.Click(PointOf(step.ContinueHint.Transform)),
            _ => null,
        };
    }

    private static Vector2 PointOf(Transform mark) => App.inst.defaultCamera.WorldToScreen(mark.Position).XY;
}
