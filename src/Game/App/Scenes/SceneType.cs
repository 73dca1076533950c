namespace Ballclub;

/// <summary>The scenes of the game. Each value has the name of the scene file that is loaded.</summary>
public enum SceneType
{
    BreakScene = -1,
    None,
    LogoScene,
    LoginScene,
    TeamCreateScene,
    LobbyScene,
    SeasonScene,
    CampaignScene,
    PvpMatchScene,
    EventScene,
    TeamManageScene,
    UserInfoScene,
    BasicModeScene,
    GamePlayScene,
    ShopScene,
    AchievementScene,
    LoadScene,
}

public interface IScene
{
    /// <summary>
    /// The player wants to go back. Returns true if the scene has handled this itself, for example by showing one of its
    /// earlier parts.
    /// </summary>
    bool OnBack();

    /// <summary>Opens a part of the scene. Returns true if it did.</summary>
    bool OnMove(int subScene, int subTab);

    /// <summary>True as long as the scene only has a background.</summary>
    bool isEmpty => false;
}
