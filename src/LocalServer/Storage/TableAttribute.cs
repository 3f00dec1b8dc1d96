namespace Arvenhold.LocalServer;

/// <summary>Gives a class tables of its own. They are brought up to date before it is made.</summary>
/// <param name="owner">Under this name the database keeps how many of the steps it has seen.</param>
/// <param name="steps">Each is SQL. One that players have run never changes: append another.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string owner, params string[] steps) : Attribute
{
    public string Owner => owner;

    public string[] Steps => steps;
}
