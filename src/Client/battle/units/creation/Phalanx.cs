using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>The pawns of one card. They arrive in formation and then go their own ways; it ends with the last of them.</summary>
public sealed partial class Phalanx : Component
{
    private const float PointScale = 0.1f;

    private SceneObject? _master;

    /// <summary>Those that are still standing.</summary>
    public List<SceneObject> PawnUnits { get; } = [];

    public PawnCardModel Model { get; private set; } = null!;

    /// <summary>The formation stands just where the play says: whoever sent that has found <see cref="RoomFor"/> it.</summary>
    public void InitPawns(PawnCardModel info, bool isPreview)
    {
        Model = info;
        Transform.Position = info.BornPos;
        InitMatrix(info.Amount, PhalanxType.Center);
        TransformMatrixByTeam(info.senderTeam);
        CreatePawns(info, isPreview);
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

    /// <summary>The pawns take the card's battle id and the ones below it; the card is left with the last.</summary>
    private void CreatePawns(PawnCardModel info, bool isPreview)
    {
        int firstBid = info.bid;
        for (int i = 0; i < info.Amount; i++)
        {
            info.bid = firstBid - i;
            if (ArmyFactory.CreateArmyObject(info, isPreview) is { } pawn)
                InitPawnForPhalanx(pawn, _posMatrix[i]);
        }
    }

    private void InitPawnForPhalanx(SceneObject pawn, Vector3 coordinate)
    {
        var model = pawn.Get<PawnModel>()!;
        var point = new SceneObject("Phalanx:" + model.Name, Transform);
        model.InitForPhalanx(this, point);
        PawnUnits.Add(pawn);
        InitPawnTarget(point, pawn, coordinate);
    }

    private void InitPawnTarget(SceneObject point, SceneObject pawn, Vector3 coordinate)
    {
        point.Transform.LocalPosition = coordinate * pawn.Get<PawnModel>()!.BodyRange;
        point.Transform.LocalScale = new Vector3(PointScale);
        pawn.Transform.SetParent(Transform);
        pawn.Transform.LocalPosition = point.Transform.LocalPosition;
    }
}
