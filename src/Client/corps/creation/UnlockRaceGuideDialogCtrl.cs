/*
 * Show hands the dialog a deck, its rules and two callbacks, and fills the sheet from the model.
 * EditCorp then sends a changed name and a changed skill to the server one after the other, each
 * step starting the next through a callback, and ends in OpenEditor, which opens the team editor
 * and closes the dialog. Show must run before EditCorp, which reads the model it stores.
 */
namespace Arvenhold.Client.Corps;

/// <summary>Presents a newly unlocked people with the deck that came with it, and leads on into the editor.</summary>
public sealed class UnlockRaceGuideDialogCtrl : RaceSheetDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/UnlockRaceGuideDialog.prefab";

    private CorpsModel _model = null!;
    private CorpsRuleData _corpsRule = null!;
    private ZrCallBackVoid? _beforeEditCallBack;
    private ZrCallBackobject? _editFinishCallback;
    /// <summary>
    /// Set once the server has accepted a name or a skill, so that the caller gets the model back
    /// even if the editor itself returns null.
    /// </summary>
    private bool _isChanged;

    protected override string FallbackName => DeckName;

    public static UnlockRaceGuideDialogCtrl GetDialog() =>
        LogicUtils.AddChild<UnlockRaceGuideDialogCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    public void Show(CorpsModel model, CorpsRuleData corpsRule, ZrCallBackVoid? beforeEditCallBack,
        ZrCallBackobject? editFinishCallback)
    {
        _model = model;
        _corpsRule = corpsRule;
        _beforeEditCallBack = beforeEditCallBack;
        _editFinishCallback = editFinishCallback;
        Open(model.CorpsName);
        ShowPeople(model.CurrentRaceSimpleInfo);
    }

    /// <summary>
    /// The deck takes a new name or skill only once the server has; a refusal is told, and the editor opens anyway.
    /// </summary>
    public void EditCorp()
    {
        var request = new MessageMap { ["corpsId"] = _model.CorpsId };
        // With no skill chosen this equals the stored one, so Store sends nothing for it.
        string skill = ChosenSkill ?? _model.RaceSkillIdAndLv;
        Store("on_updateCorpNameInfo", "name", _model.CorpsName, DeckName, () => _model.CorpsName = DeckName, then: StoreSkill);

        void StoreSkill() => Store("on_UpdateCorpRaceSkill", "skillIdLv", _model.RaceSkillIdAndLv, skill,
            () => _model.RaceSkillIdAndLv = skill, then: OpenEditor);

        void Store(string route, string key, string old, string value, Action keep, Action then)
        {
            if (value == old)
            {
                // An unchanged value needs no request, but the chain must still go on, or the
                // editor would not open.
                then();
                return;
            }

            request[key] = value;
            RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + route, request, _ =>
            {
                keep();
                _isChanged = true;
                then();
            }, error =>
            {
                AlertManager.ShowMini(error);
                then();
            });
        }
    }

    private void OpenEditor()
    {
        _beforeEditCallBack?.Invoke();
        TeamEditCtrl.CreatTeamEditUI(_model, _model.LoadedCards, _corpsRule,
            edited => _editFinishCallback?.Invoke(edited ?? (_isChanged ? _model : null)), isShowRecommend: false);
        HideDialog();
    }
}
