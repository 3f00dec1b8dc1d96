namespace BattleLogic;

/// <summary>The server's switches for the hand, with values that serve when one is missing.</summary>
internal static class HandSwitches
{
    /// <summary>The least angle above the horizontal, in degrees, at which a move counts as a pull.</summary>
    public static float DragAngle => FieldSwitches.Number("DragAngle") ?? 4;

    /// <summary>How many such moves in a row lift a card.</summary>
    public static float DragOffectFrameCount => FieldSwitches.Number("DragOffectFrameCount") ?? 1;

    /// <summary>How many seconds the result of the opening may be late.</summary>
    public static float ReturnTimeForChangeCard => FieldSwitches.Number("ReturnTimeForChangeCard") ?? 10;
}
