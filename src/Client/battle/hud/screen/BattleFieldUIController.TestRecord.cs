using System.Globalization;
using Arvenhold.Client.Cards;

namespace BattleLogic;

// The card test: what each card's units do to the test objects, shown on a panel and written to a file, one line a card.
public partial class BattleFieldUIController
{
    private const string TestHeader = "ID,测试对象,费用,等级,触塔时间,存活时间,输出时间,输出伤害,实测费用,输出费用比";

    /// <summary>Lets a death's last blows land. It does not count as time lived.</summary>
    private const float TestGrace = 1;

    private BattleTestPanel? StatisticPanel;
    private double _bornTime, _touchTime;
    private float _damageOutput;
    private int _cardLevel = 1;
    private bool _isFirstAttack;

    /// <summary>The last card has been recorded, so the next may be played.</summary>
    public bool IsFinishTest { get; private set; } = true;

    /// <summary>None before and after the tests.</summary>
    public StreamWriter? TestRecord { get; private set; }

    private static BattleTestOptions Test => BattleTestOptions.instance;

    /// <summary>Begins the test of a card whose units are about to be made.</summary>
    public void ResetTestData(CardBaseModel cm)
    {
        if (StatisticPanel is not { } panel || BattlePlayerCtrl.TestObjectBids.Contains(cm.bid))
            return;
        foreach (int bid in BattlePlayerCtrl.TestObjectBids)
            PutBack(ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: false));

        _bornTime = Clock.RealTime;
        _touchTime = 0;
        _damageOutput = 0;
        _cardLevel = cm.Level;
        _isFirstAttack = IsFinishTest = false;
        panel.TestObjectName.Value = cm.Name;
        panel.CardCost.Value = ValueText.Of(cm.Cost);
        panel.TouchTime.Value = panel.SurviveTime.Value = panel.OutputTime.Value = panel.DamageOutput.Value =
            panel.RealCost.Value = "0";
    }

    private static void PutBack(ArmyBaseModel? target)
    {
        if (target is PawnModel { Owner: { } formation } pawn)
        {
            formation.OrNull()?.Transform.Position = Vector3.Zero;
            pawn.Position = pawn.TraceTarget.OrNull()?.Transform.Position ?? pawn.Position;
        }
        else
        {
            target?.Position = Vector3.Zero;
        }
    }

    private static string Hundredths(double value) => value.ToString("0.00", CultureInfo.InvariantCulture);

    private void InitTestRecord()
    {
        if (!Test.IsInTestMode)
            return;
        StatisticPanel =
            LogicUtils.AddChild<BattleTestPanel>(SceneObject, "BuildOut/BattleTemplates/BattleFieldUI/StatisticPanel");
        string name = $"测试记录{(Test.IsSkipAttack ? "_忽略普攻" : "")}{(Test.IsSkipSkill ? "_忽略技能" : "")}.csv";
        CreateFile(DataFolder.Root, name, TestHeader);
    }

    /// <summary>Goes on with the file that is there, or begins one with this header.</summary>
    private void CreateFile(string path, string name, string info)
    {
        string file = DataFolder.PathOf(Path.Combine(path, name));
        bool isNew = !File.Exists(file);
        TestRecord = new StreamWriter(file, append: true) { AutoFlush = true };
        if (isNew)
            TestRecord.WriteLine(info);
    }

    private void CloseFile()
    {
        TestRecord?.Dispose();
        TestRecord = null;
    }

    private void MeasureDamage(ArmyBaseModel victim, NetCasterData? caster, float damage, DamageType damageType)
    {
        if (StatisticPanel is not { } panel || !BattlePlayerCtrl.TestObjectBids.Contains(victim.Bid))
            return;
        if (!_isFirstAttack)
        {
            _isFirstAttack = true;
            panel.TouchTime.Value = Hundredths(_touchTime = Clock.RealTime - _bornTime);
        }
        panel.DamageOutput.Value = Hundredths(_damageOutput += damage);
    }

    /// <summary>A troop's test ends with its last soldier, and no test before the units that it has summoned.</summary>
    private void MeasureDeath(ArmyBaseModel victim)
    {
        if (StatisticPanel == null || ArmyHelper.IsAbleToPassiveRevive(victim)
            || BattlePlayerCtrl.TestObjectBids.Contains(victim.Bid))
            return;
        if (victim is not PawnModel)
            StartTask(RecordWhenOver(victim.CardID, delay: 0.5f));
        else if (!ArmyManager.inst.GetArmiesByPid(victim.Pid, onlyAlive: true).Exists(unit => unit.PrId == victim.PrId))
            StartTask(RecordWhenOver(victim.CardID, delay: 0));
    }

    private IEnumerator RecordWhenOver(int cardId, float delay)
    {
        yield return Wait.Seconds(delay + TestGrace);
        while (ArmyHelper.IsAnySummonExist())
            yield return Wait.Seconds(0.1f);
        if (!IsFinishTest)
            RecordTestResult(StatisticPanel!, cardId);
    }

    private void RecordTestResult(BattleTestPanel panel, int cardId)
    {
        double surviveTime = Clock.RealTime - _bornTime - TestGrace;
        panel.SurviveTime.Value = Hundredths(surviveTime);
        panel.OutputTime.Value = Hundredths(surviveTime - _touchTime - TestGrace);
        panel.RealCost.Value = Hundredths(_damageOutput / Test.DamagePerCost);
        TestRecord?.WriteLine(string.Join(',', cardId, panel.TestObjectName.Value.Replace(',', '，'), panel.CardCost.Value,
            _cardLevel, panel.TouchTime.Value, panel.SurviveTime.Value, panel.OutputTime.Value, panel.DamageOutput.Value,
            panel.RealCost.Value));
        IsFinishTest = true;
    }
}

/// <summary>The figures of the card that is being tested.</summary>
public sealed class BattleTestPanel : Component
{
    public Text TestObjectName = null!, CardCost = null!, TouchTime = null!, SurviveTime = null!, OutputTime = null!;
    public Text DamageOutput = null!, RealCost = null!;

    private void OnClickDraw() => BattlePlayerManager.inst.GetLocalPlayerCtrl()?.View.OrNull()?.GetNextCard();
}
