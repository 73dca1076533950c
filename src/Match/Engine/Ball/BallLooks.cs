namespace Ballclub;

// What the ball looks like is drawn elsewhere; the rules only switch it.

public interface IBallSpin { void Spin(bool on); }

/// <summary>The streak behind a ball.</summary>
public interface IBallTrail { void Clear(); }

/// <summary>The ring on the ground below a fly.</summary>
public interface IBallMark { float Size { get; set; } }
