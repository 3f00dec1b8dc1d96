namespace BattleLogic;

// The bar over the unit and the numbers that rise from it. Without a bar, what is meant for it is dropped.
public partial class ArmyBaseView
{
    private BaseBloodBar? _bloodBar;

    /// <summary>A bar goes back to its pool by itself when its unit is dead, and may be another unit's by now.</summary>
    public BaseBloodBar? bloodBar => _bloodBar != null && _bloodBar.Shows(_model) ? _bloodBar : null;

    public virtual void CreateBloodBar()
    {
        if (bloodBar == null)
            _bloodBar = BloodBarHero.ShowBar(_model, _panelAnchor ?? Transform);
        if (IsHidden)
            _bloodBar!.SetBloodBarInVisible(true);
        ReportBossHealth();
    }

    public void HideBloodBar(bool isHide)
    {
        if (!isHide)
        {
            CreateBloodBar();
            return;
        }
        bloodBar?.Release();
        _bloodBar = null;
    }

    public virtual void RefreshHp()
    {
        bloodBar?.RefreshHp();
        ReportBossHealth();
        ShowIndicator(_model.Hp >= 1);
    }

    public void RefreshAttack() => bloodBar?.RefreshAttack();

    public void RefreshSkillAttack(float addPara) => bloodBar?.RefreshSkillAttack(addPara);

    public void RefreshSkillCD(float cur, float max, bool ex) => bloodBar?.RefreshSkillCD(cur, max, ex);

    public void ShowEventTimer(bool isShow) => bloodBar?.ShowEventTimer(isShow);

    public void RefreshEventTimer(float timeRatio) => bloodBar?.RefreshEventTimer(timeRatio);

    public void ShowPreTime(bool isShow) => bloodBar?.ShowPreTime(isShow);

    public void RefreshPreTime(float preTime) => bloodBar?.RefreshPreTime(preTime);

    public void ShowWarning() => bloodBar?.ShowWarning();

    /// <param name="val">Shown as a loss whatever its sign; 0 is a miss.</param>
    public void CreateDamageTips(int val, DamageType type)
    {
        bool isSkill = type is DamageType.SkillDamage or DamageType.BeatBackDamage or DamageType.Bleeding;
        if (!isSkill && type != DamageType.AttackDamage)
            Log.Error("没有此类型：" + type);

        var (tipType, loss) = (isSkill ? BattleTipType.SKillDamage : BattleTipType.NormalDamage, val > 0 ? -val : val);
        if (TipsQueue.GetInstance()?.IsWaiting(SceneObject, tipType, loss) == false)
            QueueTip(tipType, loss);
    }

    public void CreateBuffAddBloodTips(int value) => QueueTip(BattleTipType.Recover, value);

    public void CreateRecoverTips(int recover, bool isCritAttack) =>
        QueueTip(isCritAttack ? BattleTipType.CritRecover : BattleTipType.Recover, recover);

    public void CreateChangeAtkTips(int atk) => QueueTip(BattleTipType.ChangeAtk, atk);

    /// <summary>What is left of both bosses stands at the top of the screen.</summary>
    protected void ReportBossHealth()
    {
        if (_model.SignType == ArmySignType.Boss)
            BattleFieldUIController.inst?.SetBossHealthPoint(_model);
    }

    private void QueueTip(BattleTipType type, int value)
    {
        if (!IsHidden)
            TipsQueue.GetInstance()?.Enqueue(type, SceneObject, value, _model.Faction);
    }
}
