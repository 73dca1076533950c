/*
 * Models what a player wears as a tree of IParts nodes and decides which of their scene objects
 * are visible. Equip carries a PartsFlag, made from position and throwing hand, down the tree,
 * where each part compares it with its own role and side. The returned visibility lets a parent
 * react: a hand hides under a glove, and trousers pick the version that fits a visible guard.
 * Helmet and trousers keep their versions in a list and take over the unit of the chosen one
 * through Switch. Visibility is stored only in the scene objects, so it is read back from them.
 */
using Ballclub.Platform.Base;
using static Ballclub.partsType;

namespace Ballclub;

public sealed partial class PlayerParts
{
    /// <summary>The role in which a part is worn. This is also the number of its bit in a <see cref="PartsFlag"/>.</summary>
    public enum PartsRole { none = -1, common = 0, offense = 1, batter = 2, runner = 3, defense = 4, pitcher = 5, infielder = 6, infielder_1B = 7, outfielder = 8, catcher = 9 }

    /// <summary>A part, and the object below its wearer that shows it.</summary>
    public struct PartsUnit(partsType type, int tID, SceneObject? gObj)
    {
        /// <summary>
        /// Derived once from the type passed in, so assigning type later leaves the role as it was.
        /// </summary>
        public PartsRole role = Utility.TransPartsRole(type);
        public partsType type = type;
        public int tID = tID;
        public SceneObject? gObj = gObj;

        public readonly void DestroyObj() => gObj?.DestroyNow();
    }

    /// <summary>The roles whose parts a player wears at his position, and his throwing hand.</summary>
    public struct PartsFlag(E_PLAYER_POSITION position, bool isLeftHand)
    {
        /// <summary>
        /// Worked out at construction, so another position needs a new PartsFlag.
        /// </summary>
        public Bit32Flag flag = Utility.MakePartsFlag(position);
        public E_PLAYER_POSITION position = position;
        public bool isLeftHand = isLeftHand;

        /// <summary>
        /// The role none is -1 and has no bit, so it is ruled out before the role serves as a bit
        /// number.
        /// </summary>
        public readonly bool IsActive(PartsRole role) => role != PartsRole.none && flag.IsActive((int)role);
    }

    public interface IParts
    {
        void Inactive();
        /// <summary>
        /// Touches parts of exactly this type and leaves the others as they are.
        /// </summary>
        void Active(partsType type, bool value);
        /// <summary>Returns true if the part is visible afterwards.</summary>
        bool Equip(PartsFlag flag);
        /// <summary>
        /// Appends to the caller's list without clearing it. Parts without an object are left out.
        /// </summary>
        void Gather(List<PartsUnit> units);
        /// <summary>
        /// Returns the first match or null. Gloves, guards and versions are searched before the
        /// part that holds them.
        /// </summary>
        IParts? Find(int tID);
        IParts? Find(partsType type);
        void Destroy();
    }

    public sealed class PartsList : IParts
    {
        /// <summary>
        /// Entries may be null and still keep their place, because helmet and trousers choose a
        /// version by its index.
        /// </summary>
        public List<IParts?> list { get; } = new(25);
        public IParts? this[int index] => index >= 0 && index < list.Count ? list[index] : null;

        public void Add(IParts? parts) => list.Add(parts);
        public void Clear() => list.Clear();

        public void Inactive()
        {
            foreach (var part in list) part?.Inactive();
        }

        public void Active(partsType type, bool value)
        {
            foreach (var part in list) part?.Active(type, value);
        }

        public bool Equip(PartsFlag flag)
        {
            bool isSeen = false;
            // The operator |= doesn't short-circuit, so parts after the first visible one are
            // equipped too. With || they would keep the visibility of the previous role.
            foreach (var part in list) isSeen |= part?.Equip(flag) ?? false;
            return isSeen;
        }

        public void Gather(List<PartsUnit> units)
        {
            foreach (var part in list) part?.Gather(units);
        }

