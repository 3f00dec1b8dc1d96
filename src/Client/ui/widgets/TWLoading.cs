namespace Arvenhold.Client.UI;

/// <summary>Marks a loading indicator for scripts, and lends them the helpers of its base.</summary>
public sealed class TWLoading : Controller;
