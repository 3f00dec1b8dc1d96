/*
 * Writes models as GLB files through the asset folder. Make takes the units' figures and then the
 * towers, lets HoldUp and LayTimber add to the base where they apply, and only then counts
 * triangles and writes. Flags follow, without clips or a count.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

public sealed class FigureWorkshop : Workshop
{
    private const int FewestTriangles = 200, MostTriangles = 1500;

    public override string Name => "figures";

    public override string Summary => "the units' models with their clips, the crystals and the flags";

    public override void Make(AssetFolder assets)
    {
        foreach (var figure in Roster.Units.Select(unit => unit.Figure).Concat(People.All.SkipLast(1).Select(Strongholds.Tower)))
        {
            if (figure.Gait == Gait.Fly)
                HoldUp(figure);
            if (Roster.Built.Contains(figure))
                LayTimber(figure);
            int triangles = figure.Root.Tree.Sum(part => part.Facets.Count);
            // A count outside 200 to 1500 is only printed; the model is written all the same.
            if (triangles is < FewestTriangles or > MostTriangles)
                Console.WriteLine($"{figure.Name} has {triangles} triangles; a figure has {FewestTriangles} to {MostTriangles}.");
            assets.Write($"BuildOut/ArmyAnimator/auto/{figure.Name}/{figure.Name}.glb",
                GlbWriter.Write(figure, Clip.AllOf(figure)));
        }
        foreach (var flag in People.All.Select(Strongholds.FlagStaff))
            assets.Write($"BuildOut/ModelPrefabs/Flag/{flag.Name}.glb", GlbWriter.Write(flag, []));
    }

    /// <summary>A rod carries what flies, as on any gaming table, or nobody would know whose base is whose.</summary>
    private static void HoldUp(Figure figure)
    {
        // Dividing by Scale turns the located height into the units the base is carved in. A
        // flying figure without a Body joint would throw here.
        double height = figure.Locate(Joint.Body, new Pose())!.Value.Y / figure.Scale;
        figure.Base.Rod(Team, (0, .07, 0), (0, height - .15, 0), .045);
    }

    /// <summary>What a player builds stands on a square of timber, and what belongs to a camp on round stone.</summary>
    private static void LayTimber(Figure figure)
    {
        // Five planks share 2.3, so each has .46 and is cut to .42, which leaves .04 between
        // neighbours.
        const double half = 1.15, plank = 2 * half / 5;
        figure.Base.Row(5, (plank, 0, 0)).Box(PaleWood, (0, .02, 0), (plank - .04, .05, 2 * half));
        figure.Base.Around(4).Box(Wood, (0, .06, half), (2 * half, .12, .14)).Box(Team, (half, .18, half), (.26, .36, .26));
    }
}
