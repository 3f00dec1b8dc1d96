namespace Arvenhold.Client.Modes;

/// <param name="type">0 for a final place, 1 for a stage that was reached.</param>
/// <param name="price">In gold.</param>
/// <param name="status">The place; or the stage, from 1 for the last 32 to 6 for the champion.</param>
public sealed record KGRewardData(int type, int price, int status)
{
    public const int ForRank = 0, ForStage = 1;

    public static KGRewardData GetRewardData(RecordReader award) =>
        new(award.Int("type"), award.Int("price"), award.Int("status"));
}

/// <summary>The season's gold: for each stage that is reached, and for the final places.</summary>
public sealed class KnockoutGameAwardCtrl : KnockoutGameBasePageCtrl
{
    public KGViewSwitch Views = null!;
    public KGList AwardParentsContent = null!;

    private List<KGRewardData> _rewards = [];

    public override void GetData(ZrCallBackVoid? callBackVoid) =>
        RpcClient.For(this).Newest().Rpc(KnockoutGameSceneCtrl.Routes + "on_getAwardsDetail", null, Show, AlertManager.Show);

    public void OnClickStageAwards() => ShowView(KGRewardData.ForStage);

    public void OnClickRankAwards() => ShowView(KGRewardData.ForRank);

    private void Show(object? reply)
    {
        if (reply is not List<object?> { Count: > 0 })
        {
            AlertManager.ShowMini(LangDicKnockoutGame.noRewardData.value);
            return;
        }
        _rewards = RecordList.Read(reply, "award", KGRewardData.GetRewardData);
        _rewards.Reverse();
        OnClickStageAwards();
    }

    private void ShowView(int type)
    {
        Views.Show(isFirst: type == KGRewardData.ForStage);
        AwardParentsContent.Fill(_rewards.FindAll(reward => reward.type == type).Index(),
            (parent, row) => KGAwardParentCtrl.CreateParentItem(parent).InitData(row.Item, row.Index));
    }
}
