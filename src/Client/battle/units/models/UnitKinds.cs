using Arvenhold.Client.Cards;

namespace BattleLogic;

public sealed class HeroModel : ArmyBaseModel
{
    public Phalanx? LeadPhalanx { get; set; }
}

/// <summary>One of a troop.</summary>
public sealed class PawnModel : ArmyBaseModel
{
    /// <summary>How many pawns its card brings.</summary>
    public int Amount;

    /// <summary>None for a pawn that came back alone when its player re-entered the battle.</summary>
    public Phalanx? Owner;

    /// <summary>Its place in the formation.</summary>
    public SceneObject? TraceTarget;

    public override void init(CardBaseModel cm, bool isPreview)
    {
        Amount = cm.Amount;
        base.init(cm, isPreview);
    }

    public void InitForPhalanx(Phalanx owner, SceneObject traceTarget)
    {
        Owner = owner;
        TraceTarget = traceTarget;
    }
}

/// <summary>A building.</summary>
public class PropModel : ArmyBaseModel
{
    public float BuildTime;
    public float Lifetime;

    /// <summary>Whether it turns to its targets, as all other units do.</summary>
    public bool Rotatable;
    public string BuildEffectPath = "";
    public string HitedEffectPath = "";
    public string DeadEffectPath = "";

    public override void init(CardBaseModel cm, bool isPreview)
    {
        var card = (PropCardModel)cm;
        DeadEffectPath = card.DeadEffect;
        HitedEffectPath = card.HitedEffect;
        BuildEffectPath = card.BuildEffect;
        BuildTime = card.BuildTime;
        Lifetime = card.Lifetime;
        Rotatable = card.Rotatable;
        base.init(cm, isPreview);
    }
}

public sealed class CrystalModel : PropModel
{
    public string IdleEffect = "";

    /// <summary>"0", or a place "x,y,z" for each of the own side, the opponent and the teammate, joined by ';'.</summary>
    public string IdleEffectPos = "";

    public override void init(CardBaseModel cm, bool isPreview)
    {
        var card = (CrystalCardModel)cm;
        IdleEffect = card.IdleEffect;
        IdleEffectPos = card.IdleEffectPos;
        base.init(cm, isPreview);
    }
}

public sealed class TowerModel : PropModel;
