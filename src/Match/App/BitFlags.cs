/*
 * Stores small sets of numbers as the bits of one integer, so that adding, removing and testing a
 * number are single bit operations. The two structs work alike and differ in width, and their
 * constructors that take indexes build the set through Active. Both can be changed in place, but
 * an assignment copies the set.
 */
namespace Ballclub;

/// <summary>A set of the numbers 0 to 31; larger ones wrap around.</summary>
public partial struct Bit32Flag : IEquatable<Bit32Flag>
{
    public uint value;

    public Bit32Flag(uint value) => this.value = value;
    /// <summary>
    /// Takes the int as the mask itself, not as a number to put in: new Bit32Flag(5) holds 0 and 2.
    /// </summary>
    public Bit32Flag(int value) => this.value = (uint)value;

    public Bit32Flag(params ReadOnlySpan<int> indexes)
    {
        foreach (int index in indexes) Active(index);
    }

    public readonly bool isActive => value != 0;
    public readonly bool this[int index] => IsActive(index);
    public readonly bool IsActive(int index) => (value & 1u << (index & 31)) != 0;

    /// <summary>
    /// Only the lowest five bits of the index count, so Active(33) sets bit 1, just as Active(1)
    /// does.
    /// </summary>
    public void Active(int index) => value |= 1u << (index & 31);

    public void Active(int[] indexes)
    {
        foreach (int index in indexes) Active(index);
    }

    public void Remove(int index) => value &= ~(1u << (index & 31));
    public void Clear() => value = 0;

    public readonly bool Equals(Bit32Flag other) => value == other.value;
    public override readonly bool Equals(object? other) => other is Bit32Flag flag && Equals(flag);
    public override readonly int GetHashCode() => (int)value;
}

/// <summary>A set of the numbers 0 to 63; larger ones wrap around.</summary>
public partial struct Bit64Flag : IEquatable<Bit64Flag>
{
    public ulong value;

    public Bit64Flag(ulong value) => this.value = value;

    /// <summary>
    /// A single int ends up here and not at the ulong constructor, so new Bit64Flag(5) holds the
    /// number 5, unlike Bit32Flag.
    /// </summary>
    public Bit64Flag(params ReadOnlySpan<int> indexes)
    {
        foreach (int index in indexes) Active(index);
    }

    public readonly bool this[int index] => IsActive(index);
    public readonly bool IsActive(int index) => (value & 1ul << (index & 63)) != 0;

    public void Active(int index) => value |= 1ul << (index & 63);

    public void Active(int[] indexes)
    {
        foreach (int index in indexes) Active(index);
    }

    public void Remove(int index) => value &= ~(1ul << (index & 63));
    public void Clear() => value = 0;

    public readonly bool Equals(Bit64Flag other) => value == other.value;
    public override readonly bool Equals(object? other) => other is Bit64Flag flag && Equals(flag);
    public override readonly int GetHashCode() => value.GetHashCode();
}
