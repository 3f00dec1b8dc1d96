namespace BattleLogic;

/// <summary>
/// Counts each card's kills over the whole battle, and tells of them from the third on. In a crowd many earn their praise at once, so
/// one card has it at a time, and what has fallen is more important.
/// </summary>
public sealed class KillInfoQueueCtrl : NoticeColumn<KillInfoCtrl>
{
    /// <summary>Kills that follow one another within this time make one notice.</summary>
    private const float GatheringSeconds = 0.2f;

    private const int FirstTold = 3;

    /// <summary>So long nobody else is praised.</summary>
    private const float SecondsOfFame = 6;

    public const string TowerInfo = "BuildOut/BattleTemplates/TowerInfo", HeroInfo = "BuildOut/BattleTemplates/HeroInfo",
        CrystalInfo = "BuildOut/BattleTemplates/CrystalInfo";
    private const float FallSeconds = 2.5f;

    private static KillInfoQueueCtrl? _inst;

    private (string Pid, string Prid) _praised;
    private float _praisedAt = float.NegativeInfinity;

    /// <summary>On the table beside the field. Seen from behind the own camp, the other one stands under the clock.</summary>
    public Transform PanelBeside = null!;

    public static KillInfoQueueCtrl? inst => _inst.OrNull();

    /// <summary>The number of kills, by the player and the card that made them.</summary>
    public Dictionary<(string Pid, string Prid), int> DicKillRecord { get; } = [];

    protected override Transform Panel =>
        BattleFieldController.inst?.CameraCtrl.GetCameraSide() == false ? PanelBeside : killInfoPanel;

    public void ShowInfo(NetCasterData casterData)
    {
        var killer = (casterData.CommanderPid, casterData.prid);
        int kills = DicKillRecord[killer] = DicKillRecord.GetValueOrDefault(killer) + 1;
        if (kills >= FirstTold && casterData.prid != "")
            StartTask(TellUnlessMoreFollow(killer, kills));
    }

    /// <summary>By card; for whoever comes back.</summary>
    internal Dictionary<string, int> KillsOf(string pid) =>
        DicKillRecord.Where(record => record.Key.Pid == pid).ToDictionary(record => record.Key.Prid, record => record.Value);

    internal void TakeOver(string pid, Dictionary<string, int> kills)
    {
        foreach (var (prid, count) in kills)
            DicKillRecord[(pid, prid)] = count;
    }

    /// <summary>In the colour of the side that gains by it, as a kill is.</summary>
    /// <param name="side">Whose tower or hero it was.</param>
    /// <param name="hero">None for a tower.</param>
    public void TellFall(CardFaction side, string? hero = null)
    {
        bool isOwn = ArmyHelper.IsOwnSide(side);
        var notice = AddNotice(hero == null ? TowerInfo : HeroInfo, (side, hero), FallSeconds);
        notice.background.Color = SideColors.Of(isOwn ? CardFaction.Opponent : CardFaction.Local);
        notice.killNumber.SetText(hero == null
            ? (isOwn ? LangDicBattlefield.towerLost : LangDicBattlefield.towerTaken).value
            : (isOwn ? LangDicBattlefield.heroLost : LangDicBattlefield.heroTaken).Format(hero));
    }

    /// <param name="side">Whose crystal will soon fall.</param>
    public void TellFailing(CardFaction side)
    {
        bool isOwn = ArmyHelper.IsOwnSide(side);
        var notice = AddNotice(CrystalInfo, (side, CrystalInfo), FallSeconds);
        notice.background.Color = SideColors.Of(isOwn ? CardFaction.Opponent : CardFaction.Local);
        notice.killNumber.SetText((isOwn ? LangDicBattlefield.crystalFailing : LangDicBattlefield.enemyCrystalFailing).value);
    }

    /// <summary>It has fallen, or is whole again.</summary>
    public void EndFailing(CardFaction side) => Withdraw((side, CrystalInfo));

    protected override void OnAwake() => _inst = this;

    private IEnumerator TellUnlessMoreFollow((string Pid, string Prid) killer, int kills)
    {
        yield return Wait.Seconds(GatheringSeconds);
        bool isSomebodyElses = killer != _praised && Clock.Time - _praisedAt < SecondsOfFame;
        if (isSomebodyElses || ListInfoShow.Exists(notice => !notice.Subject.Equals(killer))
            || DicKillRecord.GetValueOrDefault(killer) != kills
            || BattlePlayerManager.inst.GetAllBattlePlayerCtrls().GetValueOrDefault(killer.Pid) is not { } player
            || BattleCardManager.inst.GetModelByPrId(killer.Prid) is not { } card)
            yield break;

        var praise = kills switch
        {
            3 => LangDicBattlefield.battleK3,
            4 => LangDicBattlefield.battleK4,
            5 => LangDicBattlefield.battleK5,
            _ => LangDicBattlefield.battleKx,
        };
        (_praised, _praisedAt) = (killer, Clock.Time);
        var notice = AddNotice("BuildOut/BattleTemplates/KillInfo.template", killer);
        notice.background.Color = SideColors.Of(player.Faction);
        notice.killNumber.SetText($"{card.Name}{ZrLanguageHelper.Colon}{praise.value}");
    }
}

public sealed class KillInfoCtrl : BattleNotice
{
    public Text killNumber = null!;
}
