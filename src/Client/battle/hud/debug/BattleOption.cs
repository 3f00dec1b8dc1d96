/*
 * Holds static switches that scripts read, and lets a panel show and change the ones named in
 * Listed. InitPanel makes a row for each name, reading the field's present value by reflection. A
 * click in a BattleOptionCheckBox goes back through OnParamChanged, which writes the same field.
 * As the switches are static, they are shared by all panels and outlast them until Reset runs, at
 * first use of the class and whenever World.Ended is raised.
 */
using System.Reflection;
using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>
/// A panel of check boxes for a few switches that only scripts read, and the answer whether this battle has live voice. The
/// developers' switches are <see cref="BattleOptions"/>; those of automatic tests, <see cref="BattleTestOptions"/>.
/// </summary>
public sealed class BattleOption : Component
{
    private const float _scale = 0.7f, _spaceY = -45;

    public static bool NeedShowAtkEffect, NeedIssueSkill, NeedShowSkillBar, NeedShowTips, NeedPauseFormCountDown;

    /// <summary>These have no check box. For scripts only.</summary>
    public static int FormCountDown;
    public static bool IsCreateOptionPanel;

    /// <summary>
    /// Each name serves as field name, row label and key of the later write. Switch refuses any
    /// name that is not here, so FormCountDown and IsCreateOptionPanel stay out of the panel's
    /// reach.
    /// </summary>
    private static readonly string[] Listed =
    [
        nameof(NeedShowAtkEffect), nameof(NeedIssueSkill), nameof(NeedShowSkillBar), nameof(NeedShowTips),
        nameof(NeedPauseFormCountDown),
    ];

    public Template CheckBoxTemplate = null!;

    private readonly List<SceneObject> checkBoxs = [];
    private bool _isShow = true;

    /// <summary>
    /// An explicit static constructor runs once, before the first access to a static member, so
    /// readers find the defaults and Reset is subscribed a single time.
    /// </summary>
    static BattleOption()
    {
        Reset();
        World.Ended += Reset;
    }

    /// <summary>
    /// The pattern on the battlefield also holds when there is none, so a missing field counts as
    /// not watched.
    /// </summary>
    public static bool NeedRealTimeInBattle() =>
        ZrVoiceManager.Inited
        && ConfigSystem.GetInstance().GetValueByKey(ZrVoiceManager.Zr_CONFIG_NEED_REALTIME_IN_BATTLE) == "1"
        && BattleFieldController.inst is not { IsWatched: true }
        && BattlePlayerManager.inst.CurBattleMode is not (BattleMode.Train or BattleMode.Stage or BattleMode.ExhibitionMatch);

    public void InitPanel()
    {
        // The old rows go first, because the length of the list decides where the next row lies.
        checkBoxs.ForEach(row => row.DestroyNow());
        checkBoxs.Clear();
        SceneObject.Child("bg")?.Active = true;
        foreach (string name in Listed)
            CreateOptionCheckBox(name);
        _isShow = true;
    }

    public void CreateOptionCheckBox(string sParamName)
    {
        if (Switch(sParamName)?.GetValue(null) is not bool isOn)
            return;
        var row = CheckBoxTemplate.Instantiate(Transform);
        row.Transform.LocalScale = new Vector3(_scale, _scale, 1);
        // The count is read before the row is added: the first row lies at 0, the second at -31.5
        // (-45 * 0.7), the third at -63.
        row.Transform.LocalPosition = new Vector3(0, _spaceY * _scale * checkBoxs.Count, 0);
        checkBoxs.Add(row);
        row.Get<BattleOptionCheckBox>()!.InitCheckBox(this, isOn, sParamName, sParamName);
    }

    public void OnParamChanged(string sParamName, bool isActive) => Switch(sParamName)?.SetValue(null, isActive);

    public void ShowOrHide()
    {
        _isShow = !_isShow;
        foreach (var child in Transform.Children)
            child.SceneObject.Active = _isShow;
    }

    /// <summary>
    /// Without binding flags GetField finds public fields only, so a listed field must stay public.
    /// </summary>
    private static FieldInfo? Switch(string name) => Listed.Contains(name) ? typeof(BattleOption).GetField(name) : null;

    private static void Reset()
    {
        NeedShowAtkEffect = NeedIssueSkill = NeedShowSkillBar = NeedShowTips = true;
        NeedPauseFormCountDown = IsCreateOptionPanel = false;
        FormCountDown = 30;
    }
}

public sealed class BattleOptionCheckBox : Component
{
    private BattleOption _optionCtrl = null!;
    private string _sParamName = "";
    private Text _descLabel = null!;
    private Color _originColor;

    public void InitCheckBox(BattleOption optionCtrl, bool startsChecked, string sParamName, string describe)
    {
        _optionCtrl = optionCtrl;
        _sParamName = sParamName;
        _descLabel = SceneObject.Child("Desc")!.Get<Text>()!;
        // Kept before any click can turn the label gray, since OnClickCheckBox restores this
        // colour.
        _originColor = _descLabel.Color;
        _descLabel.Value = describe;
        SceneObject.Get<Toggle>()!.IsOn = startsChecked;
    }

    public void OnClickCheckBox(bool active)
    {
        _optionCtrl.OnParamChanged(_sParamName, active);
        _descLabel.Color = active ? _originColor : Color.Gray;
    }
}
