/*
 * Keeps a queue of waiting numbers for each unit and lets them out at intervals. Enqueue files a
 * number under its target; OnFixedStep, once the interval has run out, takes one from each queue
 * and starts a pooled DamageTips above that unit. The instance registers itself in OnStart, so
 * GetInstance gives null before that and again after the registered one is destroyed.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

public enum BattleTipType { NormalDamage, CritDamage, SKillDamage, BeatBackDamage, Recover, CritRecover, ChangeAtk }

public readonly record struct TipModel(int val, CardFaction faction, BattleTipType tipType);

/// <summary>Holds back the numbers that rise from units, so that each unit shows five a second at most.</summary>
public sealed class TipsQueue : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/main/DamageTip.prefab";
    private const float _interval = 0.2f;

    private static readonly Vector3 AboveBar = new(0, 2, 0);
    private static TipsQueue? _instance;

    /// <summary>How many tips are made at the start, so that the first hits need none.</summary>
    public int CountPreloadTips;

    private readonly Dictionary<SceneObject, Queue<TipModel>> _dicTargetQueue = [];
    private Template _template = null!;
    /// <summary>
    /// Starts full, so the first fixed step need not wait.
    /// </summary>
    private float _intervalTimer = _interval;

    /// <summary>The units that have a queue, empty or not. For scripts only.</summary>
    public int QueueCount => _dicTargetQueue.Count;

    public static TipsQueue? GetInstance() => _instance.OrNull();

    public void Enqueue(BattleTipType tipType, SceneObject target, int val, CardFaction faction)
    {
        // Zero is drawn as a miss, which only a blow can be.
        bool isNothing = val == 0 && tipType is BattleTipType.Recover or BattleTipType.CritRecover or BattleTipType.ChangeAtk;
        if (!BattleSetting.NeedShowTips || isNothing)
            return;
        // A queue stays in the dictionary when it runs empty; it goes when its target is gone or
        // with ClearAll.
        if (!_dicTargetQueue.TryGetValue(target, out var queue))
            _dicTargetQueue[target] = queue = [];
        queue.Enqueue(new TipModel(val, faction, tipType));
    }

    /// <summary>
    /// Looks only at numbers not yet shown, and does not compare their faction.
    /// </summary>
    public bool IsWaiting(SceneObject target, BattleTipType tipType, int val)
    {
        if (!_dicTargetQueue.TryGetValue(target, out var queue))
            return false;
        foreach (var tip in queue)
        {
            if (tip.val == val && tip.tipType == tipType)
                return true;
        }
        return false;
    }

    public void ClearAll() => _dicTargetQueue.Clear();

    protected override void OnStart()
    {
        _instance = this;
        _template = ZrResources.Load<Template>(TemplatePath)!;
        Log.Info("preload tips count: " + CountPreloadTips);
        // ToList takes all the tips before the first is returned. Without it each tip would go
        // back to the pool at once and be taken again, and the pool would hold just one.
        foreach (var tip in Enumerable.Range(0, CountPreloadTips).Select(_ => TakeTip()).ToList())
            ObjectPoolManager.DestroyPooled(tip.SceneObject);
    }

    protected override void OnDestroyed()
    {
        // Another queue may have registered since, and its entry must survive this one's end.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    protected override void OnFixedStep()
    {
        if (_intervalTimer < _interval)
        {
            _intervalTimer += Clock.Step;
            return;
        }
        // While tips are switched off the timer stays full and the queues keep what they hold.
        if (!BattleSetting.NeedShowTips)
            return;

        _intervalTimer = 0;
        foreach (var (target, queue) in _dicTargetQueue)
        {
            // A destroyed target drops out here with its waiting numbers. A Dictionary allows
            // Remove during its own enumeration, but adding an entry would break the loop.
            if (target == null)
                _dicTargetQueue.Remove(target!);
            else if (queue.TryDequeue(out var tip))
                TakeTip().InitDigitTips(StartOf(target), tip.val, tip.tipType, tip.faction);
        }
    }

    /// <summary>
    /// Without a view or a bar the left side is null, sum included, and the height comes from the
    /// unit's scale: a Y scale of 3 gives 3 / 1.5 + 5 = 7 above its position.
    /// </summary>
    private static Vector3 StartOf(SceneObject target) => target.Get<ArmyBaseView>()?.bloodBar?.Transform.Position + AboveBar
        ?? target.Transform.Position + Vector3.UnitY * (target.Transform.LocalScale.Y / 1.5f + 5);

    private DamageTips TakeTip()
    {
        var tip = ObjectPoolManager.CreatePooled(_template);
        tip.Transform.SetParent(App.inst.defaultDamageTipsPanel.Transform, keepWorldPlacement: false);
        return tip.Get<DamageTips>()!;
    }
}
