namespace BattleLogic;

/// <summary>
/// A pooled number that rises from a unit. Its font draws "m" as the mark of a miss and "c" as that of a critical hit.
/// </summary>
public sealed class DamageTips : Component
{
    private const float Size = 0.2f;
    private const float _durationMove = 1.5f, _riseY = 7, _amendRiseBlue = 2;
    private const float JumpSeconds = 0.5f, JumpHeight = 5.5f, CritSeconds = 0.75f;
    private const float FreshSeconds = 0.3f, GivingWaySeconds = 0.1f;
    private const int MostShown = 4;

    /// <summary>It starts so small beside the head, and has grown when it is above it.</summary>
    private const float SmallAtFirst = 0.6f, GrowingSeconds = 0.25f;

    /// <summary>The height of a number with the air above it, in units of the field.</summary>
    private const float Line = 4;

    /// <summary>How far apart figures stand that fight side by side.</summary>
    private const float Neighbourhood = 30;

    /// <summary>From the tip of the hat down to the chin, and half of the width.</summary>
    private const float Head = 10, HalfHead = 4;

    /// <summary>A number that would hide more of others' faces than this is not shown.</summary>
    private const float MostHidden = 0.4f;

    /// <summary>The part of its way after which it has begun to fade.</summary>
    private const float Readable = 0.6f;

    /// <summary>Where it may start, in its own widths and lines from its place: the sooner named, the better.</summary>
    private static readonly Vector2[] Places = [new(0, 0), new(0, 1), new(1, 0), new(-1, 0), new(0, 2), new(1, 1), new(-1, 1)];

    public Text tip = null!;
    public bool lookAtCamera = true;

    private TipModel _told;
    private PictureFont? _marks;
    private Camera? _camera;
    private Vector3 _start, _end, _right, _up;
    private Vector2 _inPicture;
    private float _presence, _size, _halfWidth;
    private float _time = float.PositiveInfinity;
    private bool _jumps;

    private static Crowd Shown => World.Single<Crowd>();

    private float Duration => _jumps ? CritSeconds : _durationMove;

    private bool IsOneTooMany => Shown.Tips.Count > MostShown && Shown.Tips.IndexOf(this) < Shown.Tips.Count - MostShown;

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
        tip.Pictures = tipType == BattleTipType.ChangeAtk ? null : _marks;
        (string text, tip.Color) = Wording(val, tipType, faction);
        tip.SetText(text);
        (_told, _halfWidth) = (new(val, faction, tipType), tip.PreferredWidth * Size / 2);

        (_right, _up, _size) = _camera == null
            ? (Vector3.UnitX, Vector3.UnitY, 1)
            : (_camera.Transform.Right, _camera.Transform.Up, LabelSize.At(position, _camera));
        _jumps = tipType == BattleTipType.CritDamage;
        _time = 0;
        _presence = 1;
        _start = position + Vector3.UnitY * (faction == CardFaction.Opponent ? _amendRiseBlue : 0);
        _end = _start + Vector3.UnitY * (_jumps ? JumpHeight : _riseY) * _size;
        Place();
        if (!FindRoom() || IsCoveredBy(youngerThan: Clock.Step) || IsToldBeside())
            ObjectPoolManager.DestroyPooled(SceneObject);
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

