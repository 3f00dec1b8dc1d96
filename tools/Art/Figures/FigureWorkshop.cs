using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

public sealed class FigureWorkshop : Workshop
{
    private const int FewestTriangles = 300, MostTriangles = 1500;

    public override string Name => "figures";

    public override string Summary => "the units' models with their clips, the crystals and the flags";

    public override void Make(AssetFolder assets)
    {
        foreach (var figure in Roster.Units.Select(unit => unit.Figure))
        {
            if (figure.Gait == Gait.Fly)
                HoldUp(figure);
            int triangles = figure.Root.Tree.Sum(part => part.Facets.Count);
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
        double height = figure.Locate(Joint.Body, new Pose())!.Value.Y / figure.Scale;
        figure.Base.Rod(Team, (0, .07, 0), (0, height - .15, 0), .045);
    }
}
