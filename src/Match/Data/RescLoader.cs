/*
 * Base of the resource loaders, with the list of resources, the progress figures and virtual
 * members that RescAsyncLoader partly overrides. Callers such as RescCaching use the static ADD
 * and so need no loader at hand.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class RescLoader
{
    public RescLoader() { }
    public bool isDone { get; protected set; }
    public List<IGameResc> rescList { get; private set; } = [];
    public int loadCount { get; protected set; }
    /// <summary>
    /// Can be written from anywhere, unlike the other progress figures.
    /// </summary>
    public float loadStaidum;
    public int rescCount { get; private set; }
    public float calcRatio { get; private set; }
    public float loadRatio { get; private set; }
    public virtual void AddResc(IGameResc? resc) { }
    public virtual bool Loading() => default!;
    public virtual void Break() { }
    public static void ADD(RescType type, Func<bool> load) { }
    public static string Now { get; private set; } = "";
    public static void LOG(string format, params object?[] args) { }
}
