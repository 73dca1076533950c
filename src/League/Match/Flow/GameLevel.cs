namespace Ballclub;

/// <summary>How hard the computer plays. The user's own team, when the computer moves it, reads the first column.</summary>
public enum GameLevel
{
    User, VeryEasy, Easy, Normal, Hard, Max
}
