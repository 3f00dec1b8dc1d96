namespace Arvenhold.Client.Modes;

/// <summary>
/// Types a text into a label, a letter every few fixed steps. Set <see cref="time"/> to 0 when typing begins.
/// For scripts only.
/// </summary>
public sealed class ShowPlotText : Component
{
    public Text contentLabel = null!;
    public string content = "";

    /// <summary>Fixed steps for each letter.</summary>
    public int timeDuration = 5;

    public int time;
    public bool beginShowContent, showAll, hasFinished;

    protected override void OnStart() => contentLabel.Value = "";

    protected override void OnFixedStep()
    {
        int typed = showAll ? content.Length : Math.Min(time / Math.Max(timeDuration, 1) + 1, content.Length);
        if (showAll || (beginShowContent && typed > contentLabel.Value.Length))
        {
            contentLabel.Value = content[..typed];
            hasFinished = typed == content.Length;
        }
        time++;
    }
}