        public IParts? Find(int tID)
        {
            foreach (var part in list)
                if (part?.Find(tID) is { } found) return found;
            return null;
        }

        public IParts? Find(partsType type)
        {
            foreach (var part in list)
                if (part?.Find(type) is { } found) return found;
            return null;
        }

        public void Destroy()
        {
            foreach (var part in list) part?.Destroy();
            // Emptied so that later calls no longer reach the destroyed parts.
            list.Clear();
        }
    }

    public class PartsBase(PartsUnit unit) : IParts
    {
        /// <summary>
        /// Replaced as a whole by Switch, so tID and gObj describe the version worn now, while the
        /// type stays the same.
        /// </summary>
        protected PartsUnit unit = unit;

        public PartsRole role => unit.role;
        public partsType type => unit.type;
        public int tID => unit.tID;
        public SceneObject? gObj => unit.gObj;
        public bool isValid => gObj != null;
        public bool isActive => gObj is { Active: true };

        public virtual void Destroy() => unit.DestroyObj();
        public virtual void Inactive() => Show(false);

        public virtual void Active(partsType type, bool value)
        {
            if (type == unit.type) Show(value);
        }

        public virtual bool Equip(PartsFlag flag)
        {
            // A part needs both its role's bit and the right side. The result is read back from
            // the object, so a part without one reports false even if its role is on.
            Show(flag.IsActive(role) && IsOnHand(flag));
            return isActive;
        }

        public virtual void Gather(List<PartsUnit> units)
        {
            if (isValid) units.Add(unit);
        }

        public virtual IParts? Find(int tID) => tID == unit.tID ? this : null;
        public virtual IParts? Find(partsType type) => type == unit.type ? this : null;

        void Show(bool value)
        {
            if (gObj != null) gObj.Active = value;
        }

        /// <summary>
        /// For parts that are worn on one side only: gloves belong on the hand that doesn't throw, guards on the side of the
        /// pitcher.
        /// </summary>
        bool IsOnHand(in PartsFlag flag) => type switch
        {
            bat_L or elbow_guard_L or foot_guard_L or glove_pitcher_L or glove_1stbase_L or glove_infield_L or glove_outfield_L or catcher_glove_L => !flag.isLeftHand,
            bat_R or elbow_guard_R or foot_guard_R or glove_pitcher_R or glove_1stbase_R or glove_infield_R or glove_outfield_R or catcher_glove_R => flag.isLeftHand,
            hand_L => !flag.isLeftHand || IsCoach(flag),
            hand_R => flag.isLeftHand || IsCoach(flag),
            _ => true,
        };

        /// <summary>
        /// Coaches pass for both hands. For anyone else just one passes: with isLeftHand false that
        /// is hand_L, the side on which glove_pitcher_L and the other left gloves also pass.
        /// </summary>
        static bool IsCoach(in PartsFlag flag) => flag.position is E_PLAYER_POSITION.ePP_COACH_1B or E_PLAYER_POSITION.ePP_COACH_3B;

        /// <summary>Changes into another part of the same kind, with the same visibility. The old object is kept but hidden.</summary>
        protected void Switch(IParts? other)
        {
            // A missing version, one without an object, or the one already worn changes nothing.
            if (other is not PartsBase { isValid: true } next || next.tID == tID) return;
            // Another type would bring another role, and lookups by type would no longer find this
            // part.
            if (next.type != type)
            {
                Log.Error($"[PARTS] Parts switching error! : {type} != {next.type}");
                return;
            }
            // Visibility must be read and the old object hidden before unit is replaced, because
            // afterwards this part no longer refers to the old object.
            bool wasActive = isActive;
            Show(false);
            unit = next.unit;
            Show(wasActive);
        }
    }

    /// <summary>A hand and the gloves that go over it.</summary>
    public sealed class OverlapParts(PartsUnit unit) : PartsBase(unit)
    {
        public PartsList list { get; } = new();

        public override void Inactive()
        {
            list.Inactive();
            base.Inactive();
        }

