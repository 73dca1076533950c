/*
 * Turns a source of part numbers into a list of hidden scene objects below a player's body. Build
 * walks through a fixed order of places, and sends trousers, hands and helmet to methods of their
 * own, because these hold variants or things worn over them. The numbers come from PartsSource
 * where equipment may replace a part, and straight from Analyst where it can't. Every object
 * passes through BuildObject, which hides it.
 */
using Ballclub.Platform.Base;
using static Ballclub.partsType;

namespace Ballclub;

public sealed partial class PlayerParts
{
    /// <summary>Creates an object for each part that the card, its equipment and its team call for. All parts are hidden at first.</summary>
    public static class Builder
    {
        /// <summary>
        /// Each list must keep to one side, because all its gloves are hung on that one hand.
        /// </summary>
        static readonly partsType[] leftGloves = [glove_batter_L, glove_runner_L, glove_pitcher_L, glove_1stbase_L, glove_infield_L, glove_outfield_L, catcher_glove_L];
        static readonly partsType[] rightGloves = [glove_batter_R, glove_runner_R, glove_pitcher_R, glove_1stbase_R, glove_infield_R, glove_outfield_R, catcher_glove_R];

        /// <summary>
        /// Gloves and foot guards are left out, because BuildHand and BuildPants create them.
        /// Listing them here too would create them twice.
        /// </summary>
        static readonly partsType[] order =
        [
            face, hair, beard, goggle, necklace, jersey, pants, arm_L, arm_R, hand_L, hand_R, spike, helmet, bat_L, bat_R,
            arm_band_L, arm_band_R, elbow_guard_L, elbow_guard_R, cap, catcher_helmet, catcher_chest_guard, catcher_foot_guard,
        ];

        /// <summary>
        /// Goes by table numbers alone. Such a source has no card object, so no equipment replaces
        /// the parts.
        /// </summary>
        public static IParts? Build(SceneObject? target, int playerTID, int playerCardTID, int teamPartsTID) =>
            Build(target, new PartsSource(playerTID, playerCardTID, teamPartsTID));

        /// <summary>Returns null without a body, or if the tables have no row for the card or the team.</summary>
        public static IParts? Build(SceneObject? target, PartsSource src)
        {
            if (target == null || !src.isValid) return null;
            var root = new PartsList();
            foreach (var type in order)
            {
                IParts? part = type switch
                {
                    pants => BuildPants(target, src),
                    hand_L => BuildHand(target, src, type, leftGloves),
                    hand_R => BuildHand(target, src, type, rightGloves),
                    helmet => BuildHelmet(target, src),
                    _ => BuildBase(target, src, type, src.GetPartsID(type)),
                };
                // A place without a part is left out of the list. Trousers and helmet are added
                // even if their main object is null, since their variants may hold the objects.
                if (part != null) root.Add(part);
            }
            return root;
        }

        static SceneObject? BuildObject(SceneObject target, in PartsSource src, int tid)
        {
            // Numbers of 0 and below mean no part, so the -1 of the lookups ends here without a
            // call to the resource builder.
            if (tid <= 0 || ResourceBuilder.BuildPartsItem(target, tid, src) is not { } part) return null;
            part.SetParent(target, keepWorldPlace: false);
            part.Active = false;
            return part;
        }

        static PartsBase? BuildBase(SceneObject target, in PartsSource src, partsType type, int tid) =>
            BuildObject(target, src, tid) is { } part ? new PartsBase(new PartsUnit(type, tid, part)) : null;

        static PantsParts BuildPants(SceneObject target, in PartsSource src)
        {
            // Depends on the cut. With over_socks the main number is set and the three variants
            // get -1. With normal or old_style it is the other way round: the main object is null,
            // and the variants are the trousers without a guard, with a left one and with a right
            // one.
            int tid = Analyst.GetPartsID(pants, src);
            return new PantsParts(new PartsUnit(pants, tid, BuildObject(target, src, tid)),
                BuildBase(target, src, pants, Analyst.GetPantsPartsID(pantsVar.off, src)),
                BuildBase(target, src, pants, Analyst.GetPantsPartsID(pantsVar.left, src)),
                BuildBase(target, src, pants, Analyst.GetPantsPartsID(pantsVar.right, src)),
                BuildBase(target, src, foot_guard_L, src.GetPartsID(foot_guard_L)),
                BuildBase(target, src, foot_guard_R, src.GetPartsID(foot_guard_R)));
        }

        static HelmetParts BuildHelmet(SceneObject target, in PartsSource src)
        {
            // The same split as for trousers: coach and both give one main helmet, while normal
            // and faceGuard give -1 here and fill the left and right variants.
            int tid = Analyst.GetPartsID(helmet, src);
            return new HelmetParts(new PartsUnit(helmet, tid, BuildObject(target, src, tid)),
                BuildBase(target, src, helmet, Analyst.GetHelmetPartsID(helmetVar.left, src)),
                BuildBase(target, src, helmet, Analyst.GetHelmetPartsID(helmetVar.right, src)));
        }

        /// <summary>Creates a hand with its gloves. If the hand can't be created, there are no gloves either.</summary>
        static OverlapParts? BuildHand(SceneObject target, in PartsSource src, partsType type, partsType[] gloves)
        {
            int tid = Analyst.GetPartsID(type, src);
            if (BuildObject(target, src, tid) is not { } part)
            {
                Log.Error($"[PARTS] Hand parts build failed! : {type}, {tid}");
                return null;
            }
            var hand = new OverlapParts(new PartsUnit(type, tid, part));
            // Gloves are asked of the source and not of Analyst, so that equipment can replace
            // them. A glove without a number is skipped and the hand stays.
            foreach (var glove in gloves)
                if (BuildBase(target, src, glove, src.GetPartsID(glove)) is { } worn) hand.list.Add(worn);
            return hand;
        }
    }
}
