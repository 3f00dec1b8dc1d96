using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Tells of every spell that is played and every card that is offered up, on the colour of the player's side.</summary>
public sealed class PlayCardInfoQueueCtrl : NoticeColumn<PlayInfoItem>
{
    private const string OblationFace = "11017";

    private static PlayCardInfoQueueCtrl? _inst;

    public static PlayCardInfoQueueCtrl? inst => _inst.OrNull();

    public void ShowInfo(BattlePlayerCtrl player, CardBaseModel card) => Show(player, card.FaceId, card.Name);

    /// <param name="player">Who has lost the card.</param>
    public void ShowOblationInfo(BattlePlayerCtrl player) => Show(player, OblationFace, DataDef.GetOblationNameByLang());

    protected override void OnAwake() => _inst = this;

    private void Show(BattlePlayerCtrl player, string faceId, string name)
    {
        var notice = AddNotice("BuildOut/BattleTemplates/PlayerCardInfo.template", (player.Pid, name));
        bool isOwn = player.Faction is CardFaction.Local or CardFaction.Teammate;
        notice.background.Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", isOwn ? "battle_SpellCard_bg2" : "battle_SpellCard_bg1");
        notice.Face.Texture = ZrResourcesHelper.LoadTextureFromContainer($"CardFaces/cs{faceId}.jpg");
        notice.tipInfo.SetText(name);
    }
}

public sealed class PlayInfoItem : BattleNotice
{
    public Text tipInfo = null!;
    public RawImage Face = null!;
}
