namespace BattleLogic;

/// <summary>One card of the neutral side, and the wave in which it comes.</summary>
public sealed class NeutralData(RecordReader record)
{
    public readonly string Prid = record.Text("prid");
    public readonly int WaveOrder = record.Int("factor");
    public readonly CardType CardType = (CardType)record.Int("cardType");
    public readonly AiType AIType = (AiType)record.Int("aiType");
    public readonly Vector3 BornPosition = LogicUtils.StringToVector3(record.Text("bornPos"));
    public readonly string DeathEffectType = record.Text("deathEffectType");
    public readonly string DeathEffect = record.Text("deathEffect");
    public readonly string DeathEffectParameter = record.Text("deathEffectParameter");
}
