namespace Ballclub;

/// <summary>
/// The difficulty, which decides how well the computer plays. When the computer plays for the user's own team, the first column is used.
/// </summary>
public enum GameLevel
{
    User, VeryEasy, Easy, Normal, Hard, Max
}
