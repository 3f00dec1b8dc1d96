namespace Arvenhold.Game.Gallery;

/// <summary>Handles the local player's cards with the pointer, for gallery pages, tests and benchmarks.</summary>
public static class HandPilot
{
    public static CardIconForBattleCtrl IconOf(int cardId) =>
        Sparring.Us.View!.HandCardObjs.First(icon => icon.Model!.CardId == cardId);

    /// <summary>The middle of that card of the hand, on the screen.</summary>
    public static Vector2 PointOf(int cardId) => IconOf(cardId).CartRectTransform.ScreenBounds().Center;

    /// <summary>Where a place of the field is on the screen.</summary>
    public static Vector2 Ground(float x, float z) =>
        BattleFieldController.inst!.MainCamera!.WorldToScreen(new Vector3(x, 0, z)).XY;

    /// <summary>Pulls a card to a point of the screen and keeps holding it.</summary>
    public static void Carry(this Pilot pilot, int cardId, Vector2 to, int moves = 8)
    {
        var from = PointOf(cardId);
        pilot.Hover(from);
        pilot.SetButton(down: true);
        for (int move = 1; move <= moves; move++)
            pilot.Hover(Vector2.Lerp(from, to, (float)move / moves));
    }

    public static void Play(this Pilot pilot, int cardId, Vector2 to, int moves = 8)
    {
        pilot.Carry(cardId, to, moves);
        pilot.SetButton(down: false);
    }
}
