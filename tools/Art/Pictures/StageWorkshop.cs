using Arvenhold.Art.Figures;
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Pictures;

public sealed class StageWorkshop : Workshop
{
    /// <summary>The robber's face; she has no card.</summary>
    private const int Magpie = 860;

    /// <summary>The cards whose figures lead an army of the story or can be worn as a face. A face has its card's id.</summary>
    private static readonly int[] Foes =
        [101, 201, 205, 301, 304, 305, 306, 313, 325, 405, 406, 414, 417, 504, 506, 601, 602, 604, 606, 607, 616, 855];

    public override string Name => "stages";

    public override string Summary => "the faces of the story's foes, and the stars of a result";

    public override void Make(AssetFolder assets)
    {
        foreach (var foe in Roster.Units.Where(unit => Foes.Contains(unit.Id)).Append(new(Magpie, People.Neutral, Townsfolk.Magpie())))
            PortraitWorkshop.WriteFace(assets, foe.Id, foe);

        var star = Star(64, 67, 60, 29).Grow(1);
        var stars = new Atlas(assets, "BuildOut/Sprite/UIBattleAtlas", compact: true);
        stars.Add("MapIcon_star_1", new Picture(128, 128).Solid(star, Material.Gold, 32, Profile.Chisel, 2));
        stars.Add("MapIcon_star_0", new Picture(128, 128).Plaque(star, Material.Iron, Material.Paint(Palette.Sunk), 4.5f));
        new Atlas(assets, "BuildOut/Sprite/UI", compact: true)
            .Add("StrategyBtn", new Picture(64, 64).Solid(Glyphs.Named("map").Fit(32, 31, 56), Material.Ivory, 1.8f, line: 1.2f));
    }
}
