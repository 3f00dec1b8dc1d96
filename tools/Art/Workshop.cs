namespace Arvenhold.Art;

/// <summary>
/// Makes one family of assets. The same code must give the same bytes, so that only real changes reach the repository.
/// </summary>
public abstract class Workshop
{
    /// <summary>The word that asks for this workshop on the command line.</summary>
    public abstract string Name { get; }

    public abstract string Summary { get; }

    public abstract void Make(AssetFolder assets);
}
