namespace Arvenhold.Client.Core;

/// <summary>A closed range. A change that would turn it inside out is logged and ignored.</summary>
public abstract class ZrRange<T> where T : struct, INumber<T>
{
    public T start;

    private T _length;

    public T length
    {
        get => _length;
        set
        {
            if (value < T.Zero)
                Log.Error("length can not less than zero");
            else
                _length = value;
        }
    }

    public T end
    {
        get => start + _length;
        set
        {
            if (value < start)
                Log.Error("end can not less than start");
            else
                _length = value - start;
        }
    }

    public void Set(T start, T end)
    {
        this.start = start;
        this.end = end;
    }

    public bool Contains(T val) => start <= val && val <= end;
}

/// <summary>For scripts only.</summary>
public sealed class ZrRangeFloat : ZrRange<float>
{
    public ZrRangeFloat()
    {
    }

    public ZrRangeFloat(float start, float end) => Set(start, end);

    public float Lerp(float t) => start + length * t;
}

/// <summary>For scripts only.</summary>
public sealed class ZrRangeInt : ZrRange<int>
{
    public ZrRangeInt()
    {
    }

    public ZrRangeInt(int start, int end) => Set(start, end);

    /// <summary>Halves round to even.</summary>
    public int Lerp(float t) => start + (int)MathF.Round(length * t);
}
