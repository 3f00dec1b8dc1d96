namespace Arvenhold.Art;

/// <summary>
/// Makes one family of assets. The same code must give the same bytes, so that only real changes reach the repository.
/// </summary>
public abstract class Workshop
{
    /// <summary>The word that asks for this workshop on the command line.</summary>
    public abstract string Name { get; }

    public abstract string Summary { get; }

    /// <summary>Whether it looks at what other workshops have made, and so has to run after them.</summary>
    public virtual bool UsesOtherWork => false;

    public abstract void Make(AssetFolder assets);
}

/// <summary>Stops the work for a reason that its message tells in full, such as a font or a program that is missing.</summary>
public sealed class WorkshopException(string message) : Exception(message);
