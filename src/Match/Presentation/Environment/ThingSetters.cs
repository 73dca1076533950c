/*
 * Defines the values that can change with the environment and the components that apply them to
 * the park or to their own object. Glow and rotation have values in between, so their setters
 * build on ValueSetter, which reads the present value before it writes. Presence and actions can
 * only switch, so theirs build on TurnSetter and just receive the row when it is due.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    public sealed class Emission : EnvData<Emission>
    {
        [Authored("amounts of red, green and blue")] public Vector3 color1;
        public override void LerpBy(Emission a, Emission b, float t) => color1 = Maths.Lerp(a.color1, b.color1, t);
    }

    public sealed class Rotation : EnvData<Rotation>
    {
        /// <summary>
        /// Only another view of value: rows are written in degrees, but what is blended and applied
        /// is the quaternion.
        /// </summary>
        [Authored("degrees")] public Vector3 turn { get => Turn.ToEuler(value); set => this.value = Turn.FromEuler(value); }
        public Quaternion value = Quaternion.Identity;
        /// <summary>
        /// Quaternion.Lerp takes the shorter way round and normalises the result, which blending
        /// the three angles would not do.
        /// </summary>
        public override void LerpBy(Rotation a, Rotation b, float t) => value = Quaternion.Lerp(a.value, b.value, Math.Clamp(t, 0, 1));
    }

    public sealed class Active : EnvData<Active>
    {
        [Authored] public bool inactive;
        /// <summary>
        /// There is nothing between the two states, so a counts until t reaches 1.
        /// </summary>
        public override void LerpBy(Active a, Active b, float t) => inactive = (t < 1 ? a : b).inactive;
    }

    public sealed class Action : EnvData<Action>
    {
        [Authored("what happens then")] public Signal onAction = new();
        public override void LerpBy(Action a, Action b, float t) => onAction = (t < 1 ? a : b).onAction;
    }
}

/// <summary>Makes surfaces shine by themselves: windows with a light behind them, the lamps of the masts, a moon.</summary>
[Authored("how bright everything of one surface in the park shines by itself")]
public sealed class Graphics_EmissionSetter : ValueSetter<Graphics.Emission>
{
    [Authored("what shines")] public Surfacing mtrl;
    ParkLooks? looks;

    protected override bool GET(Graphics.Emission data)
    {
        // A park without ParkLooks is a bare lawn, on which nothing shines.
        if ((looks ??= Object.Root.GetBelow<ParkLooks>()) is not { } park) return false;
        data.color1 = park.glow[(int)mtrl];
        return true;
    }

    /// <summary>
    /// looks can't be null here, because ValueSetter calls SET only after a GET that returned true,
    /// and that GET has found the park.
    /// </summary>
    protected override void SET(Graphics.Emission data) => looks!.glow[(int)mtrl] = data.color1;
}

[Authored("turns the object that it is on")]
public sealed class Graphics_RotationSetter : ValueSetter<Graphics.Rotation>
{
    protected override bool GET(Graphics.Rotation data)
    {
        data.value = Object.Rotation;
        return true;
    }

    protected override void SET(Graphics.Rotation data) => Object.Rotation = data.value;
}

[Authored("lets its object stand there only at times")]
public sealed class Graphics_ActiveSetter : TurnSetter<Graphics.Active>
{
    /// <summary>
    /// The row stores the opposite of Active, so a row that leaves inactive out shows the object.
    /// </summary>
    protected override void Turn(Graphics.Active data) => Object.Active = !data.inactive;
}

[Authored("lets something happen when an hour begins")]
public sealed class Graphics_ActionSetter : TurnSetter<Graphics.Action>
{
    protected override void Turn(Graphics.Action data) => data.onAction.Invoke();

    [Authored("lets a sound of the match be heard")] public void Sound(EffectSoundType sound) => TheMatch.PlaySound(sound);
}
