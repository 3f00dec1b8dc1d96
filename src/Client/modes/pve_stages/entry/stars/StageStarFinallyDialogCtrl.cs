/*
 * Finds the local player's entry in the settlement data by pid and makes a star row for each
 * condition. The entrances that the rows return are chained in _sq, which CloseDialog completes
 * before it runs its callback.
 */
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The result's page of stars. Those that were earned come first, and pop in one after another.</summary>
public sealed class StageStarFinallyDialogCtrl : BaseFinallyDialog
{
    private const float SecondsBetween = 0.5f;

    public SceneObject ItemParent = null!;

    private Tween? _sq;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        string pid = Player.ForceGetLocalPlayer().PlayerID;
        var own = (settlementData as List<object?>)?.OfType<MessageMap>()
            .FirstOrDefault(entry => entry.TryGetValue<string>("pid") == pid);
        if (own?.GetValueOrDefault("starInfo") is MessageMap stars)
            ShowItem(stars.TryGetValue<int>("starNum"), stars.TryGetValue<List<object?>>("descStrArr"));
    }

    public override void CloseDialog(ZrCallBackVoid? closeCallBack)
    {
        _sq?.Kill(complete: true);
        closeCallBack?.Invoke();
    }

    private void ShowItem(int starCount, List<object?> conditions)
    {
        var sequence = Tween.Chain();
        foreach (var (index, condition) in conditions.Index())
        {
            // With two stars and three conditions, rows 0 and 1 each add a pop and a half-second
            // pause; row 2 returns null and adds nothing.
            if (StageStarItemCtrl.GetItem(ItemParent).Show(index < starCount, ValueText.Of(condition)) is { } pop)
                sequence.Append(pop).AppendPause(SecondsBetween);
        }
        _sq = sequence.WithTarget(this);
    }
}
