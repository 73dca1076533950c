namespace Ballclub.User;

/// <summary>The uniforms that the account owns, and which one is chosen for each kind of match.</summary>
public sealed partial class Uniform
{
    public List<int> TIDs { get; } = [];
    public int[] currentTID { get; } = new int[4];

    public int this[int index] => TIDs[index];
    public void Add(int TID) => TIDs.Add(TID);
    public void Reset() => TIDs.Clear();
}
