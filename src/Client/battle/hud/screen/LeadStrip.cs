namespace BattleLogic;

/// <summary>
/// On the strip that says who leads, with 1 for the own side: whoever is ahead stays bright and wears a crown, the other one dims.
/// </summary>
public sealed class LeadStrip : Component
{
    /// <summary>Half a length counts as 1. Less than the first is no lead, more than the second a plain one.</summary>
    private const float Slight = 0.2f, Plain = 0.4f;

    private const float Darkening = 0.6f;

    public Slider Strip = null!;
    public Image Own = null!, Other = null!, OwnCrown = null!, OtherCrown = null!;

    protected override void OnAwake()
    {
        Strip.ValueChanged.AddListener(Show);
        Show(Strip.Value);
    }

    private void Show(float share)
    {
        float lead = share * 2 - 1;
        Crown(OwnCrown, Other, "other", lead);
        Crown(OtherCrown, Own, "own", -lead);
    }

    /// <summary>The loser's part darkens, and never lets the other colour shine through.</summary>
    private static void Crown(Image crown, Image loser, string color, float lead)
    {
        float certainty = Math.Clamp((lead - Slight) / (Plain - Slight), 0, 1);
        crown.Color = crown.Color.WithAlpha(certainty);
        loser.Color = Color.Lerp(Theme.Color(color), Color.Black, Darkening * certainty);
    }
}
