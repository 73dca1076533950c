namespace Ballclub.TeamBuff;

/// <summary>Whom a buff counts or reaches.</summary>
public enum GroupType { None, Pitcher, Batter, Year }

public enum BuffState { Progress, Complete, Possible, None }

public enum DeckState { None, Lock, Open, Possible }

/// <summary>What opens a club's deck: the account's level, so many open decks, or a later version.</summary>
public enum DeckOpenType { None, Level, OpenCount, Update }

/// <summary>The card kinds whose finished buffs open the next panel of a tree.</summary>
public enum CardKindOpenType { None, Normal, NormalStar, NormalStarMVP, Star, StarMVP, MVP }

public enum SortType { RatingDesc, RatingAsc, CardKindDesc, CardKindAsc, Max }

public enum FilterType { All, Pitcher, Batter, Year, Max }
