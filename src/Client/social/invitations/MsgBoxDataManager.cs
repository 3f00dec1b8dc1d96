using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>Holds the invitations of this session in their order of arrival.</summary>
public sealed class MsgBoxDataManager : Component
{
    private readonly List<PKMsgData> _invitations = [];
    private readonly List<string> _refused = [];

    public static MsgBoxDataManager GetInstance() => GameSession.Single<MsgBoxDataManager>();

    /// <summary>One that is already held keeps its first record, unless that has run out: a friend may ask again.</summary>
    public void AddData(PKMsgData data)
    {
        _invitations.RemoveAll(held => held.Is(data.PKId, data.MsgType) && held.IsSettled);
        if (!_invitations.Exists(held => held.Is(data.PKId, data.MsgType)))
            _invitations.Add(data);
    }

    public IReadOnlyList<PKMsgData> GetAllData() => _invitations;

    /// <summary>For scripts only.</summary>
    public PKMsgData? GetDataById(string id) => _invitations.Find(data => data.PKId == id);

    public void RemoveData(string id, int msgType) => _invitations.RemoveAll(data => data.Is(id, msgType));

    /// <summary>The player's own challenge has been declined.</summary>
    public void UpdateRefuse(string id)
    {
        if (_invitations.Find(data => data.Is(id, PKMsgData.Duel)) is not { } challenge)
            return;
        challenge.IsRefuse = true;
        _refused.Add(id);
    }

    /// <summary>The challenges whose refusal the message box has not shown yet.</summary>
    public IReadOnlyList<string> GetRefuseId() => _refused;

    public void ClearRefuseId() => _refused.Clear();

    public int InvatationCount() => _invitations.Count(data => !data.IsLocal);

    public void RemoveSettled() => _invitations.RemoveAll(data => data.IsSettled);

    /// <summary>For scripts only.</summary>
    public void ClearData()
    {
        _invitations.Clear();
        _refused.Clear();
    }

    /// <summary>Plays the robot's part: he accepts after two to four seconds.</summary>
    public void WaitAndPKWithRobot(PlayerSimpleData player)
    {
        StartTask(Answer());

        IEnumerator Answer()
        {
            yield return Wait.Seconds(Chance.Range(2, 5));
            PKWithRobot(player);
        }
    }

    public void PKWithRobot(PlayerSimpleData player) =>
        RpcClient.For(this).Rpc("main.logic_match.on_beginPKMatchWithRobot", new MessageMap
        {
            ["stageBattleId"] = InvitationAnswers.DuelBattleId, ["robotPid"] = player.RobotDataPid,
            ["robotNickName"] = player.NickName,
            ["isTestNoRandHandCard"] = false,
        }, null, InvitationAnswers.ShowDuelError);
}
