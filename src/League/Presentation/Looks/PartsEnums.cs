/*
 * These enums name the kinds of parts, the ways to wear them and the slots of a shader. Their
 * numbers matter as much as their names: rows cast cells straight to partsType, armType and
 * others, and the shader enums index arrays that are sized by their total. Renumbering or
 * reordering entries therefore changes what existing tables mean.
 */
namespace Ballclub;

/// <summary>
/// The parts of a person: clothes, equipment and body. From 100 on they are for batters, from 200 for runners, from 300 for
/// fielders, from 400 for catchers.
/// </summary>
public enum partsType
{
    face, hair, beard, goggle, neck, necklace, jersey, pants, arm_L, arm_R, hand_L, hand_R, spike, socks,
    helmet = 100, bat_L, bat_R, arm_band_L, arm_band_R, elbow_guard_L, elbow_guard_R, foot_guard_L, foot_guard_R, glove_batter_L, glove_batter_R,
    glove_runner_L = 200, glove_runner_R,
    cap = 300, glove_pitcher_L, glove_pitcher_R, glove_1stbase_L, glove_1stbase_R, glove_infield_L, glove_infield_R, glove_outfield_L, glove_outfield_R,
    catcher_helmet = 400, catcher_chest_guard, catcher_foot_guard, catcher_glove_L, catcher_glove_R,
    total
}

/// <summary>
/// Numbers from 10 on treat the arms differently: 10 is a long left sleeve with a bare right arm,
/// 20 a long left sleeve with a short right one.
/// </summary>
public enum armType
{
    undershirt_long, none, undershirt_short,
    undershirt_long_L = 10, undershirt_long_R,
    undershirt_long_L_short_R = 20, undershirt_long_R_short_L,
    /// <summary>
    /// This is 22, one past the last value and not a count, because the numbers have gaps.
    /// </summary>
    total
}

public enum pantsType { normal, over_socks, old_style, total }
public enum helmetType { normal, both, faceGuard, coach, total }
public enum capType { normal, snapback, total }

/// <summary>The textures of the shader for people.</summary>
public enum shaderTexture { _MainTex, _NMGTex, _SubTex1, _SubTex2, _VarTex1, _VarTex2, _VarTex3, _VarTex4, total }

/// <summary>
/// The four _VarCol entries must stay consecutive, as PartsSettingData.Read loops from the first to
/// the last.
/// </summary>
public enum shaderColor { _MainCol, _SubCol1, _SubCol2, _SubCol3, _VarCol1, _VarCol2, _VarCol3, _VarCol4, total }

public enum shaderValue
{
    _Cutoff, _Emission, _SubCont1, _SubCont2, _SubCont3, _SubCont4, _SubCont5, _SubCont6, _SubCont7, _SubCont8, _VarCont1,
    _VarCont2, _VarCont3, _VarCont4, _VarCont5, _VarCont6, _VarCont7, _VarCont8, total
}

public enum CoachParts
{
    Scale, arm, pants, helmet, face, beard, goggle, hair, necklace, underShirtHalfL, underShirtHalfR, spike, noneShirtL,
    noneShirtR, hand_L, hand_R, Max
}
