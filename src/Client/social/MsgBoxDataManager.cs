namespace Arvenhold.Client.Social;

/// <summary>Holds the invitations of this session in their order of arrival.</summary>
public sealed class MsgBoxDataManager
{
    private readonly List<PKMsgData> _invitations = [];

    public static MsgBoxDataManager GetInstance() => World.Single<MsgBoxDataManager>();

    /// <summary>An id that is already held keeps its first record.</summary>
    public void AddData(PKMsgData data)
    {
        if (GetDataById(data.PKId) == null)
            _invitations.Add(data);
    }

    public IReadOnlyList<PKMsgData> GetAllData() => _invitations;

    public PKMsgData? GetDataById(string id) => _invitations.Find(data => data.PKId == id);

    public void RemoveData(string id) => _invitations.RemoveAll(data => data.PKId == id);

    public void UpdateRefuse(string id) => GetDataById(id)?.IsRefuse = true;

    public int InvatationCount() => _invitations.Count(data => !data.IsLocal);

    public void ClearData() => _invitations.Clear();
}