        // In a crowd a number gives way to a newer one that covers it, and the oldest go when there are too many.
        if (_presence < 1 || IsCoveredBy(youngerThan: _time - Clock.Step * 2) || IsOneTooMany)
            _presence -= Clock.Delta / GivingWaySeconds;
        if ((_time += Clock.Delta) >= Duration || _presence <= 0)
            ObjectPoolManager.DestroyPooled(SceneObject);
        else
            Place();
    }

    private static (string, Color) Wording(int val, BattleTipType tipType, CardFaction faction)
    {
        if (val == 0)
            return ("m", Theme.Color("warning"));

        string number = val.ToString("+0;-0");
        var ofBlow = ArmyHelper.IsOwnSide(faction) ? Color.White : Theme.Color("bad");
        return tipType switch
        {
            BattleTipType.NormalDamage => (number, ofBlow),
            BattleTipType.CritDamage => ("c" + number, ofBlow),
            BattleTipType.SKillDamage or BattleTipType.BeatBackDamage => (number, Theme.Color("magic")),
            BattleTipType.Recover or BattleTipType.CritRecover => (number, Theme.Color("good")),
            // A loss of attack has neither the green of a gain nor the red of a blow.
            BattleTipType.ChangeAtk =>
                ($"{LangDicBattlefield.battleAttackBuffTip.value} {number}", Theme.Color(val > 0 ? "good" : "warning")),
            _ => ("", Color.White),
        };
    }

    /// <summary>Starts where it hides the fewest faces, and no number that has only just appeared.</summary>
    /// <returns>False if there is no such place.</returns>
    private bool FindRoom()
    {
        const float dearer = 0.04f;
        var (start, end) = (_start, _end);
        var (best, least, leastHidden) = (Vector3.Zero, float.PositiveInfinity, 0f);
        var rise = new Vector2(0, Vector3.Dot(end - start, _up) * Readable);
        for (int i = 0; i < Places.Length && least > i * dearer; i++)
        {
            var way = (_right * Places[i].X * (_halfWidth + HalfHead) + _up * Places[i].Y * Line) * _size;
            (_start, _end) = (start + way, end + way);
            Place();
            float hidden = Math.Max(HiddenFaces(_inPicture), HiddenFaces(_inPicture + rise));
            float price = hidden + i * dearer + (IsCoveredBy(youngerThan: FreshSeconds) ? 1 : 0);
            if (price < least)
                (best, least, leastHidden) = (way, price, hidden);
        }
        (_start, _end) = (start + best, end + best);
        Place();
        return leastHidden < MostHidden;
    }

    /// <summary>How much of others' faces a number at this point of the picture hides, all together.</summary>
    private float HiddenFaces(Vector2 place)
    {
        float hidden = 0;
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (unit.IsStructure || unit.view is not { IsHidden: false } view)
                continue;
            var hat = view.HatTop;
            float across = Math.Abs(Vector3.Dot(hat, _right) - place.X) / _size;
            float above = (place.Y - Vector3.Dot(hat, _up)) / _size + Head / 2;
            float width = Math.Min(_halfWidth + HalfHead - across, HalfHead * 2), height = (Line + Head) / 2 - Math.Abs(above);
            if (width > 0 && height > 0)
                hidden += width / (HalfHead * 2) * Math.Min(height / Line, 1);
        }
        return hidden;
    }

    /// <summary>What hits a whole group costs each the same, so one number speaks for its neighbours too.</summary>
    private bool IsToldBeside()
    {
        foreach (var other in Shown.Tips)
        {
            if (!ReferenceEquals(other, this) && other._time < FreshSeconds && other._told == _told
                && Vector2.Distance(other._inPicture, _inPicture) < Neighbourhood * _size)
                return true;
        }
        return false;
    }

    private bool IsCoveredBy(float youngerThan)
    {
        foreach (var other in Shown.Tips)
        {
            var apart = Vector2.Abs(other._inPicture - _inPicture) / _size;
            if (apart.X < _halfWidth + other._halfWidth && apart.Y < Line * 0.9f && !ReferenceEquals(other, this) && other._time < youngerThan)
                return true;
        }
        return false;
    }

    private void Place()
    {
        float life = _time / Duration;
        float way = Ease.OutQuad.Evaluate(_jumps ? Math.Min(_time / JumpSeconds, 1) : life);
        var position = Transform.LocalPosition = Vector3.Lerp(_start, _end, way);
        _inPicture = new Vector2(Vector3.Dot(position, _right), Vector3.Dot(position, _up));
        float growth = _jumps ? float.Lerp(0.5f, 1, Ease.OutQuad.Evaluate(life))
            : float.Lerp(SmallAtFirst, 1, Math.Min(_time / GrowingSeconds, 1));
        Transform.LocalScale = new Vector3(Size * _size * growth);
        if (lookAtCamera && _camera != null)
            Transform.LocalRotation = _camera.Transform.Rotation;
        tip.Alpha = Maths.InverseLerp(1, _jumps ? 0.85f : 0.4f, life) * _presence;
    }

    private sealed class Crowd
    {
        public List<DamageTips> Tips { get; } = [];
    }
}
