namespace Ballclub.Vell.Mechanism;

public static partial class DActFunc
{
    const int LineDriveForehand = 3000, ToBackhand = 3;

    /// <summary>The motion that takes a line drive beside the fielder, by its height in centimetres: high, at the waist or low, first those of the forehand.</summary>
    public static int GetLineDriveCatchParameter(float ballHeight, float playerXPos, float ballXPos, bool isLeftHand)
    {
        int height = ballHeight < DDefine.Low_Catch_Height ? 2 : ballHeight < DDefine.Waist_High_Catch_Height ? 1 : 0;
        return LineDriveForehand + height + (playerXPos < ballXPos == isLeftHand ? ToBackhand : 0);
    }
}
