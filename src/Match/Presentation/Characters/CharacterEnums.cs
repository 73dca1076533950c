/*
 * Gives fixed numbers to small sets of choices; where a set has a total or Max, that equals the
 * count of values before it.
 */
namespace Ballclub;

public enum pantsVar { off = 0, left = 1, right = 2, total = 3 }

public enum helmetVar { left = 0, right = 1, total = 2 }

public enum res_model { player = 0, judge_ch = 1, judge = 2, shadow = 3, total = 4 }

public enum EmblemState { Appear = 0, Win = 1, Lose = 2, Idle = 3, Max = 4 }

public enum UV_dir { Horizontal = 0, Vertical = 1 }
