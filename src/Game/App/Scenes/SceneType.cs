namespace Ballclub;

/// <summary>The scenes of the game. A member's name is the name of the scene that is loaded for it.</summary>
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

/// <summary>What every scene's component answers.</summary>
public interface IScene
{
    /// <summary>The player wants back. True when the scene has gone back by itself, to an earlier part of it for one.</summary>
    bool OnBack();

    /// <summary>Goes to a part of the scene; true when it did.</summary>
    bool OnMove(int subScene, int subTab);
}
