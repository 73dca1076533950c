/*
 * Works out which part number belongs at each place on a player's body. PartsSource gathers the
 * table rows of card and team and the card object with its equipment. Its GetPartsID asks Analyst
 * for the plain part, from the card or else the team, and then lets equipment replace it. Analyst
 * knows nothing of equipment and can be called directly for places that have none. Numbers below 1
 * mean that there is no part, and -1 is also the answer when a row is missing.
 */
using Ballclub.Platform.Base;
using static Ballclub.partsType;

namespace Ballclub;

public sealed partial class PlayerParts
{
    /// <summary>The person to whom the parts belong: his card, his team's uniform, and the name and number on his back.</summary>
    public partial struct PartsSource
    {
        /// <summary>
        /// Set by the constructor that takes a PlayerBase. While it is null, GetStuffID leaves
        /// every part as it is.
        /// </summary>
        public PlayerBase? playerBase;
        public PlayerData? playerData;
        public PlayerPartsData? player;
        public TeamPartsData? team;
        /// <summary>
        /// Picks the entry of team.uniform, which therefore needs one for each body type that can
        /// occur. Without a row in the scale table it stays at the enum's zero value.
        /// </summary>
        public bodyType body;
        /// <summary>-1 when unknown.</summary>
        public int skin;
        /// <summary>
        /// Empty without a player row, which makes the picture names below null.
        /// </summary>
        public string playerNo, playerName;

        /// <summary>
        /// The first number serves the build alone, while the second finds the rows for player and
        /// parts. The rows may be missing here, so check isValid before building.
        /// </summary>
        public PartsSource(int playerTID, int playerCardTID, int teamPartsTID)
        {
            playerData = PlayerTBL.GetData(playerCardTID);
            player = PlayerPartsTBL.GetData(playerCardTID);
            team = TeamPartsTBL.GetData(teamPartsTID);
            // His own build comes first, then the one named by his parts row. The second lookup
            // runs if the first finds nothing.
            if (PlayerScaleTBL.GetData(playerTID, out var scale) || player != null && PlayerScaleTBL.GetData(player.scaleTID, out scale)) body = scale.type;
            skin = playerData?.skin ?? -1;
            (playerNo, playerName) = playerData == null ? ("", "") : (playerData.backNO.ToString(), playerData.uniformBackName);
        }

        /// <summary>
        /// The one constructor that brings equipment with it. The card's playerTID serves both for
        /// the build and for the rows.
        /// </summary>
        public PartsSource(PlayerBase pb, int teamPartsTID) : this(pb.playerTID, pb.playerTID, teamPartsTID) => playerBase = pb;

        public PartsSource(int playerTID, int teamPartsTID) : this(playerTID, playerTID, teamPartsTID) { }

        /// <summary>
        /// Takes rows that the caller has already chosen. Without playerData he counts as
        /// right-handed in the choices below, and without playerBase he has no equipment.
        /// </summary>
        public PartsSource(PlayerPartsData? player, TeamPartsData? team, bodyType body, int skin, string playerNo, string playerName) =>
            (this.player, this.team, this.body, this.skin, this.playerNo, this.playerName) = (player, team, body, skin, playerNo, playerName);

        public readonly bool isValid => player != null && team != null;

        // Pictures of names and numbers are found by their text together with the font.
        public readonly string? backName => team is { useBackName: true } && playerName.Length > 0 ? $"{playerName}+{team.nameFont}" : null;
        /// <summary>
        /// Has no switch in the team's row, unlike the name and the front number. The number 27
        /// with font F gives "27+F", and an empty number gives null.
        /// </summary>
        public readonly string? backNumber => playerNo.Length > 0 ? $"{playerNo}+{team?.backNumberFont}" : null;
        public readonly string? frontNumber => team is { useFrontNumber: true } && playerNo.Length > 0 ? $"{playerNo}+{team.frontNumberFont}" : null;

        /// <summary>
        /// The second number is returned unchecked, so the result can still mean none: (300, 500)
        /// gives 300, (0, 500) gives 500 and (0, -1) gives -1.
        /// </summary>
        public static int PriorityPartsID(int firstTID, int secondTID) => firstTID >= 1 ? firstTID : secondTID;

        /// <summary>
        /// Returns the part for a place on his body: a piece of equipment if he has one, or else his own part, or else his
        /// team's. -1 means none.
        /// </summary>
        public readonly int GetPartsID(partsType type)
        {
            if (player == null || team == null) return -1;
            // Every place but the helmet goes through the equipment. No kind of equipment stands
            // for a helmet, and its choice needs the player's hand as well.
            if (type != helmet) return GetStuffID(Analyst.GetPartsID(type, this), type);
            bool isLeft = playerData is { IsLeftHand: true };
            // Normal and faceGuard are settled here because Analyst has no side to go by and
            // returns -1 for them. The remaining types have one helmet for both sides, if any.
            return player.type_helmet switch
            {
                helmetType.normal => isLeft ? team.batter.helmetNormalL : team.batter.helmetNormalR,
                helmetType.faceGuard => isLeft ? team.batter.helmetGuardL : team.batter.helmetGuardR,
                _ => Analyst.GetPartsID(helmet, this),
            };
        }

