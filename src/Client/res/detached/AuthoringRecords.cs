namespace Korvane;

// What the tool that detaches pictures leaves in templates. The game only carries it.

public enum KorvaneIssueLevel { Advice, Warning, Critical }

public enum LoadingOrder { BreadthFirst, DepthFirst }

/// <summary>For scripts only.</summary>
public sealed class KorvaneIssue
{
    public int code;
    public KorvaneIssueLevel level;
    public Component? component;
    public Asset? asset;
    public string analysis = "";
    public Action? fixingMethod;
    public Func<bool>? confirmCallback;
}

/// <summary>For scripts only.</summary>
public sealed class KorvaneOptimizer : Component
{
    /// <summary>In which the tool walks the template.</summary>
    public LoadingOrder order;
}
