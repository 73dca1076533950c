namespace Ballclub.Vell.UI;

/// <summary>The states that buttons and toggles set by themselves. Screens use numbers for all other states of their elements.</summary>
public enum State { Normal, Pressed, Disabled }

/// <summary>An element that looks different in each state, and can pass the state on to the elements inside it.</summary>
public interface IStateHandler
{
    void UpdateState(State state, bool applyChild);
    void UpdateState(int state, bool applyChild);
}
