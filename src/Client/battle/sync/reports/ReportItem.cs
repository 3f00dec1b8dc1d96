/*
 * Fills one row with a battle's mode, duration, date, players and outcome, and lets the player
 * watch or share it. Show makes the row from its template and fills it, keeping the data for the
 * two click handlers. The outcome shown is the local player's.
 */
namespace BattleLogic;

/// <summary>A row of the player's own battles.</summary>
public sealed class ReportItem : Component
{
    /// <summary>Named for the opponent: the first is the look of a defeat, the second that of any other end.</summary>
    public SceneObject contentWin = null!, contentLose = null!;

    public Text textMode = null!, textExpendTime = null!, textTimeAgo = null!, textResult = null!;
    public ReportPlayerView Local = null!, Opponent = null!;

    private ReportItemData _data = null!;

    public static ReportItem Show(SceneObject goParent, ReportItemData data)
    {
        var row = LogicUtils.AddChild<ReportItem>(goParent, "BuildOut/SceneTemplates/Report/ReportItem")!;
        row.Fill(data);
        return row;
    }

    private void Fill(ReportItemData data)
    {
        _data = data;
        textMode.SetText(data.ModeName);
        textExpendTime.SetText(data.Duration);
        textTimeAgo.SetText(data.finishDate);

        // Of several others the last is taken: from me, A and B the row shows B. Either side may
        // be null.
        var (self, opponent) =
            (data.playerDatas.Find(player => player.IsLocal), data.playerDatas.FindLast(player => !player.IsLocal));
        // A null opponent fails the pattern, so outside a stage it does not count as nobody.
        bool isNobody = data.mode == BattleMode.Stage
            || (opponent is { isRobot: true }
                && (data.mode == BattleMode.ConstructionOneToOne || opponent.realPid.Contains('-')));
        Local.Show(self, hasHeadBox: false);
        Opponent.Show(opponent, hasHeadBox: !isNobody);
        // A report without the local player is worded as a broken battle.
        ShowResult(self?.result ?? BattleResult.None);
    }

    private void ShowResult(BattleResult result)
    {
        // The result is cast from a number, so it may match no name. The label is then blank and
        // both looks stay as they were.
        var word = result switch
        {
            BattleResult.Fail => LangDicCommon.fail,
            BattleResult.Victory => LangDicCommon.victory,
            BattleResult.Draw => LangDicCommon.draw,
            BattleResult.None => LangDicCommon.battleBroken,
            _ => null,
        };
        textResult.SetText(word?.value ?? "");
        if (word == null)
            Log.Error("无此定义：" + result);
        else
        {
            contentWin.Active = result == BattleResult.Fail;
            contentLose.Active = result != BattleResult.Fail;
        }
    }

    private void OnClickVideo() => BattleVideoManager.inst.EnterBattleVideo(_data.viewPlayerId, isShare: false, _data, null);

    private void OnClickShare() => ReportShareBox.Show(_data);
}
