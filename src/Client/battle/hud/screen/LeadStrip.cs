namespace BattleLogic;

/// <summary>
/// On the strip that says who leads, with 1 for the own side: whoever is ahead stays bright and wears a crown, the other one dims.
/// The plate below says it in words.
/// </summary>
public sealed class LeadStrip : Component
{
    /// <summary>
    /// Half a length counts as 1. Less than the first is no lead. More than the second is a clear one, which eight of ten battles keep.
    /// </summary>
    private const float Slight = 0.2f, Clear = 0.55f;

    /// <summary>How far a lead must fall back before the words change again.</summary>
    private const float Constancy = 0.1f;

    private const float Darkening = 0.6f;

    public Slider Strip = null!;
    public Image Own = null!, Other = null!, OwnCrown = null!, OtherCrown = null!, Plate = null!;
    public Text Words = null!;

    private bool _tells;

    /// <summary>0 for none, 1 for a slight lead and 2 for a clear one; below 0 the other side's.</summary>
    private int? _told;

    /// <summary>Off while there is nothing to tell. Whoever looks on is on neither side, and reads no words.</summary>
    public bool Tells
    {
        get => _tells;
        set
        {
            _tells = value;
            Plate.SceneObject.Active = value && BattleFieldController.inst is not { IsWatched: true };
        }
    }

    protected override void OnAwake()
    {
        Strip.ValueChanged.AddListener(Show);
        Show(Strip.Value);
        Tells = false;
    }

    private void Show(float share)
    {
        float lead = share * 2 - 1;
        Crown(OwnCrown, Other, "other", lead);
        Crown(OtherCrown, Own, "own", -lead);
        Tell(lead);
    }

    /// <summary>The loser's part darkens, and never lets the other colour shine through.</summary>
    private static void Crown(Image crown, Image loser, string color, float lead)
    {
        float certainty = Math.Clamp((lead - Slight) / (Clear - Slight), 0, 1);
        crown.Color = crown.Color.WithAlpha(certainty);
        loser.Color = Color.Lerp(Theme.Color(color), Color.Black, Darkening * certainty);
    }

    private void Tell(float lead)
    {
        int told = _told ?? 0, side = Math.Sign(lead), before = told * side;
        float size = Math.Abs(lead);
        int now = size >= (before > 1 ? Clear - Constancy : Clear) ? 2 : size >= (before > 0 ? Slight - Constancy : Slight) ? 1 : 0;
        if (_told == now * side)
            return;
        _told = now * side;
        Words.SetText(_told switch
        {
            0 => LangDicBattlefield.leadNone.value,
            1 => LangDicBattlefield.leadOwnSlight.value,
            2 => LangDicBattlefield.leadOwnClear.value,
            -1 => LangDicBattlefield.leadEnemySlight.value,
            _ => LangDicBattlefield.leadEnemyClear.value,
        });
        Plate.Color = Theme.Color(now == 0 ? "text-second" : side > 0 ? "own" : "other");
    }
}
