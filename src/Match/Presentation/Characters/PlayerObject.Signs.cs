/*
 * Shows two kinds of sign on a player: powder at his bat or hand, and a coloured ring at his feet.
 * The powder objects are made hidden by Setting and hung on a bone when needed, so Setting must
 * come before Active. The ring is made by the first pitch type that has a colour. Remove destroys
 * the objects and clears the references, after which they can be made for another body.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PlayerObject
{
    public enum EffectType { powder_B, powder_P, Max }

    /// <summary>Chalk from the bat when it hits the ball, and from the hand when it releases a pitch.</summary>
    public sealed class Effects
    {
        readonly SceneObject?[] list = new SceneObject?[(int)EffectType.Max];

        public void Setting(SceneObject body)
        {
            for (var type = EffectType.powder_B; type < EffectType.Max; type++)
            {
                // Keeps an effect that exists, so calling Setting again for a new role adds no
                // second one.
                if (list[(int)type] != null) continue;
                var effect = list[(int)type] = new SceneObject(type.ToString(), body) { Active = false };
                effect.Add<PowderPuff>();
            }
        }

        public void Active(EffectType type, SceneObject? at, Vector3 offset)
        {
            if (at == null || list[(int)type] is not { } effect) return;
            // Switched off before the move and on after it, so an effect that is still active from
            // the last play is activated anew at its new place.
            effect.Active = false;
            effect.SetParent(at, keepWorldPlace: false);
            effect.LocalPosition = offset;
            effect.Active = true;
        }

        public void Inactive(EffectType type)
        {
            if (list[(int)type] is { } effect) effect.Active = false;
        }

        public void Remove()
        {
            foreach (var effect in list) effect?.Destroy();
            Array.Clear(list);
        }
    }

    /// <summary>A ring whose colour shows what is wrong with the coming pitch.</summary>
    public sealed class ErrorMark
    {
        /// <summary>The ring is beside the pitcher. Otherwise it could be taken for the ring of a pitch down the middle.</summary>
        static readonly Vector3 beside = new(-0.7f, 0, 0);
        /// <summary>
        /// Indexed by the number of the pitch type, so the order must follow CarelessPitchType, and
        /// a new type below Max needs a colour here.
        /// </summary>
        static readonly Colour[] colours = [Colour.Parse("#FFC94D"), Colour.Parse("#FF5A45"), Colour.Parse("#7DB6FF")];

        FootRing? ring;
        CarelessPitchType type = CarelessPitchType.Max;

        public void Active(CarelessPitchType type, SceneObject? body)
        {
            this.type = type;
            // Max stands for no mistake: it hides an existing ring and creates none.
            bool isSeen = type is >= CarelessPitchType.CenterPitch and < CarelessPitchType.Max;
            if (isSeen && body != null)
            {
                ring ??= new SceneObject("Error_Group", body).Add<FootRing>();
                ring.Colour = colours[(int)type];
            }
            if (ring != null) ring.Object.Active = isSeen;
        }

        public void Reposition(ActorObject man)
        {
            // Takes X and Z from the feet and the height from the ring's parent. With feet at (2,
            // 0.1, 5) and the parent at height 0, CenterPitch gives (2, 0, 5) and another type
            // (1.3, 0, 5).
            if (ring is { IsRunning: true }) ring.Object.Position = man.GetFootStepPos() with { Y = ring.Object.Parent!.Position.Y } + (type == CarelessPitchType.CenterPitch ? default : beside);
        }

        public void Remove()
        {
            ring?.Object.Destroy();
            ring = null;
        }
    }
}
