namespace Ballclub.Vell.Mechanism;

public static partial class DActFunc
{
    const int LineDriveForehand = 3000, ToBackhand = 3;

    /// <summary>
    /// The motion with which a fielder catches a line drive beside him, on his forehand or backhand: high, at the waist or
    /// low. Heights are in centimetres.
    /// </summary>
    public static int GetLineDriveCatchParameter(float ballHeight, float playerXPos, float ballXPos, bool isLeftHand)
    {
        int height = ballHeight < DDefine.Low_Catch_Height ? 2 : ballHeight < DDefine.Waist_High_Catch_Height ? 1 : 0;
        return LineDriveForehand + height + (playerXPos < ballXPos == isLeftHand ? ToBackhand : 0);
    }
}
