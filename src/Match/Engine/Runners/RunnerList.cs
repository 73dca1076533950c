using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RunnerList<T> : List<T> where T : class
{
    public int currIdx;
    public int LastIdx { get; private set; }
    public T? LastItem { get; private set; }
    public T? CurrentItem { get; private set; }
    public T? PrevItem { get; private set; }
    public T? NextItem { get; private set; }
    public void RemoveReserveItem(int nextIdx) { }
    public void Reset() { }
}
