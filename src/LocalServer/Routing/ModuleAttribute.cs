namespace Arvenhold.LocalServer;

/// <summary>Marks a class whose methods answer routes. It is made when the server starts.</summary>
/// <param name="name">The first two parts of its routes, such as "main.logic_player". None for one that only listens.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ModuleAttribute(string name = "") : Attribute
{
    public string Name => name;
}

/// <summary>
/// Marks a public method of a module as a route. It takes the <see cref="Call"/> or nothing and returns the reply's data;
/// a method without a result answers with an empty map.
/// </summary>
/// <param name="name">The last part of the route, such as "on_enter".</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class RouteAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>
    /// The codes of "content/refusals/codes.json" that its client tells apart. Whatever else is refused reaches players in words.
    /// </summary>
    public string[] Codes { get; init; } = [];

    /// <summary>Lets in callers who are not logged in.</summary>
    public bool Open { get; init; }

    /// <summary>
    /// Names a method that takes the call and does its slow work before the server is locked. The caller is not yet checked
    /// then, and nothing may be changed. The route finds the result in <see cref="Call.Prepared"/>.
    /// </summary>
    public string? Prepare { get; init; }
}
