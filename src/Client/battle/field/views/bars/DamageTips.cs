/*
 * Animates one floating number from the moment it is given its text until it goes back to its
 * pool. InitDigitTips chooses wording, colour and start point and picks one of two motions; from
 * then on OnUpdate advances the clock and Place derives position and scale from it. Enabling and
 * disabling a tip enters it in a shared list and takes it out again, and DestroyAllTips works
 * through that list. An enabled tip stands idle until InitDigitTips has run.
 */
namespace BattleLogic;

/// <summary>
/// A pooled number that rises from a unit. Its font draws "m" as the mark of a miss and "c" as that of a critical hit.
/// </summary>
public sealed class DamageTips : Component
{
    private const float Size = 0.2f;
    private const float _durationMove = 1.5f, _riseY = 7, _amendRiseBlue = 2, Drift = 5;
    private const float JumpSeconds = 0.5f, JumpHeight = 5.5f, CritSeconds = 0.75f;

    private static readonly Color Magenta = new(1, 0, 1), HealGreen = new(0.01f, 1, 0);

    public Text tip = null!;
    public bool lookAtCamera = true;

    private PictureFont? _marks;
    private Camera? _camera;
    private Vector3 _start, _end;
    /// <summary>
    /// Infinity means that no animation runs, so OnUpdate leaves the tip alone.
    /// </summary>
    private float _time = float.PositiveInfinity;
    private bool _jumps;

    private static Crowd Shown => World.Single<Crowd>();

    public static void DestroyAllTips()
    {
        // Loops over a copy, because OnDisabled takes a tip out of the list and would disturb the
        // loop.
        foreach (var shown in Shown.Tips.ToArray())
            shown.SceneObject.Destroy();
        TipsQueue.GetInstance()?.ClearAll();
    }

    public void InitDigitTips(Vector3 position, int val, BattleTipType tipType, CardFaction faction)
    {
        // The word for "attack" may hold the letters that stand for the marks.
        _marks ??= tip.Pictures;
        // The picture font was kept in _marks before this first overwrites it, so a reused tip
        // gets it back after showing an attack change.
        tip.Pictures = tipType == BattleTipType.ChangeAtk ? null : _marks;
        (string text, tip.Color) = Wording(val, tipType, faction);
        tip.SetText(text);

        RotateForUIAngle();
        _start = position + Vector3.UnitY * (faction == CardFaction.Opponent ? _amendRiseBlue : 0);
        StartAnimation(tipType);
    }

    protected override void OnEnabled()
    {
        Shown.Tips.Add(this);
        _camera = BattleSpace.FieldCamera;
    }

    protected override void OnDisabled()
    {
        Shown.Tips.Remove(this);
        _time = float.PositiveInfinity;
    }

    protected override void OnUpdate()
    {
        if (float.IsInfinity(_time))
            return;
        _time += Clock.Delta;
        if (_time >= (_jumps ? CritSeconds : _durationMove))
            ObjectPoolManager.DestroyPooled(SceneObject);
        else
            Place();
    }

    private static (string, Color) Wording(int val, BattleTipType tipType, CardFaction faction)
    {
        // Tested before the type, so a blow of any kind that does nothing reads as a miss.
        if (val == 0)
            return ("m", Color.FromBytes(255, 235, 4));

        // The sign is always written: 12 gives "+12" and -12 gives "-12".
        string number = val.ToString("+0;-0");
        var ofBlow = faction == CardFaction.Local ? Color.White : Color.Red;
        return tipType switch
        {
            BattleTipType.NormalDamage => (number, ofBlow),
            BattleTipType.CritDamage => ("c" + number, ofBlow),
            BattleTipType.SKillDamage or BattleTipType.BeatBackDamage => (number, Magenta),
            BattleTipType.Recover => (number, HealGreen),
            BattleTipType.CritRecover => (number, Color.Green),
            BattleTipType.ChangeAtk => (LangDicBattlefield.battleAttackBuffTip.value + (val > 0 ? " + " : "") + val, Color.Green),
            _ => ("", Color.White),
        };
    }

    /// <summary>For a tip that does not look at the camera.</summary>
    private void RotateForUIAngle() => Transform.LocalRotation = Quaternion.Euler(0, getUIRotateAngle(), 0);

    private static float getUIRotateAngle() => BaseCameraController.IsOldStyle ? 180 : 127;

    private void StartAnimation(BattleTipType tipType)
    {
        _time = 0;
        Transform.LocalScale = new Vector3(Size);
        _jumps = tipType == BattleTipType.CritDamage;
        if (_jumps)
            BeginJumpAnim();
        else
            BeginMoveAnim();
        Place();
    }

    private void BeginJumpAnim() => _end = _start + Vector3.UnitY * JumpHeight;

    private void BeginMoveAnim()
    {
        // Drifts 5 to the left or right as the camera sees it, at random, while rising 7. Without
        // a camera the world's X axis serves instead.
        var aside = (_camera?.Transform.Right ?? Vector3.UnitX) * (Chance.Range(-1f, 1f) >= 0 ? Drift : -Drift);
        _end = _start + Vector3.UnitY * _riseY + aside;
    }

    private void Place()
    {
        // A critical hit reaches its height after 0.5 s, and Math.Min holds it there until it is
        // released at 0.75 s. Other tips move for their whole 1.5 s.
        float share = _time / (_jumps ? JumpSeconds : _durationMove);
        Transform.LocalPosition = Vector3.Lerp(_start, _end, Ease.OutQuad.Evaluate(Math.Min(share, 1)));
        // Grows from half of Size to all of it, 0.1 to 0.2, over the full 0.75 s, so it still
        // grows after the rise has ended.
        if (_jumps)
            Transform.LocalScale = new Vector3(Size * float.Lerp(0.5f, 1, Ease.OutQuad.Evaluate(_time / CritSeconds)));
        if (lookAtCamera && _camera != null)
            Transform.LocalRotation = _camera.Transform.Rotation;
    }

    private sealed class Crowd
    {
        public List<DamageTips> Tips { get; } = [];
    }
}
