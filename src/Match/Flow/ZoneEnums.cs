/*
 * Numbers the nine areas of the strike zone row by row from 1, then the four outer corners from
 * 10.
 */
namespace Ballclub;

public enum strikezoneArea
{
    none = 0, top_left = 1, top_center = 2, top_right = 3, mid_left = 4, mid_center = 5, mid_right = 6, bottom_left = 7,
    bottom_center = 8, bottom_right = 9, out_top_left = 10, out_top_right = 11, out_bottom_left = 12, out_bottom_right = 13,
    /// <summary>
    /// Middle and Bottom are offsets for a column from 1 to 3: Bottom + 2 is 8, bottom_center. As
    /// values they equal top_right and mid_right.
    /// </summary>
    total = 14, Middle = 3, Bottom = 6,
}
