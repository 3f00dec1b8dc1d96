using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>A card with its count, as an item of a ring. For scripts only.</summary>
public sealed class CorpsCardRowCtrl : UIBaseItemCtrl
{
    public override void InitWithData(object? data)
    {
        base.InitWithData(data);
        LogicUtils.ClearAllOldContents(Transform, clearImmedatia: true);
        if (data is CorpsCardModel entry)
            CardIconForUICtrl.ShowCard(entry.CM, Transform, isCanBeClick: false)
                .Get<CardIconForUICtrl>()!.ShowCardCount(entry.Count);

        // The ring below takes the drags.
        SceneObject.GetOrAdd<IgnoreRaycast>();
    }
}
