namespace Ballclub.Baker;

/// <summary>
/// A filter that lets one band of a sound through: a resonance with a pitch and a width in Hertz. At its pitch, the sound is
/// as loud as before.
/// </summary>
struct Resonance
{
    float a, b, c, last, before;

    public void Tune(float hertz, float width)
    {
        float r = MathF.Exp(-MathF.PI * width / Tape.Rate), turn = MathF.Tau * Math.Min(hertz, Tape.Rate * 0.45f) / Tape.Rate;
        b = 2 * r * MathF.Cos(turn);
        c = -r * r;
        a = (1 - r) * MathF.Sqrt(1 - 2 * r * MathF.Cos(2 * turn) + r * r);
    }

    public float Next(float x)
    {
        float y = a * x + b * last + c * before;
        (before, last) = (last, y);
        return y;
    }
}
