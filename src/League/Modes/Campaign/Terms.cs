namespace Ballclub.Campaign;

public enum OpenTermsType { None, Chapter, TotalStage, Max }

/// <summary>What opens a chapter: completing another one, or a total number of stages.</summary>
public sealed class OpenTerms
{
    public OpenTermsType termsType { get; private set; }
    public int termsValue;

    public int termsID
    {
        get => (int)termsType;
        set => termsType = (uint)value < (uint)OpenTermsType.Max ? (OpenTermsType)value : OpenTermsType.Max;
    }

    public bool isValid => termsType < OpenTermsType.Max;
}

public enum EnterTermsType { None = -1, TeamLevel, TeamRating, Max }

/// <summary>The level or the rating that a team needs to play a chapter.</summary>
public sealed class EnterTerms
{
    public EnterTermsType termsType { get; private set; }
    public int termsValue;

    public int termsID
    {
        get => (int)termsType;
        set => termsType = value is >= (int)EnterTermsType.None and < (int)EnterTermsType.Max ? (EnterTermsType)value : EnterTermsType.Max;
    }

    public bool isValid => termsType is EnterTermsType.TeamLevel or EnterTermsType.TeamRating;

    public bool IsSatisfy(ITerms terms) => termsType switch
    {
        EnterTermsType.TeamLevel => terms.teamLv >= termsValue,
        EnterTermsType.TeamRating => terms.teamRating >= termsValue,
        _ => termsType == EnterTermsType.None
    };
}

/// <summary>The player's values that the conditions of a chapter check.</summary>
public interface ITerms
{
    int chapterID { get; }
    int clearStage { get; }
    int teamLv { get; }
    int teamRating { get; }
}
