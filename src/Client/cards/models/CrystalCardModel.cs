namespace Arvenhold.Client.Cards;

/// <summary>The heart of a camp. The side that loses it has lost the battle.</summary>
public sealed class CrystalCardModel : PropCardModel
{
    public string MatRole1Path = "";
    public string IdleEffect = "";
    public string IdleEffectPos = "";

    public override void InitWithData(string? prid, MessageMap dicData)
    {
        base.InitWithData(prid, dicData);
        IdleEffect = CardInfo.Text("idle_effect");
        IdleEffectPos = CardInfo.Text("idle_effect_pos");
    }
}
