/*
 * Puts up a notice at once for each card handed to it, unlike the kill column, which first waits
 * for more. ShowInfo has PlayInfoItem fill a pooled notice, and Push sets it in front of the older
 * ones; ShowOblationInfo takes the same path with a made-up card. Callers come through inst, which
 * is null until OnAwake has run.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Tells of every spell that is played and every card that is offered up, on the colour of the player's side.</summary>
public sealed class PlayCardInfoQueueCtrl : NoticeColumn<PlayInfoItem>
{
    private const string OblationFace = "11017";

    private static PlayCardInfoQueueCtrl? _inst;

    public static PlayCardInfoQueueCtrl? inst => _inst.OrNull();

    public void ShowInfo(BattlePlayerCtrl player, CardBaseModel card) =>
        Push(PlayInfoItem.ShowKillInfo(killInfoPanel, player, card));

    /// <param name="player">Who has lost the card.</param>
    public void ShowOblationInfo(BattlePlayerCtrl player) =>
        ShowInfo(player, new CardBaseModel { FaceId = OblationFace, Name = DataDef.GetOblationNameByLang() });

    protected override void OnAwake() => _inst = this;
}

public sealed class PlayInfoItem : BattleNotice
{
    public Text tipInfo = null!;
    public RawImage Face = null!;

    public static PlayInfoItem ShowKillInfo(Transform parent, BattlePlayerCtrl player, CardBaseModel card)
    {
        var notice = Make<PlayInfoItem>(parent, "BuildOut/BattleTemplates/PlayerCardInfo.template");
        notice.background.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(
            "UIBattleAtlas", ArmyHelper.IsOwnSide(player.Faction) ? "battle_SpellCard_bg2" : "battle_SpellCard_bg1");
        // The picture is found by FaceId alone, so the made-up oblation card loads
        // CardFaces/cs11017.jpg.
        notice.Face.Texture = ZrResourcesHelper.LoadTextureFromContainer($"CardFaces/cs{card.FaceId}.jpg");
        notice.tipInfo.SetText(card.Name);
        return notice;
    }
}
