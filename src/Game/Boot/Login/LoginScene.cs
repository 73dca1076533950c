using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Brings the player from the logo into the game.</summary>
[Authored("the scene of the sign-in")]
public sealed class LoginScene : Component, IScene
{
    protected override void OnStart() => AppScene.Push(this);
    public bool OnBack() => true;
    public bool OnMove(int subScene, int subTab) => false;

    /// <summary>After each part of the account's data; the last one opens the lobby.</summary>
    public void OnLobby()
    {
        if (GServer.isLogin) AppScene.Load(SceneType.LobbyScene);
    }

    /// <summary>The account has no team yet.</summary>
    public void OnTeamCreate() => AppScene.Load(SceneType.TeamCreateScene);
}
