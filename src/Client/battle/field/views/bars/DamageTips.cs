namespace BattleLogic;

/// <summary>A pooled number that rises from a unit. Its font draws "m" as the mark of a miss and "c" as that of a critical hit.</summary>
public sealed class DamageTips : Component
{
    private const float Size = 0.2f;
    private const float _durationMove = 1.5f, _riseY = 7, _amendRiseBlue = 2, Drift = 5;
    private const float JumpSeconds = 0.5f, JumpHeight = 5.5f, CritSeconds = 0.75f;

    /// <summary>The room that a number takes, across and up the picture, in units of the field.</summary>
    private static readonly Vector2 Room = new(9, 4.5f);

    public Text tip = null!;
    public bool lookAtCamera = true;

    private PictureFont? _marks;
    private Transform? _eye;
    private Vector3 _start, _end;
    private float _time = float.PositiveInfinity;
    private bool _jumps;

    private static Crowd Shown => World.Single<Crowd>();

    private float Duration => _jumps ? CritSeconds : _durationMove;

    public static void DestroyAllTips()
    {
        foreach (var shown in Shown.Tips.ToArray())
            shown.SceneObject.Destroy();
        TipsQueue.GetInstance()?.ClearAll();
    }

    public void InitDigitTips(Vector3 position, int val, BattleTipType tipType, CardFaction faction)
    {
        // The word for "attack" may hold the letters that stand for the marks.
        _marks ??= tip.Pictures;
        tip.Pictures = tipType == BattleTipType.ChangeAtk && val != 0 ? null : _marks;
        (string text, tip.Color) = Wording(val, tipType, faction);
        tip.SetText(text);

        var (right, up) = _eye == null ? (Vector3.UnitX, Vector3.UnitY) : (_eye.Right, _eye.Up);
        (_jumps, _time) = (tipType == BattleTipType.CritDamage, 0);
        _start = position + Vector3.UnitY * (faction == CardFaction.Opponent ? _amendRiseBlue : 0);
        _end = _start + (_jumps ? Vector3.UnitY * JumpHeight : Vector3.UnitY * _riseY + right * Drift * Shown.NextSide());
        MakeWay(right, up);
        Place();
    }

    protected override void OnEnabled()
    {
        Shown.Tips.Add(this);
        _eye = (BattleFieldController.inst?.MainCamera.OrNull() ?? Camera.Main)?.Transform;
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
        if ((_time += Clock.Delta) >= Duration)
            ObjectPoolManager.DestroyPooled(SceneObject);
        else
            Place();
    }

    private static (string, Color) Wording(int val, BattleTipType tipType, CardFaction faction)
    {
        if (val == 0)
            return ("m", Color.Yellow);

        string number = val.ToString("+0;-0");
        var ofBlow = faction == CardFaction.Local ? Color.White : Color.Red;
        return tipType switch
        {
            BattleTipType.NormalDamage => (number, ofBlow),
            BattleTipType.CritDamage => ("c" + number, ofBlow),
            BattleTipType.SKillDamage or BattleTipType.BeatBackDamage => (number, new Color(1, 0, 1)),
            BattleTipType.Recover or BattleTipType.CritRecover => (number, Color.Green),
            BattleTipType.ChangeAtk => ($"{LangDicBattlefield.battleAttackBuffTip.value}{(val > 0 ? " + " : " ")}{val}", Color.Green),
            _ => ("", Color.White),
        };
    }

    /// <summary>Moves up the picture, a line at a time, while another number is heading for the same spot.</summary>
    private void MakeWay(Vector3 right, Vector3 up)
    {
        const int mostLines = 3;
        for (int line = 0; line < mostLines && IsTaken(right, up); line++)
            (_start, _end) = (_start + up * Room.Y, _end + up * Room.Y);
    }

    private bool IsTaken(Vector3 right, Vector3 up)
    {
        foreach (var other in Shown.Tips)
        {
            var apart = other._end - _end;
            if (!ReferenceEquals(other, this) && other._time < other.Duration / 2
                && Math.Abs(Vector3.Dot(apart, right)) < Room.X && Math.Abs(Vector3.Dot(apart, up)) < Room.Y * 0.9f)
                return true;
        }
        return false;
    }

    private void Place()
    {
        float life = _time / Duration;
        float way = Ease.OutQuad.Evaluate(_jumps ? Math.Min(_time / JumpSeconds, 1) : life);
        Transform.Position = Vector3.Lerp(_start, _end, way);
        Transform.LocalScale = new Vector3(Size * (_jumps ? float.Lerp(0.5f, 1, Ease.OutQuad.Evaluate(life)) : 1));
        if (lookAtCamera && _eye != null)
            Transform.Rotation = _eye.Rotation;
        tip.Alpha = Maths.InverseLerp(1, _jumps ? 0.85f : 0.5f, life);
    }

    private sealed class Crowd
    {
        private int _side = 1;

        public List<DamageTips> Tips { get; } = [];

        /// <summary>Left and right in turn. Not by chance: a setting that hides the numbers must not change the battle's dice.</summary>
        public int NextSide() => _side = -_side;
    }
}
