namespace BattleLogic;

// Effects. The player can switch them off, all but those that carry an attack.
public partial class ArmyBaseView
{
    protected const float EffectSeconds = 2;

    /// <summary>The ray of a unit that has one ray at a time, while it lasts.</summary>
    public SceneObject? AttackEffectObj;

    private readonly Dictionary<string, SceneObject> _buffEffects = [];
    private Template? _attackEffectTemplate;
    private string _attackEffectName = "";
    private UnitSounds _sounds = null!;

    /// <summary>Shows or removes a lasting effect at the head or the feet, one for each path.</summary>
    public void ShowEffect(string sPath, bool isShow, BuffAnchor anchor)
    {
        if (!isShow)
        {
            if (_buffEffects.Remove(sPath, out var shown))
                ObjectPoolManager.DestroyPooled(shown);
            return;
        }
        if (!BattleSetting.NeedShowEffect || _buffEffects.ContainsKey(sPath)
            || ZrResourcesHelper.LoadAndInstantiate(sPath + ".prefab", pooled: true, logFail: false) is not { } effect)
            return;

        _buffEffects[sPath] = effect;
        if (anchor is BuffAnchor.Head or BuffAnchor.Foot)
        {
            var place = anchor == BuffAnchor.Head ? BuffHeadAnchor : BuffFootAnchor;
            Hang(effect, Anchor, place.Position - Transform.Position);
        }
        else
        {
            Log.Error("ERROR anchor: " + anchor);
        }
    }

    public void ShowBornEffect()
    {
        if (_model.IsProcessReEnter)
            return;
        ShowForAWhile(_model.BornEffectPath, Anchor, Vector3.Zero, EffectSeconds, _model.Faction);
        _sounds.PlayCreation();
    }

    /// <summary>The ghosts of a battle cry, for a figure whose template asks for them.</summary>
    public void ShowBattleCryFX() => SceneObject.Get<BattleCryFX>()?.Play();

    public void IssueAttackEffects(List<ArmyBaseModel> targets)
    {
        if (_model.Ballistic == AttackBallistic.TraceRay && AttackEffectObj != null)
            return;
        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i] != null)
                CreateAttackEffect(targets[i]);
        }
    }

    public SceneObject? CreateAttackEffect(ArmyBaseModel? target)
    {
        if (target == null)
        {
            Log.Error("【严重错误】请检查代码，目标不能为null!");
            return null;
        }
        if (_attackAnchor == null)
        {
            Log.Error("【美术模型错误】模型上没有找到攻击挂接点（attak_anchor），将使用当前transform作为挂接点，对象名称：" + SceneObject.Name);
            _attackAnchor = Transform;
        }

        var effect = RiseAttackEffect();
        if (_model.Ballistic == AttackBallistic.TraceRay)
            AttackEffectObj = effect;
        LogicUtils.DestroyOldScriptsAndAddNew<AttackEffectBase>(effect)
            .InitAndStart(_model.ConvertToCasterData(), _model, target.SceneObject, null);
        _sounds.PlayAttack();
        return effect;
    }

    public void PlayAnim(ActionState state, ArmyChangeClipParam? changeParam = null)
    {
        _sounds.Accompany(state);
        _animationCtrl.Play(state, changeParam);
    }

    public void AnimatorOutChangeClip(ActionState state, ArmyChangeClipParam changeParam) =>
        _animationCtrl.ChangeClip(state, changeParam);

    /// <summary>Shows a pooled effect as soon as it has loaded, unless effects are off or the parent has gone by then.</summary>
    /// <param name="side">Whose colour it takes, if it can.</param>
    protected static void ShowForAWhile(
        string? path, Transform parent, Vector3 localPosition, float seconds, CardFaction? side = null)
    {
        if (path is null or "" or "0" || !BattleSetting.NeedShowEffect)
            return;
        ZrResources.LoadAsync<Template>(path + ".prefab", asset =>
        {
            if (asset is not Template template || parent == null)
                return;
            // A reused effect wakes at once, and its sound is heard from where it lies then.
            var effect = ObjectPoolManager.CreatePooled(template, parent.PointToWorld(localPosition), Quaternion.Identity);
            Hang(effect, parent, localPosition);
            if (side is { } faction)
                effect.Get<InSideColor>()?.Dye(faction);
            ObjectPoolManager.DestroyPooled(effect, seconds);
        });
    }

    protected static void Hang(SceneObject effect, Transform parent, Vector3 localPosition)
    {
        effect.Transform.SetParent(parent, keepWorldPlacement: false);
        effect.Transform.NormalizeLocal();
        effect.Transform.LocalPosition = localPosition;
    }

    private SceneObject RiseAttackEffect()
    {
        var effect = _attackEffectTemplate == null ? new SceneObject() : ObjectPoolManager.CreatePooled(_attackEffectTemplate);
        effect.Name = _attackEffectName;
        return effect;
    }

    private void LoadAssets()
    {
        _attackEffectName = "AttackEffect_" + _model.Name;
        ZrResources.LoadAsync<Template>(_model.AttactEffectPath + ".prefab", asset => _attackEffectTemplate = asset as Template);
        _sounds = new UnitSounds(_model);
    }
}
