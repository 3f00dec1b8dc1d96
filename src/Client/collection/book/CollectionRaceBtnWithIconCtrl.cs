/*
 * Shows one race with its icon, name and badge, and reports a click by its position in the group.
 * OnClick lights only this button and then calls back; the group turns off the one chosen before.
 * Init must run before a click can reach the group.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Collection;

/// <summary>One race's bookmark. Its owner deselects it.</summary>
public sealed class CollectionRaceBtnWithIconCtrl : Component
{
    public SceneObject SelectIcon = null!;
    public RedPointCtrl ReadPoint = null!;
    public Text RaceName = null!;
    public Image RaceIcon = null!;

    private int _idx = -1;
    private ZrCallBackInt? _clickCallBack;

    public static CollectionRaceBtnWithIconCtrl GetRaceBtn(SceneObject parent) => SageBook.Make<CollectionRaceBtnWithIconCtrl>(
        parent, SageBook.CollectionTemplates + "RaceBtnWhitIcon", "RaceBtnWhitIcon");

    /// <summary>
    /// Does not touch SelectIcon, so a new button keeps the state that its template gives it until
    /// a click or OnDeselect.
    /// </summary>
    public void Init(int idx, CardRace race, string name, RedPointinfoType redPointinfoType, ZrCallBackInt? callBack)
    {
        _idx = idx;
        _clickCallBack = callBack;
        ReadPoint.InfoType = redPointinfoType;
        RaceName.SetText(name);
        RaceIcon.Sprite = SageBook.RaceIcon(race);
        RaceIcon.SceneObject.Active = true;
    }

    public void OnClick()
    {
        // Lit before the callback, so a repeated click, which the group ignores, still leaves the
        // button lit.
        SelectIcon.Active = true;
        _clickCallBack?.Invoke(_idx);
    }

    public void OnDeselect() => SelectIcon.Active = false;

    /// <summary>For scripts only.</summary>
    public void OnClear()
    {
        _idx = -1;
        _clickCallBack = null;
        RaceName.Value = "";
        ReadPoint.InfoType = RedPointinfoType.None;
        ShowRedPoint(0);
    }

    public void ShowRedPoint(int tipCount) => ReadPoint.ShowRedPoint(tipCount);
}
