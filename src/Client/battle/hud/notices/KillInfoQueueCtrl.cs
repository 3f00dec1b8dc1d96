namespace BattleLogic;

/// <summary>Counts each card's kills over the whole battle, and tells of them from the third on.</summary>
public sealed class KillInfoQueueCtrl : NoticeColumn<KillInfoCtrl>
{
    /// <summary>Kills that follow one another within this time make one notice.</summary>
    private const float GatheringSeconds = 0.2f;

    private const int FirstTold = 3;

    private static KillInfoQueueCtrl? _inst;

    public static KillInfoQueueCtrl? inst => _inst.OrNull();

    /// <summary>The number of kills, by the player and the card that made them.</summary>
    public Dictionary<(string Pid, string Prid), int> DicKillRecord { get; } = [];

    public void ShowInfo(NetCasterData casterData)
    {
        var killer = (casterData.CommanderPid, casterData.prid);
        int kills = DicKillRecord[killer] = DicKillRecord.GetValueOrDefault(killer) + 1;
        if (kills >= FirstTold)
            StartTask(TellUnlessMoreFollow(casterData, kills));
    }

    /// <summary>By card; for whoever comes back.</summary>
    internal Dictionary<string, int> KillsOf(string pid) =>
        DicKillRecord.Where(record => record.Key.Pid == pid).ToDictionary(record => record.Key.Prid, record => record.Value);

    internal void Restore(string pid, Dictionary<string, int> kills)
    {
        foreach (var (prid, count) in kills)
            DicKillRecord[(pid, prid)] = count;
    }

    protected override void OnAwake() => _inst = this;

    private IEnumerator TellUnlessMoreFollow(NetCasterData caster, int kills)
    {
        yield return Wait.Seconds(GatheringSeconds);
        if (DicKillRecord.GetValueOrDefault((caster.CommanderPid, caster.prid)) == kills
            && KillInfoCtrl.ShowKillInfo(killInfoPanel, caster, kills) is { } notice)
            Push(notice);
    }
}

public sealed class KillInfoCtrl : BattleNotice
{
    public Text killNumber = null!;

    /// <returns>None for a killer without a player or a card in this battle.</returns>
    public static KillInfoCtrl? ShowKillInfo(Transform parent, NetCasterData caster, int victims)
    {
        if (BattlePlayerManager.inst.GetAllBattlePlayerCtrls().GetValueOrDefault(caster.CommanderPid) is not { } player
            || BattleCardManager.inst.GetModelByPrId(caster.prid) is not { } card)
            return null;

        var notice = Make<KillInfoCtrl>(parent, "BuildOut/BattleTemplates/KillInfo.template");
        notice.background.Color = SideColors.Of(player.Faction == CardFaction.Local ? CardFaction.Local : CardFaction.Opponent);
        var praise = victims switch
        {
            3 => LangDicBattlefield.battleK3,
            4 => LangDicBattlefield.battleK4,
            5 => LangDicBattlefield.battleK5,
            _ => LangDicBattlefield.battleKx,
        };
        notice.killNumber.SetText($"{card.Name}  :  {praise.value}");
        return notice;
    }
}
