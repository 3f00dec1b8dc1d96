/*
 * Adds a building's effects and timings to what an army card reads; crystals and towers build on
 * it.
 */
namespace Arvenhold.Client.Cards;

/// <summary>A building.</summary>
public class PropCardModel : ArmyCardModel
{
    public string BuildEffect = "";
    public string DeadEffect = "";
    public string HitedEffect = "";
    public float BuildTime;

    /// <summary>The seconds after which it falls by itself.</summary>
    public float Lifetime = 30;
    public bool Rotatable;

    public override void InitWithData(string? prid, MessageMap dicData)
    {
        // Must come first: CardInfo reads DicData, which is set in CardBaseModel's InitWithData.
        base.InitWithData(prid, dicData);
        var info = CardInfo;
        AnimBuild = info.Text("anim_build");
        BuildEffect = info.Text("build_effect");
        DeadEffect = info.Text("dead_effect");
        HitedEffect = info.Text("hited_effect");
        BuildTime = info.Float("delay_time");
        Lifetime = info.Float("lifetime", Lifetime);
        // Only 1 turns this on; 2 gives false.
        Rotatable = info.Int("rotatable", 0) == 1;
    }
}

/// <summary>
/// Reads nothing more than other buildings do; only its type differs.
/// </summary>
public sealed class TowerCardModel : PropCardModel;
