namespace Ballclub;

// The play engine doesn't draw the ball. It only switches parts of its appearance on and off through these interfaces.

public interface IBallSpin { void Spin(bool on); }

/// <summary>The streak behind a ball.</summary>
public interface IBallTrail { void Clear(); }

/// <summary>The ring on the ground below a fly.</summary>
public interface IBallMark { float Size { get; set; } }
