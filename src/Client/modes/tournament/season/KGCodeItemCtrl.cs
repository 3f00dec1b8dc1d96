/*
 * Draws a ticket's code as a row of digit pictures, one child for each digit, and shows the mark
 * if its status is Won.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A lottery ticket, with a mark if it has won.</summary>
public sealed class KGCodeItemCtrl : Component
{
    public const int Won = 1;

    public SceneObject NumContent = null!, ShotObj = null!;

    public static KGCodeItemCtrl CreateItem(SceneObject contentAnchor, string code, int status)
    {
        var ticket = LogicUtils.AddChild<KGCodeItemCtrl>(contentAnchor, KnockoutGameSceneCtrl.Templates + "Guess/KGTicket")!;
        ticket.init(code, status);
        return ticket;
    }

    public void init(string code, int status)
    {
        // Other characters are dropped: "12-34" is drawn as 1234.
        foreach (char digit in code.Where(char.IsAsciiDigit))
            KGSeasonNumItemCtrl.CreateItem(NumContent, digit);
        ShotObj.Active = status == Won;
    }
}
