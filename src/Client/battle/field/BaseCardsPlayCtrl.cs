namespace BattleLogic;

/// <summary>The base of whoever plays a player's cards: a person, a robot or the neutral side.</summary>
public class BaseCardsPlayCtrl : Component
{
    protected BattlePlayerCtrl _bpCtrl = null!;

    public virtual void Init(BattlePlayerCtrl bpCtrl)
    {
        if (bpCtrl == null)
            Log.Error("玩家模型未设置，请检查代码！");
        else
            _bpCtrl = bpCtrl;
    }

    /// <summary>The test before every card play; it logs why not.</summary>
    public bool CanOperationCard()
    {
        string? refusal = BattleFieldController.inst switch
        {
            { IsLive: true } => "观看直播不能操作",
            { IsVideo: true } => "录像模式不能操作",
            null or { IsFighting: false } => "未开战或战斗已经结束",
            var field => field.CanPlayCard(_bpCtrl.Pid) ? null : "玩家在2v1中已经失败",
        };
        if (refusal != null)
            Log.Info(refusal);
        return refusal == null;
    }
}
