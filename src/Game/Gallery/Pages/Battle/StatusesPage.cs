/*
 * Sets out one unit for each of the thirteen looks, first footmen and then giants, and gives it a
 * status with the effect path and anchor of that look. The units of both steps gather in _units,
 * so that the last step can strip them all.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The looks of statuses, on foot soldiers and on giants.</summary>
public sealed class StatusesPage : ParadePage
{
    private const int Footmen = 101, Giant = 604;

    /// <summary>
    /// Each name ends an effect path and picks the anchor in Wearing, so a new or renamed look has
    /// to agree with both.
    /// </summary>
    private static readonly string[] Looks =
        ["Burn", "Poison", "Slow", "Root", "Freeze", "Might", "Haste", "Armour", "Weakness", "Shield", "Stun", "Confusion",
            "Silence"];

    private readonly List<ArmyBaseModel> _units = [];

    protected override void Build()
    {
        OpenParade(new Sparring { Ours = [Footmen, Giant] });
        Step("on foot soldiers", () => Show(Footmen, x: 55));
        Step("on giants", () => Show(Giant, x: -28));
        Step("take them off", () => _units.ForEach(unit => unit.StatusManager.OnSyncForceRemoveAllStatus()));
    }

    private static ArmyStatus Wearing(ArmyBaseModel unit, string look)
    {
        var status = ArmyStatus.CreateSetAttriStatus(unit.ConvertToCasterData(), AttributeType.Tenacity, 0, unit.Hp);
        status.duration = (int)SkillDurationType.UntilRestore;
        status.effectPath = "BuildOut/Art/Effect/Status/" + look;
        status.buffAnchor = look switch
        {
            "Stun" or "Confusion" or "Silence" => BuffAnchor.Head,
            "Shield" => BuffAnchor.BodyCenter,
            _ => BuffAnchor.Foot,
        };
        return status;
    }

    private void Show(int card, float x)
    {
        foreach (var (i, look) in Looks.Index())
        {
            var unit = PutAlone(card);
            // Two staggered columns: among the footmen look 0 is at (55, 0, 66), look 1 at (19, 0,
            // 55) and look 12 at (55, 0, -66).
            unit.Position = new Vector3(x - i % 2 * 36, 0, 66 - i * 11);
            unit.StatusManager.RequestAddStatus(Wearing(unit, look), true);
            _units.Add(unit);
        }
        Pilot.Wait(2);
    }
}
