using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Figures;

/// <param name="Id">The card's face id.</param>
/// <param name="IsTroop">Whether the card brings several of the figure.</param>
public sealed record Unit(int Id, People People, Figure Figure, bool IsTroop = false);

/// <summary>Every card that puts a figure on the field.</summary>
public static class Roster
{
    private const int SiegeTower = 122, FirstOfTheStory = 800;

    private static readonly int[] Troops =
    [
        101, 102, 103, 104, 112, 113, 121,
        201, 202, 203, 213, 221,
        301, 302, 303, 312, 314,
        401, 402, 403, 404, 412, 421,
        501, 502, 503, 504, 512, 513, 522, 526,
        601, 602, 612, 613,
    ];

    public static IReadOnlyList<Unit> Units { get; } =
    [
        .. Number(101, People.Humans, Humans.Footman(), Humans.Archer(), Humans.Pikeman(), Humans.Lancer(), Humans.Maren(),
            Humans.Odo(), Humans.Aldith(), Humans.Catapult(), Humans.Watchtower()),
        .. Number(201, People.Golden, Golden.Hoplite(), Golden.Acolyte(), Golden.Scarab(), Golden.Herald(), Golden.Ilune(),
            Golden.Aurex(), Golden.Colossus(), Golden.Font(), Golden.Obelisk()),
        .. Number(301, People.Ghosts, Ghosts.Rattlebones(), Ghosts.Bowman(), Ghosts.Wisp(), Ghosts.Warden(), Ghosts.Widow(),
            Ghosts.Morrow(), Ghosts.Ossian(), Ghosts.Crypt(), Ghosts.Belfry()),
        .. Number(401, People.Demons, Demons.Imp(), Demons.Hound(), Demons.Hurler(), Demons.Bat(), Demons.Vessa(),
            Demons.Gorrak(), Demons.Pyrrhax(), Demons.Gate(), Demons.Spire()),
        .. Number(501, People.Cranes, Cranes.PaperBlade(), Cranes.Crane(), Cranes.Dancer(), Cranes.Shadow(), Cranes.Quill(),
            Cranes.Fox(), Cranes.Tsuru(), Cranes.Shrine(), Cranes.Pagoda()),
        .. Number(601, People.Neutral, Wildfolk.Capling(), Wildfolk.Wolf(), Wildfolk.Owl(), Wildfolk.Golem(), Wildfolk.Pip(),
            Wildfolk.Bramble(), Wildfolk.Mossbeard(), Wildfolk.Palisade(), Wildfolk.Hive()),
        new(851, People.Humans, Humans.Granary()),
        new(855, People.Humans, Townsfolk.Wick()),
        new(862, People.Humans, Humans.Postern()),
        new(871, People.Ghosts, Legends.Vesper()),
        new(872, People.Cranes, Legends.Kiri()),
        new(873, People.Golden, Legends.Orichal()),
        new(874, People.Demons, Legends.Cinder()),
        .. Number(112, People.Humans, Humans.Arbalester(), Humans.Outrider(), Humans.Bertrand(), Humans.Hale(), Humans.Wren(),
            Humans.Tobin(), Humans.Kitchen()),
        .. Number(121, People.Humans, Humans.Pavisier(), Humans.SiegeTower(), Humans.Hob(), Humans.Maud(), Humans.Motley(),
            Humans.Semaphore()),
        new(140, People.Humans, Humans.Biscuit()),
        .. Number(212, People.Golden, Golden.Mote(), Golden.MirrorGuard(), Golden.Sphinx(), Golden.Heliostat(), Golden.Phoenix(),
            Golden.Sethe(), Golden.Amarun()),
        .. Number(221, People.Golden, Golden.Urn(), Golden.Scribe(), Golden.Tortoise(), Golden.Khenmu(), Golden.Ankhara(),
            Golden.Parasol()),
        .. Number(312, People.Ghosts, Ghosts.Rat(), Ghosts.Crowe(), Ghosts.Revenant(), Ghosts.Mummy(), Ghosts.Glutton(),
            Ghosts.Watcher(), Ghosts.LastDoor()),
        .. Number(321, People.Ghosts, Ghosts.Patient(), Ghosts.Digby(), Ghosts.Hugh(), Ghosts.Vault(), Ghosts.Skarn(),
            Ghosts.Clock()),
        new(341, People.Ghosts, Ghosts.SkarnHead()),
        .. Number(412, People.Demons, Demons.KegImp(), Demons.Boar(), Demons.Grull(), Demons.Drake(), Demons.Scald(),
            Demons.Malgrim(), Demons.Altar()),
        .. Number(421, People.Demons, Demons.Gunner(), Demons.FireWheel(), Demons.Boiler(), Demons.Nick(), Demons.Wrath(),
            Demons.Mortar()),
        .. Number(512, People.Cranes, Cranes.Kiter(), Cranes.Lurker(), Cranes.Kage(), Cranes.Monk(), Cranes.Nag(),
            Cranes.Yarrow(), Cranes.Tiger()),
        new(521, People.Cranes, Cranes.Frog()),
        .. Number(522, People.Cranes, Cranes.Skater(), Cranes.Sumi(), Cranes.Starch(), Cranes.Sundry(), Cranes.Mime(),
            Cranes.Screen()),
        .. Number(612, People.Neutral, Wildfolk.Mole(), Wildfolk.Hedgehog(), Wildfolk.Hart(), Wildfolk.Puffball(),
            Wildfolk.Troll(), Wildfolk.Magpie(), Wildfolk.Lynx()),
        .. People.All.Select(people => new Unit(900 + people.Race, people, Strongholds.Crystal(people))),
    ];

    /// <summary>The buildings that players put on the field, without the one that is pushed across it.</summary>
    public static IEnumerable<Figure> Built =>
        from unit in Units
        where unit.Id is < FirstOfTheStory and not SiegeTower && unit.Figure.Gait == Gait.Stand
        select unit.Figure;

    public static Unit Named(string model) => Units.First(unit => unit.Figure.Name == model);

    /// <summary>Stands a figure of the roster here, in its people's cloth unless a side is given.</summary>
    public static Carver Place(this Carver at, string model, Pose? pose = null, Paint? side = null, bool onBase = false) =>
        at.Place(Named(model), pose, side, onBase);

    public static Carver Place(this Carver at, Unit unit, Pose? pose = null, Paint? side = null, bool onBase = false)
    {
        at.At(0, onBase ? 0 : -.05, 0)
            .Add(unit.Figure.Posed(pose ?? Stances.Flourish(unit.Figure.Strike), side ?? unit.People.Cloth, onBase));
        return at;
    }

    private static IEnumerable<Unit> Number(int firstId, People people, params Figure[] figures) =>
        figures.Select((figure, i) => new Unit(firstId + i, people, figure, Troops.Contains(firstId + i)));
}
