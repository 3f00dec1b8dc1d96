/*
 * Waits for the pawns, then draws. Begin notes which cards and which summon sign to look for; each
 * fixed step then searches for the pawns still missing, and only once no card id is left does it
 * draw the line. ArmyDead ends it from outside that path, and End clears _isReady, which stops the
 * steps.
 */
namespace BattleLogic;

/// <summary>
/// A line round a captain and the two pawns that it has summoned, until one of the three dies. It affects nobody.
/// </summary>
public sealed class PawnGroupCircle : SummonSkillController
{
    private readonly List<ArmyBaseModel> _groupModels = [];
    private List<int> _cardIds = [];
    private LineRenderer? _line;
    private string _sign = "";

    protected override void Begin(NetCasterData issue)
    {
        _line = SceneObject.GetInChildren<LineRenderer>();
        _line?.PointCount = 0;
        _cardIds = new ParameterFields(_skillInfo.SkillAffects.FirstOrDefault()?.affectParam).Wholes();
        // Made from the caster's own pid, prid and bid, because the card id alone would also match
        // the pawns of another captain.
        _sign = SkillController.SummonSignOf(issue.pid, issue.prid, issue.bid);
        _isReady = true;
    }

    protected override void OnEnabled() => ArmyBaseController.ArmyDead += PawnGroupHandleArmyDead;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ArmyBaseController.ArmyDead -= PawnGroupHandleArmyDead;
    }

    protected override void ProcessUpdate()
    {
        if (_casterModel == null)
            End(0);
        else if (_cardIds.Count > 0)
            CheckWaitingGroup(_casterModel.Faction);
        else if (_line != null && _groupModels[0] != null
            && _groupModels[Math.Min(1, _groupModels.Count - 1)] is { IsDestroyed: false } second)
            Draw(_line, _casterModel, _groupModels[0], second, _casterModel);
    }

    /// <summary>
    /// The captain is passed both first and last, so three units make four points and a closed
    /// triangle.
    /// </summary>
    private static void Draw(LineRenderer line, params ReadOnlySpan<ArmyBaseModel> corners)
    {
        line.PointCount = corners.Length;
        for (int i = 0; i < corners.Length; i++)
            line.SetPoint(i, corners[i].view.HitAnchors[0].Position);
    }

    private void CheckWaitingGroup(CardFaction faction)
    {
        // Runs backwards, since RemoveAt(i) shifts only the later entries, which have been visited
        // already.
        for (int i = _cardIds.Count - 1; i >= 0; i--)
        {
            // A pawn that isn't on the field yet keeps its id in the list, and the next step looks
            // again.
            if (ArmyFrameBuffer.GetAllAliveArmies(faction).Find(unit => unit.CardID == _cardIds[i] && unit.SummonSign == _sign)
                is not { } pawn)
                continue;
            pawn.view.SetShader(ShaderType.BattleUnitStandard, Color.White, isInit: true, isContainsWepon: false);
            _cardIds.RemoveAt(i);
            _groupModels.Add(pawn);
        }
    }

    private void PawnGroupHandleArmyDead(ArmyBaseModel victim, NetCasterData casterData, DamageType damageType)
    {
        if (victim == _casterModel || _groupModels.Contains(victim))
            End(0);
    }
}
