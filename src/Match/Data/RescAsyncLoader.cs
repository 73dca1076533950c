/*
 * Overrides two members of RescLoader: Loading returns false, and Break does nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class RescAsyncLoader : RescLoader
{
    public RescAsyncLoader(Component gcLoad) { }
    public override bool Loading() => default!;
    public override void Break() { }
}
