using System.Reflection;

namespace Arvenhold.Client.Res;

/// <summary>
/// What scripts can count on. The binding works by reflection and generates nothing from these lists; a test holds it to them.
/// </summary>
public static class ZrLuaConfigCallCSharp
{
    private const BindingFlags DeclaredPublic =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    private static readonly string[] ExcludedNames = [nameof(ObjectPoolManager), "Steam", "Expression.Operand"];

    /// <summary>The engine's controls and tweens, which scripts call.</summary>
    public static IEnumerable<Type> LuaCallCSharp => typeof(World).Assembly.GetExportedTypes()
        .Where(type => type.IsAssignableTo(typeof(UIComponent)) || type.Name.Contains(nameof(Tween)))
        .Where(type => !type.IsGenericTypeDefinition && !type.IsNested);

    /// <summary>The callbacks that the client declares, holds, takes or gives, for which scripts may hand in functions.</summary>
    public static IEnumerable<Type> CSharpCallLua => Client.GetExportedTypes().SelectMany(TypesNamedBy)
        .Select(type => type.IsByRef ? type.GetElementType()! : type)
        .Where(type => type.IsSubclassOf(typeof(MulticastDelegate)) && !type.ContainsGenericParameters && !IsExludedHotfix(type))
        .Distinct();

    /// <summary>The classes whose methods scripts may replace.</summary>
    public static IEnumerable<Type> ByNameSpace => Client.GetTypes().Where(type => !IsExludedHotfix(type));

    private static Assembly Client => typeof(ZrLuaConfigCallCSharp).Assembly;

    public static bool IsExludedHotfix(Type type) => ExcludedNames.Any((type.FullName ?? type.Name).Contains);

    private static IEnumerable<Type> TypesNamedBy(Type type) =>
    [
        type,
        .. type.GetFields(DeclaredPublic).Select(field => field.FieldType),
        .. type.GetMethods(DeclaredPublic).SelectMany(method => method.GetParameters().Append(method.ReturnParameter))
            .Select(parameter => parameter.ParameterType),
    ];
}
