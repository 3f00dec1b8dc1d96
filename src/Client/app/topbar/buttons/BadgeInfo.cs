using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>The badge of a lobby item or a bar button: "0" for none, else its look and what it counts, as in "2_4".</summary>
public readonly record struct BadgeInfo(RedPointType ShowType, RedPointinfoType InfoType)
{
    public static BadgeInfo? Parse(string text) => text.Split('_') switch
    {
        ["0"] => null,
        [var look, var kind] when int.TryParse(look, out int showType) && int.TryParse(kind, out int infoType) =>
            new BadgeInfo((RedPointType)showType, (RedPointinfoType)infoType),
        _ => throw new FormatException($"\"{text}\" names no badge."),
    };

    /// <summary>Gives the text back, or throws a <see cref="FormatException"/>.</summary>
    public static string Checked(string text)
    {
        Parse(text);
        return text;
    }

    public void ApplyTo(RedPointCtrl badge)
    {
        badge.ShowType = ShowType;
        badge.UpdateType(InfoType);
    }
}
