namespace Ballclub.Match;

/// <summary>The rules and the place of a match.</summary>
public sealed class SetInfo
{
    public int stadiumTID;
}