        public override void Active(partsType type, bool value)
        {
            // Hiding a glove this way doesn't bring the hand back, since hand and glove have
            // different types. BothHandEquip therefore sets the hands itself.
            list.Active(type, value);
            base.Active(type, value);
        }

        public override bool Equip(PartsFlag flag)
        {
            // Gloves go first because their result decides about the hand. For a right-handed
            // first baseman, a glove_1stbase_L in the list becomes visible and the hand is hidden;
            // if no glove fits the role, the hand follows its own role and side.
            if (!list.Equip(flag)) return base.Equip(flag);
            // Calls the base version on purpose: this class's own Inactive would also hide the
            // glove that was just shown.
            base.Inactive();
            return true;
        }

        public override void Gather(List<PartsUnit> units)
        {
            list.Gather(units);
            base.Gather(units);
        }

        public override IParts? Find(int tID) => list.Find(tID) ?? base.Find(tID);
        public override IParts? Find(partsType type) => list.Find(type) ?? base.Find(type);

        public override void Destroy()
        {
            list.Destroy();
            base.Destroy();
        }
    }

    /// <summary>A batter's helmet, in a version for each side of the plate.</summary>
    public sealed class HelmetParts : PartsBase
    {
        /// <summary>
        /// Index of the chosen version in list: 0 is left, 1 is right.
        /// </summary>
        public int var { get; private set; }
        public PartsList list { get; } = new();

        public HelmetParts(PartsUnit unit, IParts? left = null, IParts? right = null) : base(unit)
        {
            list.Add(left);
            list.Add(right);
            // Hides all versions first, so that Switch alone decides whether the chosen one is
            // seen: it is shown only if the initial object was.
            list.Inactive();
            Switch(list[var]);
        }

        public override bool Equip(PartsFlag flag)
        {
            // A left-handed thrower gets index 1, the right version. If that entry is null, Switch
            // keeps the current helmet, and the base then shows or hides it by role.
            var = flag.isLeftHand ? 1 : 0;
            Switch(list[var]);
            return base.Equip(flag);
        }

        public override void Gather(List<PartsUnit> units)
        {
            list.Gather(units);
            base.Gather(units);
        }

        /// <summary>
        /// Lookup by type isn't overridden and yields the helmet itself, so its isActive tells
        /// about the version worn now, not about a hidden one.
        /// </summary>
        public override IParts? Find(int tID) => list.Find(tID) ?? base.Find(tID);

        public override void Destroy()
        {
            list.Destroy();
            base.Destroy();
        }
    }

    /// <summary>Trousers, in versions with a guard on one shin or on none.</summary>
    public sealed class PantsParts : PartsBase
    {
        /// <summary>
        /// Either may be null. The guards aren't in list, so the overrides below pass their calls
        /// on to them separately.
        /// </summary>
        readonly PartsBase? guardL, guardR;

        public int var { get; private set; }
        public PartsList list { get; } = new();

        public PantsParts(PartsUnit unit, IParts? off = null, IParts? left = null, IParts? right = null, PartsBase? guardL = null, PartsBase? guardR = null) : base(unit)
        {
            (this.guardL, this.guardR) = (guardL, guardR);
            // The order off, left, right must match the values of pantsVar, which Equip uses as
            // indexes. A null version still takes its place.
            list.Add(off);
            list.Add(left);
            list.Add(right);
            list.Inactive();
            Switch(list[var]);
        }

        public override void Inactive()
        {
            guardL?.Inactive();
            guardR?.Inactive();
            // The base hides the version worn now. The others need no call, since Switch hides the
            // old version before it shows the next.
            base.Inactive();
        }

        public override void Active(partsType type, bool value)
        {
            guardL?.Active(type, value);
            guardR?.Active(type, value);
            base.Active(type, value);
        }

        public override bool Equip(PartsFlag flag)
        {
            // Guards are equipped before the trousers because their visibility picks the version.
            // If just guardL ends up visible, var becomes left; if both do, right wins because it
            // is tested last.
            var = (int)pantsVar.off;
            if (guardL?.Equip(flag) == true) var = (int)pantsVar.left;
            if (guardR?.Equip(flag) == true) var = (int)pantsVar.right;
            Switch(list[var]);
            return base.Equip(flag);
        }

