/*
 * Shows the pitch selection in Ready2Hit and ThrowRelease, and hides it in any other state.
 */
using Ballclub.Match;

namespace Ballclub;

public sealed partial class PitchSelectUI
{
    public void SetActive(GameStateType state) => SetActive(state is GameStateType.Ready2Hit or GameStateType.ThrowRelease);
    public void Reset() => SetActive(false);
}
