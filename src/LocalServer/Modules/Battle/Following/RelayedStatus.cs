using System.Globalization;
using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>As much of a status as the server needs to follow a battle.</summary>
/// <param name="LifeBefore">The owner's life when the status was sent; below 0 when it does not say.</param>
/// <param name="Duration">Seconds, or a <see cref="SkillDurationType"/>.</param>
internal sealed record RelayedStatus(int Id, string Caster, int CasterBid, int SkillId, string Parameter, double LifeBefore,
    AttributeType Attribute, AttributeChangeType Change, AttributeConflictResolution Conflict, DamageType Damage, AffectMoveType Move,
    AffectEventType Event, bool IsNegative, double Duration, bool IsDispellable)
{
    public bool Lasts => Duration != 0;

    public bool Sets => Change is AttributeChangeType.None or AttributeChangeType.Set;

    /// <summary>The text is a row of fields, each ended by '^'; a text among them has its length in front.</summary>
    /// <exception cref="FormatException">It is not.</exception>
    public static RelayedStatus Parse(string text)
    {
        var fields = new Fields(text);
        int id = fields.Int();
        string caster = fields.Text();
        var skill = fields.Int();
        var parameter = fields.Text();
        _ = fields.Int();
        var life = fields.Number();
        var attribute = (AttributeType)fields.Int();
        var change = (AttributeChangeType)fields.Int();
        var conflict = (AttributeConflictResolution)fields.Int();
        var damage = (DamageType)fields.Int();
        var move = (AffectMoveType)fields.Int();
        var happening = (AffectEventType)fields.Int();
        var (isNegative, duration) = (fields.Int() == 1, fields.Number());
        _ = (fields.Text(), fields.Text(), fields.Int(), fields.Int());
        bool isDispellable = fields.Int() == 1;
        return new(id, caster, BidOfCaster(caster), skill, parameter, life, attribute, change, conflict, damage, move, happening, isNegative, duration,
            isDispellable);
    }

    /// <summary>Reads a caster record on its own.</summary>
    public static int BidOfCaster(string record)
    {
        var fields = new Fields(record);
        _ = (fields.Text(), fields.Text());
        return fields.Int();
    }

    /// <summary>All that a player does to their own side by a status: giving up, and opening or closing the microphone.</summary>
    public static bool IsOwnChoice(string text, bool ofUnit)
    {
        try
        {
            var status = Parse(text);
            return status is { Change: AttributeChangeType.Set, Damage: DamageType.None, Move: AffectMoveType.None }
                and { Event: AffectEventType.None, Lasts: false }
                && (ofUnit ? status.Attribute == AttributeType.Hp && status.Applied(1, 1) == 0 : status.Attribute == AttributeType.IsOpenVoice);
        }
        catch (Exception flaw) when (flaw is FormatException or OverflowException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Whether this one, on the same owner, ends the other. Every client does that by itself, and no command tells of it.</summary>
    public bool Ousts(RelayedStatus other) => other.Lasts && Event switch
    {
        AffectEventType.ClearAllStatus => other is { IsDispellable: true, Attribute: not AttributeType.BeatBackShield },
        AffectEventType.ClearNegtiveAffect => other.IsNegative,
        AffectEventType.ClearBleedingAffect => other.Damage == DamageType.Bleeding,
        AffectEventType.ClearFlag => other.Attribute == AttributeType.Flag,
        _ when Damage == DamageType.Bleeding => other.Damage == DamageType.Bleeding, // Wounds never add up.
        _ when Attribute != AttributeType.None && Conflict == AttributeConflictResolution.CoverWithRestoreOld =>
            other.Attribute == Attribute,
        _ when IsOfAura => other.IsOfAura && IsTwinOf(other), // It is given again only to who has left the aura meanwhile.
        _ => Move != AffectMoveType.None && other.Move != AffectMoveType.None, // A unit is in one movement at a time.
    };

    /// <summary>Whether it goes when that unit does.</summary>
    public bool HangsOn(string bid) => (LastsUntil(SkillDurationType.UntilCasterDead) || IsOfAura) && ValueText.Of(CasterBid) == bid;

    /// <summary>Each blow says what it leaves of a shield. That goes with the last one.</summary>
    public bool IsShield => Attribute is AttributeType.ShieldValue or AttributeType.BeatBackShield;

    public bool LastsUntil(SkillDurationType ending) => Duration == (int)ending;

    public bool IsOfAura => LastsUntil(SkillDurationType.UntilOffTheCasterSkillRange);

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

    private bool IsTwinOf(RelayedStatus other) => (CasterBid, SkillId, Attribute, Event, Move, Parameter)
        == (other.CasterBid, other.SkillId, other.Attribute, other.Event, other.Move, other.Parameter);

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
