namespace BattleLogic;

/// <summary>
/// What played spells do is for the authority to say. If it drops out before its word has left it, the spell would be paid for
/// and do nothing, so the others remember what they would have asked for, and whoever gets the authority next asks for it.
/// </summary>
internal sealed class UnansweredSpells
{
    /// <summary>The summoned come half a second after the spell, and words travel in batches.</summary>
    private const float LongestAnswer = 1;

    private readonly List<(NetCasterData Spell, float Time, Action Ask)> _asks = [];
    private readonly HashSet<int> _answered = [];
    private float _heardAt;

    /// <summary>The authority has spoken, and whatever it has not done for long by now, it is not going to do.</summary>
    public void Hear() => _heardAt = Clock.SceneTime;

    /// <summary>A spell that is seen to work has been answered, whether or not this client is as far.</summary>
    public void Answer(int spell) => _answered.Add(spell);

    /// <param name="sign">What the units carry that the spell has summoned.</param>
    public void Answer(string sign) =>
        _asks.RemoveAll(ask => SkillController.SummonSignOf(ask.Spell.pid, ask.Spell.prid, ask.Spell.bid) == sign);

    /// <summary>Whether a spell has cast it that nobody has seen work yet. Asked of every blow, so it is cheap.</summary>
    public bool IsOpen(NetCasterData caster) => !_answered.Contains(caster.bid)
        && BattleCardManager.inst.DicAllCards.GetValueOrDefault(caster.prid)?.Type == CardType.Skill;

    public void Note(NetCasterData caster, Action ask)
    {
        _asks.RemoveAll(IsOld);
        _asks.Add((caster, Clock.SceneTime, ask));
    }

    /// <summary>For whoever has the authority from now on.</summary>
    public void AskAgain()
    {
        var asks = _asks.FindAll(ask => !IsOld(ask) && !_answered.Contains(ask.Spell.bid));
        _asks.Clear();
        asks.ForEach(ask => ask.Ask());
    }

    private bool IsOld((NetCasterData Spell, float Time, Action Ask) ask) => ask.Time < _heardAt - LongestAnswer;
}
