/*
 * Drives TStateManager and TSceneManager with states that write each call into a shared list or
 * are told apart by their place. The first test compares the order of entering and leaving, the
 * second follows the stack of scenes that Return goes back to.
 */
namespace Ballclub.Tests;

public class StateManagerTests
{
    enum Place { Root, Middle, Plain }

    sealed class State(List<string> heard, Place place) : TSceneManager<Place>.IScene
    {
        public bool isRootScene => place == Place.Root;
        public bool isBackScene => place != Place.Plain;
        public void Enter() => heard.Add($"+{place}");
        public void Execute() => heard.Add($"{place}");
        public void Exit() => heard.Add($"-{place}");
    }

    readonly List<string> heard = [];

    [Fact]
    public void The_first_state_is_only_entered_by_force()
    {
        var states = new TStateManager<Place>();
        states.Add(Place.Root, new State(heard, Place.Root));
        // Refused without an entry in the list, and the Update after it runs no state either.
        Assert.False(states.ChangeState(Place.Root));
        states.Update();
        Assert.True(states.ChangeState(Place.Root, forced: true));
        // A forced change to the current state leaves and enters it again, which makes Root its
        // own predecessor.
        Assert.True(states.ChangeState(Place.Root, forced: true));
        Assert.Equal(Place.Root, states.previousState);
        // There is no such state, so the machine does nothing.
        Assert.True(states.ChangeState(Place.Plain));
        states.Update();
        states.ChangeState(Place.Root);
        states.Destroy();
        states.Destroy();
        // In pairs: entered by force and left by the second force, entered again and left for the
        // missing Plain, entered once more and left by the first Destroy. The second Destroy adds
        // nothing.
        Assert.Equal(["+Root", "-Root", "+Root", "-Root", "+Root", "-Root"], heard);
    }

    [Fact]
    public void A_stack_of_scenes_leads_back_to_those_that_are_remembered()
    {
        var scenes = new TSceneManager<Place>(null, 8);
        foreach (var place in Enum.GetValues<Place>()) scenes.Add(place, new State(heard, place));
        scenes.Change(Place.Root, force: true);
        scenes.Change(Place.Middle);
        scenes.Change(Place.Plain);
        // Root and Middle were left and remembered. Plain isn't a back scene, so Return doesn't
        // put it on the stack.
        Assert.Equal(2, scenes.stackCount);
        Assert.True(scenes.Return());
        Assert.Equal((Place.Middle, 1), (scenes.currentScene, scenes.stackCount));
        // A forced change to the current scene remembers it too, so it takes two returns to reach
        // Root, and a third one is refused.
        scenes.Change(Place.Middle, force: true);
        Assert.Equal(2, scenes.stackCount);
        Assert.True(scenes.Return() && scenes.Return());
        Assert.Equal((Place.Root, false), (scenes.currentScene, scenes.Return()));
    }
}
