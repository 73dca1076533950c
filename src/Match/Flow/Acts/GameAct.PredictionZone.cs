using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>A rectangle over the plate, in metres, in which the bat can meet the ball.</summary>
    public sealed class PredictionZone
    {
        public Vector2 centerPos;
        public float fHeight, fWidth, fMaxX, fMinX, fMaxY, fMinY;

        /// <summary>Calculates the edges. Call this when the middle or the size has changed.</summary>
        public void SetCoordinate()
        {
            (fMinX, fMaxX) = (centerPos.X - fWidth / 2, centerPos.X + fWidth / 2);
            (fMinY, fMaxY) = (centerPos.Y - fHeight / 2, centerPos.Y + fHeight / 2);
        }

        public bool CheckPosInZone(float x, float y) => fMinX <= x && x <= fMaxX && fMinY <= y && y <= fMaxY;
    }
}
