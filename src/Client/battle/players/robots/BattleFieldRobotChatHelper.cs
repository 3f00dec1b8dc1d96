namespace BattleLogic;

/// <summary>Lets a matched robot say a quick phrase now and then, as far as the server's switches allow it.</summary>
public sealed class BattleFieldRobotChatHelper
{
    private float _shortestPause;
    private float _longestFirstPause;
    private bool _greets;
    private int _messagesLeft;

    /// <summary>The battle time of the next message; null before the fight.</summary>
    private float? _nextMessageAt;

    /// <summary>The battle chat listens, and sends a phrase in the robot's name. Without a listener nothing is counted.</summary>
    public event ZrCallBackVoid? RobotRandomSendMsg;

    public void initRobotSendMsgTimeValue()
    {
        _nextMessageAt = null;
        _messagesLeft = 0;
        if (Switch("OpenRobotSendMsg") != 1)
            return;

        _shortestPause = Switch("RobotMsgIntervalMinTime");
        _longestFirstPause = Switch("RobotMsgIntervalMaxTime");
        _messagesLeft = Chance.Range((int)Switch("RobotMsgMixCount"), (int)Switch("RobotMsgMaxCount"));
        _greets = Switch("RobotSendFirstCheckValue") >= Chance.Range(1, 101);
    }

    /// <param name="timeElapsed">The seconds of the server's timer record.</param>
    public void checkRobotRandomSendMsg(bool isBattleStarted, float timeElapsed)
    {
        var players = BattlePlayerManager.inst;
        if (!isBattleStarted || !players.IsMatchedRobot
            || players.CurBattleMode is not (BattleMode.OneVsOne or BattleMode.ConstructionOneToOne or BattleMode.MatchOneVsOne))
            return;

        if (_nextMessageAt == null)
        {
            _nextMessageAt = timeElapsed + Chance.Range(_shortestPause, _longestFirstPause);
            if (_greets)
                robotRandomSendMsg();
        }

        if (timeElapsed >= _nextMessageAt)
        {
            _nextMessageAt = timeElapsed + _shortestPause;
            robotRandomSendMsg();
        }
    }

    /// <summary>A robot's chat is not worth a battle: a switch that is missing or malformed reads as 0.</summary>
    private static float Switch(string key) => FieldSwitches.Number(key) ?? 0;

    private void robotRandomSendMsg()
    {
        if (_messagesLeft <= 0 || RobotRandomSendMsg == null)
            return;
        _messagesLeft--;
        RobotRandomSendMsg();
    }
}
