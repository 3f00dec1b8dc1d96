/*
 * Turns a server record into one goal with its progress and award. InviteDialogCtrl hands it to a
 * row, which later changes the count and flags in place.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>
/// Parse casts the server's number to this type, so the order matters: 1 is UseInviteCode, 3 is
/// FinishMission.
/// </summary>
public enum InviteEventType { None, UseInviteCode, PlayerLevel, FinishMission }

/// <summary>One goal of inviting friends, and its award.</summary>
public sealed class InviteEventData
{
    public string InviteEventId = "", Desc = "";
    public InviteEventType EventType;
    public int SortId, CurAchieveCount, NeedAchieveCount;
    public bool IsAchieveEvent, IsGetAward;
    public ResData? AwardInfo;

    public static InviteEventData Parse(MessageMap record)
    {
        // Whether the goal is reached is worked out from these two: 3 of 3 is reached, 2 of 3 is
        // not, and a goal of 0 is reached from the start.
        var (count, goal) = (Read<int>("curAchieveCount"), Read<int>("needAchieveCount"));
        return new()
        {
            InviteEventId = Read<string>("inviteEventId"),
            SortId = Read<int>("sortId"),
            EventType = (InviteEventType)Read<int>("inviteEventType"),
            CurAchieveCount = count,
            NeedAchieveCount = goal,
            Desc = Read<string>("desc"),
            IsAchieveEvent = count >= goal,
            IsGetAward = Read<int>("awardGetState") != 0,
            AwardInfo = ResBoxSystem.GetInstance()
                .getBoxResData(new RecordReader(record).Present("awardResList") as List<object?>).FirstOrDefault(),
        };

        T Read<T>(string key) => record.TryGetValue<T>(key);
    }
}
