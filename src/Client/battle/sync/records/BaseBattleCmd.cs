namespace BattleLogic;

/// <summary>One record of a replay or of a spectator's stream.</summary>
/// <param name="serverTime">When it applies, on the battle clock.</param>
public abstract record BaseBattleCmd(BattleVideoRecordType cmdType, long serverTime)
{
    public const char FieldSeparator = '!';

    // A command's parameters are the last field, and may hold the separator themselves.
    private const int MostFields = 6;

    /// <summary>Null, and an error log, for a type that there is not.</summary>
    /// <param name="bridgeStart">What a command's time counts from: a replay's start, or 0.</param>
    /// <exception cref="FormatException">A field cannot be read; the message begins with its number.</exception>
    public static BaseBattleCmd? Parse(string text, long bridgeStart)
    {
        string[] fields = text.Split(FieldSeparator, MostFields);
        var type = (BattleVideoRecordType)Number(0);
        switch (type)
        {
            case BattleVideoRecordType.BRIDGE:
                return new BattleBridgeData(
                    type, bridgeStart + Number(1), (SyncCommand)Number(2), Text(3), (BattleTeam)Number(4), Text(5));
            case BattleVideoRecordType.TIMER:
                return new BattleTimerData(type, Number(1), Number(2) == 1, Number(3) == 1, (int)Number(4), Text(5));
            case BattleVideoRecordType.END_FLAG:
                return new BattleEndFlagData(type, Number(1), Number(2) == 1);
            default:
                Log.Error("没有定义此类型：" + type);
                return null;
        }

        string Text(int index) => index < fields.Length ? fields[index] : throw Unreadable(index, "the field is missing");

        long Number(int index) =>
            long.TryParse(Text(index), out long number) ? number : throw Unreadable(index, "it is no number");

        FormatException Unreadable(int index, string why) => new($"index:{index + 1}, str:{text}, 错误消息{why}");
    }

    /// <summary>Does to the battle what the server's push would have done.</summary>
    public abstract void Run();
}

public sealed record BattleBridgeData(
    BattleVideoRecordType cmdType, long serverTime, SyncCommand cmd, string pid, BattleTeam team, string sParams)
    : BaseBattleCmd(cmdType, serverTime)
{
    public override void Run() => BattleNet.inst.ProcessReceiveCmd(isLocal: true, cmd, team, sParams);
}

/// <param name="timeElapsed">Seconds of the fight.</param>
/// <param name="awayPids">Joined by commas.</param>
public sealed record BattleTimerData(
    BattleVideoRecordType cmdType, long serverTime, bool isAllEnterBattle, bool isAllBeginFight, int timeElapsed, string awayPids)
    : BaseBattleCmd(cmdType, serverTime)
{
    public string[] inActivePids { get; } = awayPids.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public override void Run() => BattleFieldController.inst?.ProcessBattleTimer(this);
}

public sealed record BattleEndFlagData(BattleVideoRecordType cmdType, long serverTime, bool isNoResult)
    : BaseBattleCmd(cmdType, serverTime)
{
    public override void Run()
    {
        if (isNoResult)
        {
            var field = BattleFieldController.inst;
            AlertManager.ShowModalWithOnlyOk(
                LangDicBattlefield.battleAllPlayerAwayFromFieldTip.value, () => field.OrNull()?.ReturnWithError("", ""));
        }
    }
}
