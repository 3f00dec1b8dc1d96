namespace Arvenhold.Client.Core;

/// <summary>A record that copies its public fields. It needs a constructor without arguments.</summary>
public class BaseCloneableObj : ICloneable
{
    /// <summary>Arrays and cloneable records are cloned. Lists and dictionaries are shared: deck screens rely on it.</summary>
    public virtual object Clone()
    {
        var copy = Activator.CreateInstance(GetType(), nonPublic: true)!;
        foreach (var field in PublicFields.Of(GetType()))
        {
            if (field.IsStatic)
                continue;
            var value = field.GetValue(this);
            if (!field.FieldType.IsAssignableTo(typeof(ICloneable)))
                field.SetValue(copy, value);
            else if (value is ICloneable cloneable)
                field.SetValue(copy, cloneable.Clone());
        }

        return copy;
    }
}
