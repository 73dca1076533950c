using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The lobby's own screen: the club and a tile for each mode.</summary>
[Authored("the screen of the lobby")]
public sealed class LobbySceneUI : UIBase
{
    public void Apply(LobbyInfo info) { }
}
