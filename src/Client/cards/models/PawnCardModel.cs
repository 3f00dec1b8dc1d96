namespace Arvenhold.Client.Cards;

/// <summary>A troop: several units of one kind in a formation.</summary>
public sealed class PawnCardModel : ArmyCardModel
{
    public PhalanxType PhalanxPos;

    public override void InitWithData(string? prid, MessageMap dicData)
    {
        base.InitWithData(prid, dicData);
        Amount = CardInfo.Int("amount");
        PhalanxPos = (PhalanxType)CardInfo.Int("phalanx_type");
    }
}