        /// <summary>Returns the trousers that go with a shin guard.</summary>
        public readonly int GetPantsID(int footGuard)
        {
            if (player == null || team == null) return -1;
            // This cut is the same with or without a guard, so footGuard doesn't matter.
            if (player.type_pants == pantsType.over_socks) return GetPartsID(pants);
            var uniform = team.uniform[(int)body];
            // A batter's guard is on the leg nearer to the pitcher, which is the right one for a
            // left-handed batter. So footGuard 0 gives lowerNormal, and footGuard 120 gives
            // lowerGuardR for a left-hander and lowerGuardL for anyone else.
            return footGuard < 1 ? uniform.lowerNormal : playerData is { IsLeftHand: true } ? uniform.lowerGuardR : uniform.lowerGuardL;
        }

        /// <summary>Returns a piece of the card's equipment instead of the player's own part, if there is one for this place.</summary>
        readonly int GetStuffID(int tid, partsType type)
        {
            if (playerBase == null) return tid;
            // For things that come in pairs the side follows from the place. Goggles and spikes
            // have one place each, so below they take their side from the card's hand.
            bool isLeft = type is bat_L or elbow_guard_L or glove_batter_L or glove_pitcher_L;
            (StuffKind Kind, bool IsLeft)? worn = playerBase.isPitcher
                ? type switch
                {
                    goggle => (StuffKind.PitcherGoggles, playerBase.isLeftThrowHand),
                    necklace => (StuffKind.PitcherNecklace, true),
                    spike => (StuffKind.PitcherSpikes, playerBase.isLeftThrowHand),
                    glove_pitcher_L or glove_pitcher_R => (StuffKind.PitcherGlove, isLeft),
                    _ => null,
                }
                : type switch
                {
                    goggle => (StuffKind.BatterGoggles, playerBase.isLeftHit),
                    spike => (StuffKind.BatterSpikes, playerBase.isLeftHit),
                    bat_L or bat_R => (StuffKind.Bat, isLeft),
                    elbow_guard_L or elbow_guard_R => (StuffKind.BatterGuard, isLeft),
                    glove_batter_L or glove_batter_R => (StuffKind.BatterGlove, isLeft),
                    _ => null,
                };
            // For a pitcher, glove_pitcher_R asks the PitcherGlove slot for its right-hand part.
            // If the slot is missing or empty, tid is kept.
            return worn is { } piece && playerBase.GetStuffSlotByKind(piece.Kind)?.stuffData is { } stuff ? stuff.getPartsID(piece.IsLeft) : tid;
        }

        public override readonly string ToString() => $"{player?.TID.ToString() ?? "null"}, {team?.TID.ToString() ?? "null"}, {body}, {skin}, {playerNo}, {playerName}";
    }

    /// <summary>Finds the parts of card and team, without equipment.</summary>
    public static class Analyst
    {
        public static int PriorityPartsID(int firstTID, int secondTID) => PartsSource.PriorityPartsID(firstTID, secondTID);

