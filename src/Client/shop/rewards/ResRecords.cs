namespace Arvenhold.Client.Shop;

/// <summary>A resource to spend.</summary>
public sealed class ResCommonData
{
    public ResType resType;
    public string id = "";
    public int num;
}

/// <summary>A resource and who got it, as a shared chest opening carries it through the chat.</summary>
public sealed class ResCostWithPid
{
    public int id;
    public int num;

    /// <summary>A <see cref="ResType"/>.</summary>
    public int type;

    public bool isNewCard;
    public string pid = "";
}

/// <summary>A resource's row of the local configuration. For scripts only.</summary>
public sealed class ResourceData(
    int type, int id, string name, string desc, string img, string param, string forward, string forwardDesc)
{
    public int type = type;
    public int id = id;
    public string name = name.Trim();
    public string desc = desc.Trim();
    public string img = img.Trim();
    public string param = param.Trim();
    public string forward = forward.Trim();
    public string forwardDesc = forwardDesc.Trim();
}

/// <summary>A daily award's row of the configuration; what it leaves out is 0. For scripts only.</summary>
public sealed class RewardModel(MessageMap row, int id)
{
    public int card_id = row.TryGetValue<int>("card_id");
    public int daobi = row.TryGetValue<int>("daobi");
    public int liangcao = row.TryGetValue<int>("liangcao");
    public int soul = row.TryGetValue<int>("soul");
    public int tongqian = row.TryGetValue<int>("tongqian");
    public int exp = row.TryGetValue<int>("exp");
    public int id = id;
}
