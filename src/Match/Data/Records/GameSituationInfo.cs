namespace Ballclub.Match;

/// <summary>One line of the play-by-play.</summary>
public sealed class GameSituationInfo
{
    /// <summary>Its number in the log, from 1.</summary>
    public int sequence;
    public int inning;
    public InningType inningType;
    public int cardTID;
    public GameSituationType situation;
    public PlayerPosition position;
    public int index, overall;
    /// <summary>Runs batted in, but for a home run all its runs. For an error, how many errors the player made.</summary>
    public int extraValue;

    public GameSituationInfo Clone() => (GameSituationInfo)MemberwiseClone();
    public static int CompareBySequence(GameSituationInfo left, GameSituationInfo right) => left.sequence.CompareTo(right.sequence);

    public override string ToString() =>
        $"{sequence} : {inning}, {inningType}, {cardTID}, {situation}, {position}, {index}, {overall}, {extraValue}";
}
