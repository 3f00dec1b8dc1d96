using System.Runtime.InteropServices;

namespace BattleLogic;

/// <summary>
/// Where the living stood when this step first asked, packed closely. Every fighter looks around in every step: this tells
/// it which few units are worth a real look. One that leaps far within the step is noticed in the next.
/// </summary>
internal sealed class ArmySpots
{
    /// <summary>More than anybody walks or grows in one step.</summary>
    private const float Leeway = 2;

    private readonly List<Spot>[] _byFaction = [[], [], [], [], []];
    private (long Step, int Register) _takenAt = (-1, -1);

    /// <summary>Adds, in the register's order, those of the factions whose bodies may reach into the circle.</summary>
    public void FindAround(Vector3 center, float radius, int factionMask, List<ArmyBaseModel> found)
    {
        if (_takenAt != (Clock.StepCount, ArmyFrameBuffer.Version))
            Take();
        for (int faction = 0; faction < _byFaction.Length; faction++)
        {
            if (ArmyHelper.IsPassMask(factionMask, (CardFaction)faction))
                Sift(CollectionsMarshal.AsSpan(_byFaction[faction]), center, radius, found);
        }
    }

    /// <summary>Counts its hits without a branch: in a melee the processor would guess every other one wrong.</summary>
    private static void Sift(ReadOnlySpan<Spot> spots, Vector3 center, float radius, List<ArmyBaseModel> found)
    {
        Span<int> hits = stackalloc int[spots.Length];
        int count = 0;
        for (int i = 0; i < spots.Length; i++)
        {
            float x = spots[i].X - center.X, z = spots[i].Z - center.Z, reach = radius + spots[i].Radius;
            hits[count] = i;
            count += x * x + z * z <= reach * reach ? 1 : 0;
        }

        foreach (int hit in hits[..count])
            found.Add(spots[hit].Army);
    }

    private void Take()
    {
        _takenAt = (Clock.StepCount, ArmyFrameBuffer.Version);
        for (int faction = 0; faction < _byFaction.Length; faction++)
        {
            _byFaction[faction].Clear();
            foreach (var army in (ArmySequence)ArmyFrameBuffer.GetAllAliveArmies((CardFaction)faction))
                _byFaction[faction].Add(new Spot(army.Position.X, army.Position.Z, army.BodyRadius + Leeway, army));
        }
    }

    private readonly record struct Spot(float X, float Z, float Radius, ArmyBaseModel Army);
}