        public override void Gather(List<PartsUnit> units)
        {
            guardL?.Gather(units);
            guardR?.Gather(units);
            list.Gather(units);
            base.Gather(units);
        }

        public override IParts? Find(int tID) => guardL?.Find(tID) ?? guardR?.Find(tID) ?? list.Find(tID) ?? base.Find(tID);
        /// <summary>
        /// Leaves out the versions in list, as they share the type of the trousers: the caller gets
        /// the trousers themselves, whose state is that of the version worn now.
        /// </summary>
        public override IParts? Find(partsType type) => guardL?.Find(type) ?? guardR?.Find(type) ?? base.Find(type);

        public override void Destroy()
        {
            guardL?.Destroy();
            guardR?.Destroy();
            list.Destroy();
            base.Destroy();
        }
    }

    public static class Utility
    {
        /// <summary>
        /// The two range patterns rely on the order of partsType: a value inserted between bat_L
        /// and glove_batter_R would become batter gear unless an earlier arm names it. Types
        /// without an arm count as common.
        /// </summary>
        public static PartsRole TransPartsRole(partsType type) => type switch
        {
            helmet => PartsRole.offense,
            >= bat_L and <= glove_batter_R => PartsRole.batter,
            glove_runner_L or glove_runner_R => PartsRole.runner,
            cap => PartsRole.defense,
            glove_pitcher_L or glove_pitcher_R => PartsRole.pitcher,
            glove_1stbase_L or glove_1stbase_R => PartsRole.infielder_1B,
            glove_infield_L or glove_infield_R => PartsRole.infielder,
            glove_outfield_L or glove_outfield_R => PartsRole.outfielder,
            >= catcher_helmet and <= catcher_glove_R => PartsRole.catcher,
            _ => PartsRole.common,
        };

        /// <summary>The roles whose parts are visible at a position.</summary>
        public static Bit32Flag MakePartsFlag(E_PLAYER_POSITION position) => position switch
        {
            E_PLAYER_POSITION.ePP_NONE => default,
            E_PLAYER_POSITION.ePP_P => Flag(PartsRole.defense, PartsRole.pitcher),
            E_PLAYER_POSITION.ePP_C => Flag(PartsRole.catcher),
            E_PLAYER_POSITION.ePP_1B => Flag(PartsRole.defense, PartsRole.infielder_1B),
            E_PLAYER_POSITION.ePP_2B or E_PLAYER_POSITION.ePP_3B or E_PLAYER_POSITION.ePP_SS => Flag(PartsRole.defense, PartsRole.infielder),
            E_PLAYER_POSITION.ePP_LF or E_PLAYER_POSITION.ePP_CF or E_PLAYER_POSITION.ePP_RF => Flag(PartsRole.defense, PartsRole.outfielder),
            E_PLAYER_POSITION.ePP_BATTER => Flag(PartsRole.offense, PartsRole.batter),
            E_PLAYER_POSITION.ePP_RUNNER_1B or E_PLAYER_POSITION.ePP_RUNNER_2B or E_PLAYER_POSITION.ePP_RUNNER_3B
                or E_PLAYER_POSITION.ePP_COACH_1B or E_PLAYER_POSITION.ePP_COACH_3B => Flag(PartsRole.offense, PartsRole.runner),
            _ => Flag(PartsRole.defense),
        };

        /// <summary>
        /// Common is added to each set, so a pitcher has bits 0, 4 and 5, and a catcher 0 and 9,
        /// which hides the cap. ePP_NONE doesn't come through here and has no bits, so not even
        /// common parts are visible.
        /// </summary>
        static Bit32Flag Flag(params ReadOnlySpan<PartsRole> roles)
        {
            var flag = new Bit32Flag();
            flag.Active((int)PartsRole.common);
            foreach (var role in roles) flag.Active((int)role);
            return flag;
        }
    }
}
