namespace Ballclub.TeamBuff;

/// <summary>The cards that a buff needs, or those that get its bonus.</summary>
public enum GroupType { None, Pitcher, Batter, Year }

public enum BuffState { Progress, Complete, Possible, None }

public enum DeckState { None, Lock, Open, Possible }

/// <summary>What is needed to open a club's tree: a level of the account, a number of open trees, or a later version of the game.</summary>
public enum DeckOpenType { None, Level, OpenCount, Update }

/// <summary>The kinds of cards whose complete buffs count for opening the next part of a tree.</summary>
public enum CardKindOpenType { None, Normal, NormalStar, NormalStarMVP, Star, StarMVP, MVP }

public enum SortType { RatingDesc, RatingAsc, CardKindDesc, CardKindAsc, Max }

public enum FilterType { All, Pitcher, Batter, Year, Max }
