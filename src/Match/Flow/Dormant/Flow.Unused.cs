/*
 * Turns roster positions into field roles, and passes match state and play options on through
 * GameManager.
 */
namespace Ballclub.Match;

public static partial class MatchUtility
{
    /// <summary>
    /// C to RF are cast by number, so both enums must agree there. SP, RP and CP share ePP_P.
    /// </summary>
    public static E_PLAYER_POSITION ConvertPositionType(PlayerPosition position) => position switch
    {
        >= PlayerPosition.C and <= PlayerPosition.RF => (E_PLAYER_POSITION)position,
        PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP => E_PLAYER_POSITION.ePP_P,
        _ => E_PLAYER_POSITION.ePP_NONE,
    };
}

public sealed partial class GameManager
{
    public bool playType => isViewGame;
    public bool isTieBreaking => gameInfo.isTieBreaking;
    public bool isCatcherLead => GameSetting.isPlayOptionCatcherLead;
    public bool isAutoPredict => GameSetting.isPlayOptionAutoPredict;
    public bool isAutoTracking => GameSetting.isPlayOptionAutoTracking;
}
