/*
 * Displays the player's own name under one effect, as a sample to click. Init must follow GetItem,
 * because it sets the effect and the callback. The name is drawn again when the player's data
 * changes and when the sample is enabled.
 */
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Players;

/// <summary>The local player's name under one effect.</summary>
public sealed class PlayerInfoNameEffectCtrl : Component
{
    private const float RoomAroundName = 80;

    public Text Name = null!, Caption = null!;
    public SceneObject Lock = null!;
    public MagicText TextCtrl = null!;
    public UIRect SelectEff = null!;

    private int _id;
    private ZrCallBackInt? _clickCallBack;

    public static PlayerInfoNameEffectCtrl GetItem(SceneObject parent) => LogicUtils.AddChild<PlayerInfoNameEffectCtrl>(
        parent, PlayerInfoSceneSubPageCtrl.Templates + "NameEffect/NameEffect", isSetSizeZero: true)!;

    public void Init(int id, bool isSelect, ZrCallBackInt? clickCallBack)
    {
        _id = id;
        _clickCallBack = clickCallBack;
        SelectEff.SceneObject.Active = isSelect;
        SceneObject.Name = $"Effect{id}";
        Caption.SetText(id switch
        {
            1 => LangDicPlayerInfo.effectHopping.value,
            2 => LangDicPlayerInfo.effectBlazing.value,
            _ => LangDicPlayerInfo.effectPlain.value,
        });
        // Effect 0, the plain one, has no lock; the others have it until the player owns the
        // token.
        Lock.Active = id != 0 && !Player.LocalPlayer.HadToken;
        ShowName();
    }

    public void OnSelect() => SelectEff.SceneObject.Active = true;

    public void OnDeselect() => SelectEff.SceneObject.Active = false;

    public void OnClick()
    {
        if (!Player.LocalPlayer.HadToken)
        {
            AlertManager.ShowMini(LangDicPlayerInfo.tipBuyToken.value);
            return;
        }
        // The callback comes first: it takes the mark off the former sample, and then this one
        // gets its own.
        _clickCallBack?.Invoke(_id);
        OnSelect();
    }

    protected override void OnEnabled()
    {
        // The sample can be enabled before Init has run. The missing callback shows that, and the
        // name then waits for Init.
        Player.UpdatePlayDataEvent += ShowName;

        // An effect ends when its page is hidden.
        if (_clickCallBack != null)
            ShowName();
    }

    protected override void OnDisabled() => Player.UpdatePlayDataEvent -= ShowName;

    private void ShowName()
    {
        Name.SetText(Player.LocalPlayer.PlayerNickname);
        // The frame follows the measured name, so the text must be set first. A name 200 wide gets
        // a frame of 280.
        SelectEff.Width = Name.PreferredWidth + RoomAroundName;
        TextEffectSetParamCtrl.SetEffect(_id, TextCtrl, Name);
    }
}
