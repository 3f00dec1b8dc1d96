namespace BattleLogic;

/// <summary>For developers: a panel in the battle that shows what the relay sends and receives.</summary>
public sealed class BattleMonitor : Component
{
    private static BattleMonitor? _inst;

    public SceneObject goContent = null!;
    public Text textAll = null!;

    private string _infoChangeCards = "", _infoNet = "", _infoBatchNet = "";

    public static BattleMonitor? inst => _inst.OrNull();

    private static bool IsWanted => BattleOptions.instance.needShowBattleMonitor;

    public static void Show(SceneObject goParent) =>
        LogicUtils.AddChild<BattleMonitor>(goParent, "BuildOut/BattleTemplates/BattleMonitor",
            isSetSizeZero: true)!.ShowOrHideMonitor();

    public void ShowOrHideMonitor()
    {
        SceneObject.Active = IsWanted;
        goContent.Active = !goContent.Active;
    }

    public void OnClickMonitor()
    {
        if (IsWanted)
            ShowOrHideMonitor();
    }

    /// <summary>For scripts only.</summary>
    public void MonitorChangeCards(string info) => Replace(ref _infoChangeCards, info);

    public void MonitorBattleNet(string info) => Replace(ref _infoNet, info);

    public void MonitorBattleBatchNet(string info) => Replace(ref _infoBatchNet, info);

    protected override void OnAwake() => _inst = this;

    private void Replace(ref string section, string info)
    {
        section = info;
        textAll.Value = $"出牌情况：\n{_infoChangeCards}\n\n命令交互个数及批次：\n{_infoBatchNet}\n\n命令交互：\n{_infoNet}";
    }
}
