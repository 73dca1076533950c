namespace Ballclub.Match;

/// <summary>An active skill, in the form in which server and client send it to each other.</summary>
public sealed class CastSkill(byte teamType, int playerTID, int skillTID)
{
    public const byte Home = 1;

    /// <summary>1 home, anything else away.</summary>
    public byte teamType = teamType;
    public int playerTID = playerTID, skillTID = skillTID;

    public CastSkill(Player player, SkillInfo skill) : this(player.isHomeTeam ? Home : (byte)0, player.cardTID, skill.skillTID) { }
}
