using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>A method that a template named for an event. Without a fixed argument it may take the event's value.</summary>
internal sealed record NamedHandler(Component Target, MethodInfo Method, object? FixedArgument)
{
    public bool TakesValue { get; } = FixedArgument == null && Method.GetParameters().Length > 0;

    public void Call(object? value)
    {
        if (!Target.IsDestroyed)
            Methods.CallGuarded(Target, Method, FixedArgument ?? value);
    }
}
