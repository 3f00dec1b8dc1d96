namespace Arvenhold.Client.Modes;

/// <summary>A tab of the rankings. That of the last season opens a view of its own, and is never marked.</summary>
public sealed class PVPRankingListBtnCtrl : Component
{
    public SceneObject SelectEff = null!;
    public Color SelectColor, DeselectColor;
    public Text BtnText = null!;

    private int _battleZoneType;
    private ZrCallBackInt? _clickCallBack;

    public void Init(string btnTextKey, int battleZoneType, ZrCallBackInt? clickCallBack)
    {
        BtnText.SetText(LangDicPvpScene.GetLoadedString(btnTextKey));
        _battleZoneType = battleZoneType;
        _clickCallBack = clickCallBack;
        Deselect();
    }

    public void OnClick()
    {
        _clickCallBack?.Invoke(_battleZoneType);
        if (_battleZoneType != (int)PVPRankingListCtrl.RankListType.LastSeason)
        {
            SelectEff.Active = true;
            BtnText.Color = SelectColor;
        }
    }

    public void Deselect()
    {
        SelectEff.Active = false;
        BtnText.Color = DeselectColor;
    }
}
