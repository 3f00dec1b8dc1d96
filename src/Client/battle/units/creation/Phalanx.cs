using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>The pawns of one card. They arrive in formation and then go their own ways; it ends with the last of them.</summary>
public sealed class Phalanx : Component
{
    private const float PointScale = 0.1f;

    private SceneObject? _master;

    /// <summary>Those that are still standing.</summary>
    public List<SceneObject> PawnUnits { get; } = [];

    public PawnCardModel Model { get; private set; } = null!;

    /// <summary>The pawns take the card's battle id and the ones below it; the card is left with the last.</summary>
    public void InitPawns(PawnCardModel info, bool isPreview)
    {
        Model = info;
        int firstBid = info.bid;
        foreach (var (i, place) in PhalanxMatrix.Of(PhalanxType.Center, info.Amount).Index())
        {
            info.bid = firstBid - i;
            if (ArmyFactory.CreateArmyObject(info, isPreview) is { } pawn)
                InitPawnForPhalanx(pawn, LogicUtils.TransformVector3ByTeam(place, info.senderTeam));
        }
        StandAt(info.BornPos);
    }

    /// <summary>Stands there, or as near as leaves none of its pawns in a building or off the field.</summary>
    public void StandAt(Vector3 place)
    {
        Transform.Position = place;
        Shift(WayOutOfBuildings);
        Shift(static at => BattleFieldModel.Clamp(at) - at);
    }

    private void Shift(Func<Vector3, Vector3> wayFrom)
    {
        var shift = Vector3.Zero;
        foreach (var pawn in PawnUnits)
        {
            var way = wayFrom(pawn.Transform.Position);
            shift = new(Further(shift.X, way.X), 0, Further(shift.Z, way.Z));
        }
        Transform.Position += shift;

        static float Further(float one, float other) => Math.Abs(other) > Math.Abs(one) ? other : one;
    }

    private static Vector3 WayOutOfBuildings(Vector3 at)
    {
        var armies = ArmyFrameBuffer.GetAllAliveArmies();
        for (int i = 0; i < armies.Count; i++)
        {
            var away = (at - armies[i].Position).WithY(0);
            if (armies[i].IsStructure && away.Length() < armies[i].BodyRadius)
                return away.Normalized * (armies[i].BodyRadius - away.Length());
        }
        return Vector3.Zero;
    }

    /// <summary>Lets every pawn enter the field at its place.</summary>
    public void ArmyAdmission(SceneObject? master)
    {
        foreach (var pawn in PawnUnits.ToArray())
        {
            pawn.Transform.SetParent(null);
            ArmyFactory.ArmyAdmission(pawn, pawn.Get<PawnModel>()!.TraceTarget!.Transform.Position);
        }

        if (master != null)
            _master = master;
    }

    public void ReleaseLeadship()
    {
        if (_master != null)
        {
            _master.Get<HeroModel>()?.LeadPhalanx = null;
            foreach (var pawn in PawnUnits)
                pawn.Get<PawnModel>()!.Master = null;
        }

        _master = null;
        Transform.SetParent(null);
    }

    /// <summary>Its points go with it, but not the pawns that have entered the field.</summary>
    public void DestroyThis()
    {
        PawnUnits.Clear();
        SceneObject.Destroy();
    }

    /// <summary>Deletes the pawns of a preview.</summary>
    public void ClearPreloadPawns()
    {
        foreach (var pawn in PawnUnits)
            ArmyManager.inst.DeleteArmy(pawn.Get<PawnModel>()!, needProcessArmyManager: false);
    }

    private void InitPawnForPhalanx(SceneObject pawn, Vector3 place)
    {
        var model = pawn.Get<PawnModel>()!;
        var point = new SceneObject("Phalanx:" + model.Name, Transform);
        point.Transform.LocalPosition = place * model.BodyRange;
        point.Transform.LocalScale = new Vector3(PointScale);
        model.InitForPhalanx(this, point);
        PawnUnits.Add(pawn);
        pawn.Transform.SetParent(Transform);
        pawn.Transform.LocalPosition = point.Transform.LocalPosition;
    }
}
