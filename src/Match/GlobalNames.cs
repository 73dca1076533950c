// While a match runs, there is one of each. Both classes are called Instance, so everybody calls them by these names.

// The play engine: ball, fielders, runners, umpires and coaches.
global using Engine = Ballclub.Vell.Mechanism.Instance;
// The match that drives it: rules, score, clubs, and what the player wants.
global using TheMatch = Ballclub.Match.Instance;
