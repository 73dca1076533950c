namespace Ballclub.Platform.Base;

/// <summary>A hash of many numbers. It is only the same if all numbers are the same to the last bit, and in the same order.</summary>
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
