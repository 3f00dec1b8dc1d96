namespace Arvenhold.Client.Res;

/// <summary>
/// Writes a row of dots into a label, one more every few fixed steps, and starts over.
/// The loading screen has other dots.
/// For scripts only.
/// </summary>
public sealed class LoadingTipAni : Component
{
    /// <summary>The fixed steps that each dot takes.</summary>
    public int timeDuration = 5;

    public Text contentLabel = null!;
    public string content = "....";

    private int time;
    private int count;

    protected override void OnStart() => time = timeDuration * 2;

    protected override void OnFixedStep()
    {
        count = time / timeDuration;
        time = count >= content.Length ? 0 : time + 1;
        if (contentLabel.Value.Length != count)
            contentLabel.Value = content[..count];
    }
}