        public static int GetPartsID(partsType type, PartsSource src)
        {
            // Past this line both rows exist, so the cases below need no checks of their own.
            if (src is not { player: { } card, team: { } team }) return -1;
            var (common, batter, runner, defense, catcher) = (card.common, card.batter, card.runner, card.defense, card.catcher);
            switch (type)
            {
                // The places on his head and neck come from the card alone. A team has no
                // substitute, so a number below 1 leaves the place empty.
                case face: return common.face;
                case hair: return common.hair;
                case beard: return common.beard;
                case neck: return common.neck;
                case goggle: return common.goggle;
                case necklace: return common.necklace;
                // The jersey belongs to the team, in the size of his body. The card has no say in
                // it.
                case jersey: return team.uniform[(int)src.body].upperBody;
                // Other cuts have variants for the guards, and GetPantsPartsID finds those.
                case pants: return card.type_pants == pantsType.over_socks ? team.uniform[(int)src.body].lowerSocks : -1;
                // The flag is true for the left arm. The card's own arm goes by type_arm alone,
                // while the team's must also fit the body.
                case arm_L: return PriorityPartsID(common.getArm(card.type_arm, true), team.common.getArm(src.body, card.type_arm, true));
                case arm_R: return PriorityPartsID(common.getArm(card.type_arm, false), team.common.getArm(src.body, card.type_arm, false));
                // Hands have no substitute from the team. Without a number BuildHand reports an
                // error and creates no gloves for that side.
                case hand_L: return common.handL;
                case hand_R: return common.handR;
                case spike: return PriorityPartsID(common.spike, team.common.spike);
                // Normal and faceGuard give -1 because they differ by side, and GetHelmetPartsID
                // finds those.
                case helmet: return card.type_helmet switch { helmetType.coach => team.batter.helmetCoach, helmetType.both => team.batter.helmetBoth, _ => -1 };
                case bat_L: return PriorityPartsID(batter.batL, team.batter.batL);
                case bat_R: return PriorityPartsID(batter.batR, team.batter.batR);
                // Guards and the gloves for batting and running come from the card without a team
                // substitute, so a player without them wears none.
                case arm_band_L: return batter.armGuardL;
                case arm_band_R: return batter.armGuardR;
                case elbow_guard_L: return batter.elbowGuardL;
                case elbow_guard_R: return batter.elbowGuardR;
                case foot_guard_L: return batter.footGuardL;
                case foot_guard_R: return batter.footGuardR;
                case glove_batter_L: return batter.batGloveL;
                case glove_batter_R: return batter.batGloveR;
                case glove_runner_L: return runner.runnerGloveL;
                case glove_runner_R: return runner.runnerGloveR;
                // The card chooses the kind of cap and the team supplies it. Any other kind means
                // a bare head.
                case cap: return card.type_cap switch { capType.normal => team.defense.capNormal, capType.snapback => team.defense.capSnapback, _ => -1 };
                // Fielding gloves and the catcher's gear fall back on the team's, so a card needs
                // numbers just for what is his own.
                case glove_pitcher_L: return PriorityPartsID(defense.pitcherGloveL, team.defense.pitcherGloveL);
                case glove_pitcher_R: return PriorityPartsID(defense.pitcherGloveR, team.defense.pitcherGloveR);
                case glove_1stbase_L: return PriorityPartsID(defense.fbGloveL, team.defense.fbGloveL);
                case glove_1stbase_R: return PriorityPartsID(defense.fbGloveR, team.defense.fbGloveR);
                case glove_infield_L: return PriorityPartsID(defense.infieldGloveL, team.defense.infieldGloveL);
                case glove_infield_R: return PriorityPartsID(defense.infieldGloveR, team.defense.infieldGloveR);
                case glove_outfield_L: return PriorityPartsID(defense.outfieldGloveL, team.defense.outfieldGloveL);
                case glove_outfield_R: return PriorityPartsID(defense.outfieldGloveR, team.defense.outfieldGloveR);
                case catcher_helmet: return PriorityPartsID(catcher.catcherHelmet, team.catcher.catcherHelmet);
                case catcher_chest_guard: return PriorityPartsID(catcher.catcherBody, team.catcher.catcherBody);
                case catcher_foot_guard: return PriorityPartsID(catcher.catcherGuard, team.catcher.catcherGuard);
                case catcher_glove_L: return PriorityPartsID(catcher.catcherGloveL, team.catcher.catcherGloveL);
                case catcher_glove_R: return PriorityPartsID(catcher.catcherGloveR, team.catcher.catcherGloveR);
                default:
                    // A new place needs a case above. Until it has one, it is reported here and
                    // stays empty.
                    Log.Error($"[ERROR] parts type : {type}");
                    return -1;
            }
        }

        /// <summary>
        /// A helmet covers the ear on the pitcher's side, so a batter on the left wears the one for the right, and the other
        /// way round.
        /// </summary>
        public static int GetHelmetPartsID(helmetVar var, PartsSource src) => src is not { player: { } card, team: { } team } ? -1 : card.type_helmet switch
        {
            helmetType.normal => var == helmetVar.left ? team.batter.helmetNormalR : team.batter.helmetNormalL,
            helmetType.faceGuard => var == helmetVar.left ? team.batter.helmetGuardR : team.batter.helmetGuardL,
            _ => -1,
        };

        /// <summary>
        /// Completes GetPartsID for trousers: a player in over_socks gets -1 here and his number
        /// there. Left and right name the leg with the guard, not the batter's hand.
        /// </summary>
        public static int GetPantsPartsID(pantsVar var, PartsSource src)
        {
            // The old style uses the same cut as the normal one.
            if (src is not { player.type_pants: pantsType.normal or pantsType.old_style, team: { } team }) return -1;
            var uniform = team.uniform[(int)src.body];
            return var switch { pantsVar.off => uniform.lowerNormal, pantsVar.left => uniform.lowerGuardL, pantsVar.right => uniform.lowerGuardR, _ => -1 };
        }
    }
}
