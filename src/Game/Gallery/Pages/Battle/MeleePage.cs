namespace Arvenhold.Game.Gallery;

/// <summary>The most that the field must show at once: sixty units in one fight, too tough to fall soon.</summary>
public sealed class MeleePage : GalleryPage
{
    /// <summary>A card of our deck that the page leaves unplayed.</summary>
    public const int Reserve = 107;

    private const int UnitsASide = 30;

    private static readonly int[] Ours = [101, 102, 103, 104, 106], Theirs = [301, 302, 402, 403, 406];

    protected override void Build()
    {
        OpenBattle(new Sparring { Ours = [.. Ours, Reserve], Theirs = Theirs });
        Muster(Sparring.Us, Ours, 1);
        Muster(Sparring.Them, Theirs, -1);
        Pilot.Wait(4);
        Step("five seconds on", () => Pilot.Wait(5));
        Step("from close by", () => BattleFieldController.inst!.LookAtFocusePos(Vector3.Zero, true, true, false, 8, 80));
    }

    private void Muster(BattlePlayerCtrl side, int[] cards, int direction)
    {
        for (int play = 0, units = 0; units < UnitsASide; play++)
        {
            var place = new Vector3(play * 37 % 130 - 65, 0, direction * (30 + play % 3 * 8));
            foreach (var unit in Sparring.Put(side, cards[play % cards.Length], place, Pilot))
            {
                Sparring.Set(unit, AttributeType.MaxHp, 4000);
                Sparring.Set(unit, AttributeType.Hp, 4000);
                units++;
            }
        }
    }
}
