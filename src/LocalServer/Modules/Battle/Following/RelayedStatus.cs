using System.Globalization;
using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>As much of a status as the server needs to know whose crystal has fallen.</summary>
/// <param name="LifeBefore">The owner's life when the status was sent; below 0 when it does not say.</param>
internal sealed record RelayedStatus(int Id, string Parameter, double LifeBefore, AttributeType Attribute,
    AttributeChangeType Change, DamageType Damage, AffectMoveType Move, AffectEventType Event, double Duration)
{
    /// <summary>The text is a row of fields, each ended by '^'; a text among them has its length in front.</summary>
    /// <exception cref="FormatException">It is not.</exception>
    public static RelayedStatus Parse(string text)
    {
        var fields = new Fields(text);

        // In the order in which the client's ArmyStatus writes them. What comes after the duration is of no concern here.
        var status = (
            Id: fields.Int(),
            Caster: fields.Text(),
            SkillId: fields.Int(),
            Parameter: fields.Text(),
            DontRequest: fields.Int(),
            LifeBefore: fields.Number(),
            Attribute: (AttributeType)fields.Int(),
            Change: (AttributeChangeType)fields.Int(),
            ConflictResolution: fields.Int(),
            Damage: (DamageType)fields.Int(),
            Move: (AffectMoveType)fields.Int(),
            Event: (AffectEventType)fields.Int(),
            IsNegative: fields.Int(),
            Duration: fields.Number());
        return new(status.Id, status.Parameter, status.LifeBefore, status.Attribute, status.Change, status.Damage, status.Move,
            status.Event, status.Duration);
    }

    /// <summary>All that a player does to their own side by a status: giving up, and opening or closing the microphone.</summary>
    public static bool IsOwnChoice(string text, bool ofUnit)
    {
        try
        {
            var status = Parse(text);
            return status is { Change: AttributeChangeType.Set, Damage: DamageType.None, Move: AffectMoveType.None }
                and { Event: AffectEventType.None, Duration: 0 }
                && (ofUnit ? status.Attribute == AttributeType.Hp
                    && status.Applied(1, 1) == 0 : status.Attribute == AttributeType.IsOpenVoice);
        }
        catch (Exception flaw) when (flaw is FormatException or OverflowException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>
    /// What the status makes of its attribute. Shares of the caster's attack are not known here, and change nothing.
    /// </summary>
    public double Applied(double value, double origin)
    {
        double amount = double.Parse(Parameter, CultureInfo.InvariantCulture);
        return Change switch
        {
            AttributeChangeType.None or AttributeChangeType.Set => amount,
            AttributeChangeType.Add => value + amount,
            AttributeChangeType.Sub => value - amount,
            AttributeChangeType.AddRatio => value + origin * amount / 100,
            AttributeChangeType.SubRatio => value - origin * amount / 100,
            _ => value,
        };
    }

    private sealed class Fields(string text)
    {
        private int _at;

        public int Int() => (int)Number();

        public double Number() => double.Parse(Take(text.IndexOf('^', _at) - _at), CultureInfo.InvariantCulture);

        public string Text() => Int() is > 0 and var length ? Take(length) : "";

        private string Take(int length)
        {
            if (length < 0 || length >= text.Length - _at)
                throw new FormatException("The status is cut short.");
            _at += length + 1;
            return text.Substring(_at - length - 1, length);
        }
    }
}
