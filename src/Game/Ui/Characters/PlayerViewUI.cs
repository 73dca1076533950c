using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerViewUI : UIBase
{
    [Authored] public SceneObject? goPlayerRoot, goLoading;
    public void Apply(PlayerBase? card, int uniformListID) { }
    public void Apply(int playerID, int uniformListID) { }
    public static void Open(int playerID, int uniformListID) { }
    public static string DefaultPitcherMotion(PlayerPitcherHand hand) => default!;
    public static string DefaultBatterMotion(PlayerHand hand) => default!;
}
