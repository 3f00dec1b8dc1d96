namespace Arvenhold.Client.UI;

/// <summary>Marks a loading indicator, and lends it the helpers of its base. For scripts only.</summary>
public sealed class TWLoading : Controller;
