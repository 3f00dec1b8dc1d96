using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>Says whose methods a script may replace: those of the client's own classes, with a few exceptions.</summary>
public static class ZrLuaConfigCallCSharp
{
    private static readonly string[] ExcludedNames = [nameof(ObjectPoolManager), "Steam", "Expression.Operand"];

    public static bool IsExludedHotfix(Type type) => ExcludedNames.Any((type.FullName ?? type.Name).Contains);

    public static bool IsHotfixable(Type type) => type.Assembly == typeof(Startup).Assembly && !IsExludedHotfix(type);
}
