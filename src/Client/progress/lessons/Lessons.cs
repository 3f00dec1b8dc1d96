namespace Arvenhold.Client.Progress;

/// <summary>
/// The lessons' battles and the guide that goes along with each, as the server numbers them. The screens that show a guide know
/// its steps.
/// </summary>
internal static class Lessons
{
    public const string FirstBattle = "1001", SecondBattle = "1002", LastBattle = "1004";

    /// <summary>After the lessons the last one's number belongs to a guide of the story.</summary>
    public const int FirstGuide = 1, SecondGuide = 23, LastGuide = 13;
}
