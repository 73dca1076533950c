namespace Ballclub.Platform.Base;

/// <summary>One number for many: the same ones in the same order give the same, to the last bit.</summary>
public struct Fingerprint()
{
    public ulong Value { get; private set; } = 14695981039346656037;

    public void Add(int part) => Value = (Value ^ (uint)part) * 1099511628211;
    public void Add(float part) => Add(BitConverter.SingleToInt32Bits(part));

    public void Add(params ReadOnlySpan<float> parts)
    {
        foreach (float part in parts) Add(part);
    }
}
