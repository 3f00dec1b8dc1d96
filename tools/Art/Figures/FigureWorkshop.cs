using Arvenhold.Art.Modelling;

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
            int triangles = figure.Root.Tree.Sum(part => part.Facets.Count);
            if (triangles is < FewestTriangles or > MostTriangles)
                Console.WriteLine($"{figure.Name} has {triangles} triangles; a figure has {FewestTriangles} to {MostTriangles}.");
            assets.Write($"BuildOut/ArmyAnimator/auto/{figure.Name}/{figure.Name}.glb",
                GlbWriter.Write(figure, Clip.AllOf(figure)));
        }
        foreach (var flag in People.All.Select(Strongholds.FlagStaff))
            assets.Write($"BuildOut/ModelPrefabs/Flag/{flag.Name}.glb", GlbWriter.Write(flag, []));
    }
}
