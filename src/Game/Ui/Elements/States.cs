namespace Ballclub.Vell.UI;

/// <summary>What buttons and toggles show by themselves. Screens have numbers of their own for whatever else an element can look like.</summary>
public enum State { Normal, Pressed, Disabled }

/// <summary>An element that looks different by state, and may hand the state on to the elements inside it.</summary>
public interface IStateHandler
{
    void UpdateState(State state, bool applyChild);
    void UpdateState(int state, bool applyChild);
}
