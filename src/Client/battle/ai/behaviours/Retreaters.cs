/*
 * Each behaviour sets, in InitAI, the health ratio at which a threat makes it retreat, and leaves
 * the choice of targets to its base class.
 */
namespace BattleLogic;

// Behaviours that fall back to their own half while an enemy threatens them: always, or once they are hurt.

public sealed class ExAIRetreat : BaseAI
{
    protected override void InitAI() => _kRetreatHPRatioWhenThreated = 1;
}

public sealed class ExAITactful : BaseAI
{
    /// <summary>
    /// Shared by all the Tactful behaviours, so a change here moves them together.
    /// </summary>
    internal const float RetreatRatio = 0.6f;

    protected override void InitAI() => _kRetreatHPRatioWhenThreated = RetreatRatio;
}

public sealed class ExAITactfulWithSearchWeak : ExAISearchWeak
{
    protected override void InitAI() => _kRetreatHPRatioWhenThreated = ExAITactful.RetreatRatio;
}

public sealed class ExAITactfulWithSearchBacking : ExAISearchBacking
{
    protected override void InitAI() => _kRetreatHPRatioWhenThreated = ExAITactful.RetreatRatio;
}

public sealed class ExAITactfulWithFightSeperately : ExAIFightSeperately
{
    protected override void InitAI() => _kRetreatHPRatioWhenThreated = ExAITactful.RetreatRatio;
}

public sealed class ExAITactfulWithStrike : ExAIStrike
{
    protected override void InitAI()
    {
        // ExAIStrike sets its wait for a first target in InitAI, which this override would
        // otherwise drop.
        base.InitAI();
        _kRetreatHPRatioWhenThreated = ExAITactful.RetreatRatio;
    }
}
