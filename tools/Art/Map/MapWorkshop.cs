/*
 * Builds the story's map assets in one pass: marks, piece pictures, two painted JPEGs and the XML
 * of four layers. Make reads the locations into a Land, sets a town on each site and lets Scatter
 * place the rest. It then writes every piece as a PNG and reads it back, since the painters draw
 * with those decoded images. The same standings feed the painters and the XML nodes, which keeps
 * the world map and the local map in agreement.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static System.FormattableString;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Map;

public sealed class MapWorkshop : Workshop
{
    private const string Layers = "BuildOut/Art/WorldMaps/Layers/Baked/", GroundPicture = "BuildOut/Textures/Map/Ground.jpg";
    private const string Locations = "../src/LocalServer/content/story/locations.json";

    /// <summary>Pixels to a map unit, in the ground of the local map and on the world map.</summary>
    private const float GroundScale = .8f, WorldScale = .355f;

    private static readonly Vector2 WorldSize = new(2304, 1296);

    /// <summary>
    /// X and Y are map units, and Size multiplies 640 by 280, so 1.3 gives 832 by 364. The last
    /// three are small and lie near the middle; the others keep to the edges.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] Clouds =
    [
        (-2050, 1250, 1.3f), (-1150, 1380, 1), (450, 1420, 1.2f), (1650, 1350, 1.3f), (2250, 650, 1),
        (2200, -650, 1.1f), (1150, -1450, 1.2f),
        (-900, -1430, 1), (-2250, -650, 1.1f), (-2250, 300, 1), (150, -330, .7f), (-60, 560, .8f), (1380, 830, .7f),
    ];

    public override string Name => "map";

    public override string Summary => "the story's world map, the layers of its local map, and the marks on both";

    public override void Make(AssetFolder assets)
    {
        MapSprites.Make(assets);
        var land = new Land(assets.Read(Locations));
        var towns = land.Sites.Select(site => new Standing(Towns.Of(site), site.At + Land.TownOffset)).ToList();
        var scenery = Scatter.Over(land);
        var pieces = Pieces.ByName.Values.Concat(towns.Select(town => town.Piece)).ToList();
        pieces.ForEach(piece => assets.Write(piece.Path + ".png", piece.Render));
        // This must follow the writes above. Pieces are records compared by value, so two sites
        // with the same name would give equal keys and ToDictionary would throw.
        var pictures = pieces.ToDictionary(piece => piece, piece => SKImage.FromEncodedData(assets.Read(piece.Path + ".png")));

        assets.Write(GroundPicture, () =>
        {
            var ground = new Picture(Land.Size.X, Land.Size.Y, GroundScale);
            ground.Canvas.Translate(Land.Size.X / 2, Land.Size.Y / 2);
            // Map coordinates have their origin in the middle, hence the translation before
            // painting. Only the ground is painted here, because the pieces of the local map
            // become nodes in the Surface and Artifact layers.
            new LandPainter(land, ground.Canvas, piece => pictures[piece]).Ground(Land.Size / 2, [.. scenery, .. towns]);
            return ground.ToJpeg(80);
        });
        assets.Write("BuildOut/Textures/Map/WorldMap/map_L.jpg", () =>
        {
            var sheet = new Picture(WorldSize.X, WorldSize.Y, 1);
            sheet.At(WorldSize.X / 2, WorldSize.Y / 2 - 6, WorldScale, () =>
            {
                var painter = new LandPainter(land, sheet.Canvas, piece => pictures[piece]);
                // Dividing by the scale turns half the sheet's pixels into map units, about 3245
                // by 1825. This map is a single picture, so Stand has to paint the pieces into it
                // as well.
                painter.Ground(WorldSize / WorldScale / 2, [.. scenery, .. towns]);
                painter.Stand([.. scenery, .. towns]);
            });
            return Framed(sheet).ToJpeg(84);
        });

        assets.Write(Layers + "Ground.xml",
            Layer("Ground",
            [
                $"""<object name="Land"><RawImage texture="{GroundPicture}" catchesPointer="false"/></object>""",
            ]));
        assets.Write(Layers + "Surface.xml",
            Layer("Surface", scenery.Select(thing => Node(thing, $"""<Image sprite="{thing.Piece.Path}"/>""", "map-node"))));
        assets.Write(Layers + "Artifact.xml",
            Layer("Artifact", towns.Select(town => Node(town, $"""<RawImage texture="{town.Piece.Path}.png"/>""", "map-town"))));
        assets.Write(Layers + "Sky.xml", Layer("Sky", Clouds.Select(cloud => Invariant($"""
            <object name="cloud" style="map-cloud" at="{cloud.X},{cloud.Y}" size="{640 * cloud.Size:0},{280 * cloud.Size:0}"/>
            """))));
    }

    /// <summary>
    /// The join repeats the two-space indent, so each node lines up under the component. Only the
    /// Sky level gets the parallax component.
    /// </summary>
    private static string Layer(string level, IEnumerable<string> nodes) => $"""
        <!-- Written by the workshop "map". -->
        <object name="{level}" layer="UI">
          <{(level == "Sky" ? "Zr2DMapParallaxLayer" : "Zr2DMapLayer")} layerLevel="{level}"/>
          {string.Join("\n  ", nodes)}
        </object>

        """;

    private static string Node(Standing thing, string graphic, string style)
    {
        // A standing is placed by its foot but a node by its middle, so the scaled rise is added.
        // A grove of 2.7 by 2.5 with a foot of .6, standing at (100, 200), gets the size 119,110
        // and the place 100,229.
        var (size, at) = (thing.Piece.Size * thing.Scale, thing.At + new Vector2(0, thing.Piece.Rise * thing.Scale));
        string name = Path.GetFileName(thing.Piece.Path);
        return Invariant($"""
            <object name="{name}" style="{style}" at="{at.X:0},{at.Y:0}" size="{size.X:0},{size.Y:0}">{graphic}</object>
            """);
    }

    /// <summary>Makes a chart of the picture: a compass rose, a scale round the edge, and the lantern's light.</summary>
    private static Picture Framed(Picture sheet)
    {
        // Here the lobby leaves the sea free, whichever side the language gives the lessons and the hall.
        const float X = 1985, Y = 1000;
        var ink = Hex(0xE8D6A4);
        sheet.Stroke(Shape.Circle(X, Y, 56), ink.Fade(.6f), 2).Stroke(Shape.Circle(X, Y, 48), ink.Fade(.35f), 1.2f)
            .Solid(Shape.Star(X, Y, 50, 11, 4).Rotate(45, X, Y), Material.Bronze, 7, Profile.Chisel)
            .Solid(Shape.Star(X, Y, 76, 15, 4), Material.Brass, 9, Profile.Chisel).Rivet(X, Y, 5.5f);
        // The dark glow goes on first, so that the pale band of 40 covers it at the edge and stays
        // bright.
        sheet.InnerGlow(sheet.Area(), Night.Fade(.8f), 120).Fill(sheet.Area() - sheet.Area(40), Hex(0xC9B080));
        // Each step draws 48 of ink and leaves 48 bare. The sides share the loop and simply stop
        // earlier: on 2304 by 1296 the long edges get 23 bars and the short ones 13.
        for (float along = 40; along < sheet.Width - 88; along += 96)
        {
            sheet.Fill(Shape.Box(along, 26, 48, 12) + Shape.Box(along, sheet.Height - 38, 48, 12), PaperInk);
            if (along < sheet.Height - 80)
                sheet.Fill(Shape.Box(26, along, 12, 48) + Shape.Box(sheet.Width - 38, along, 12, 48), PaperInk);
        }
        // Insets of 39 and 25 enclose the bars, which run from 26 to 38.
        return sheet.Stroke(sheet.Area(39), PaperInk, 2).Stroke(sheet.Area(25), PaperInk, 2);
    }
}
