/*
 * Builds the assets of every arena in ArenaStyle.All and of the one table they share. For each
 * style, Make gathers the facets of the scenery, hands them to a Bakery that traces light against
 * them, and writes the ground as a picture and the rest as models with their light painted on. A
 * template then ties the pieces together by path, so the names written and the names in the
 * templates must agree. MakeTable bakes with the table's furniture alone, because its result
 * serves all arenas.
 */
using Arvenhold.Art.Modelling;
using static System.FormattableString;

namespace Arvenhold.Art.Arenas;

/// <summary>
/// An arena is a template of a picture for the ground and a model for what stands on it, both with their light.
/// </summary>
public sealed class ArenaWorkshop : Workshop
{
    private const string Folder = "BuildOut/ModelPrefabs/scence/", Parts = Folder + "parts/";

    public override string Name => "arenas";

    public override string Summary => "the boards on which battles are fought, and the table under them";

    public override void Make(AssetFolder assets)
    {
        var table = Furniture.Table().Facets;
        MakeTable(assets, table);
        foreach (var style in ArenaStyle.All)
        {
            var (verge, more) = (Furniture.Verge(style).Facets, Furniture.Landmarks(style));
            // Snow goes on before the light, since Lit replaces a facet's paint with its lit
            // colour, and white laid on afterwards would show no shade.
            if (style.IsSnowed)
                verge = Furniture.Snowed(verge);
            // The table's furniture is in here only to cast shadows on this arena; its own model
            // is written by MakeTable.
            var bakery = new Bakery([.. table, .. verge, .. more.SelectMany(landmark => landmark.Model.Facets)]);
            assets.Write($"{Parts}{style.Name}_ground.jpg",
                () => bakery.Ground(Board.Turf, 0, density: 6.2f, new GroundPainter(style).At).ToJpeg(mostKilobytes: 330));
            assets.Write($"{Parts}{style.Name}_verge.glb", () => Model(bakery.Lit(verge)));
            // These names do not hold the arena's, so a landmark that two styles shared would be
            // written twice to one path, each time with another arena's light.
            foreach (var (name, model) in more)
                assets.Write($"{Parts}{name}.glb", () => Model(bakery.Lit(model.Facets)));

            assets.Write($"{Folder}{style.Name}.xml", $"""
                <!-- Made by the art tool's workshop "arenas". -->
                <object name="{style.Name}">
                  <object name="Table" template="{Parts}table"/>
                {Plane("Ground", $"{style.Name}_ground", Board.Turf, 0)}
                  <object name="Verge" template="{Parts}{style.Name}_verge.glb"/>
                  <object name="SceneEffect" template="{Parts}air">
                    <object name="Motes"><ParticleSystem StartColor="{style.Motes}"/></object>
                  </object>
                </object>

                """);
        }
    }

    /// <summary>Four strips around the board, so that no pixel is drawn twice.</summary>
    private static void MakeTable(AssetFolder assets, IReadOnlyList<Facet> furniture)
    {
        var (bakery, turf, table) = (new Bakery(furniture), Board.Turf, Board.Table);
        // The near and far strips run the table's whole length and so own its corners; these two
        // keep to the turf's width, x from -90 to 107.
        var beside = table with { MinX = turf.MinX, MaxX = turf.MaxX };
        (string Name, Plot Plot)[] strips =
        [
            ("near", table with { MaxX = turf.MinX }), ("far", table with { MinX = turf.MaxX }),
            ("own", beside with { MinZ = turf.MaxZ }), ("other", beside with { MaxZ = turf.MinZ }),
        ];
        foreach (var (name, plot) in strips)
        {
            assets.Write($"{Parts}table_{name}.jpg",
                () => bakery.Ground(plot, Board.TableTop, density: 2.5f, GroundPainter.TableAt).ToJpeg(mostKilobytes: 90));
        }
        assets.Write(Parts + "furniture.glb", () => Model(bakery.Lit(furniture)));
        assets.Write(Parts + "table.xml", $"""
            <!-- Made by the art tool's workshop "arenas". -->
            <object name="table">
            {string.Join('\n', strips.Select(strip => Plane(strip.Name, "table_" + strip.Name, strip.Plot, Board.TableTop)))}
              <object name="Furniture" template="{Parts}furniture.glb"/>
            </object>

            """);
    }

    /// <summary>
    /// Invariant keeps the decimal point in any culture: the turf's position is 8.5,0,0, which a
    /// decimal comma would turn into four numbers.
    /// </summary>
    private static string Plane(string name, string picture, Plot plot, float height) => Invariant($"""
          <object name="{name}" position="{plot.Middle.X},{height},{plot.Middle.Y}" scale="{plot.Size.X},1,{plot.Size.Y}">
            <MeshRenderer Shape="Plane" Shader="Unlit/Baked" Texture="{Parts}{picture}.jpg"/>
          </object>
        """);

    /// <summary>The game mirrors x when it reads a model, and these facets lie as the game sees them already.</summary>
    private static byte[] Model(IEnumerable<Facet> facets)
    {
        var scenery = new Part("Scenery", Vector3.Zero);
        scenery.Size(-1, 1, 1).Add(facets);
        return GlbWriter.Write(scenery);
    }
}
