// A running match has one object of each. Both classes are called Instance, so the code uses these names for them.

// The play engine: ball, fielders, runners, umpires and coaches.
global using Engine = Ballclub.Vell.Mechanism.Instance;
// The match that drives it: rules, score, clubs, and the user's commands.
global using TheMatch = Ballclub.Match.Instance;
