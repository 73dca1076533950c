/*
 * Decides whether a skill's condition holds at the moment of the call. The skill overload finds
 * the rows by conditionID, the list overload goes through them, and the row overload picks a
 * number or a statement by situationType. Numbers are compared in IsSatisfy_SituationSymbol,
 * statements in IsSo and bases in IsBase. Nothing is cached: score, teams, batter and pitcher are
 * read from the GameManager each time, so the same skill can pass now and fail after the next
 * play.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

using Bat = BatterRecord.Type;
using Pitch = PitcherRecord.Type;
using Situation = Skill.SituationType;
using Symbol = Skill.SituationSymbolType;

/// <summary>
/// Checks whether the match is in the situation that a skill needs, from the view of the player who has it. All rows of its
/// condition must hold. They are checked in order, so a random number is only drawn if all rows before it hold.
/// </summary>
public sealed class SkillCondition(GameManager gameMgr)
{
    GameInfo gameInfo => gameMgr.gameInfo;
    Team attackTeam => gameMgr.attackTeam;
    Team defenseTeam => gameMgr.defenseTeam;
    /// <summary>
    /// May be null, like the pitcher. Counts are then 0 and plain hand checks fail, but an UnEqual
    /// row can still hold because IsSo negates a false statement.
    /// </summary>
    Player? batter => attackTeam.curBatter;
    Player? pitcher => defenseTeam.pitcher;

    /// <summary>
    /// A missing owner or skill, or a conditionID without rows in the table, counts as not
    /// satisfied.
    /// </summary>
    public bool IsSatisfySituation(Player? owner, SkillInfo? skill) =>
        owner != null && skill != null && SkillConditionTBL.GetDataList(skill.conditionID) is { } rows && IsSatisfySituation(owner, rows.lstData);

    public bool IsSatisfySituation(Player owner, List<SkillConditionData> rows)
    {
        // An empty list holds, because no row can fail.
        foreach (var row in rows)
            if (!IsSatisfySituation(owner, row)) return false;
        return true;
    }

    /// <summary>Over and under include the value itself.</summary>
    public bool IsSatisfy_SituationSymbol(SkillConditionData row, int value) => row.situationSymbolType switch
    {
        Symbol.Equal => value == row.situationValue,
        Symbol.Over => value >= row.situationValue,
        Symbol.Under => value <= row.situationValue,
        Symbol.UnEqual => value != row.situationValue,
        _ => false,
    };

    /// <summary>
    /// For statements that are just true or false. Over and Under have no meaning here and fail.
    /// </summary>
    static bool IsSo(SkillConditionData row, bool statement) => row.situationSymbolType switch
    {
        Symbol.Equal => statement,
        Symbol.UnEqual => !statement,
        _ => false,
    };

    public bool IsSatisfySituation(Player owner, SkillConditionData row)
    {
        // The sides follow the owner's home flag, not who is batting. With homeScore 3 and
        // awayScore 5, an away player has ownRuns 5 and otherRuns 3.
        var (own, other) = owner.isHomeTeam ? (gameMgr.homeTeam, gameMgr.awayTeam) : (gameMgr.awayTeam, gameMgr.homeTeam);
        var (ownRuns, otherRuns) = owner.isHomeTeam ? (gameInfo.homeScore, gameInfo.awayScore) : (gameInfo.awayScore, gameInfo.homeScore);
        // Cases that return a bare comparison ignore the row's symbol and value, so UnEqual
        // doesn't turn them round: such a row for InningTopStart still holds in the top half.
        switch (row.situationType)
        {
            // The game
            case Situation.eSituation_Inning: return Is(gameInfo.inning);
            case Situation.eSituation_InningTopStart: return gameInfo.inningType == InningType.Top;
            case Situation.eSituation_InningBottomStart: return gameInfo.inningType == InningType.Bottom;
            case Situation.eSituation_OutCount: return Is(gameInfo.outCount);
            case Situation.eSituation_StrikeCount: return Is(gameInfo.strikeCount);
            case Situation.eSituation_BallCount: return Is(gameInfo.ballCount);
            // Runners on first and third count 2, whichever bases they are on.
            case Situation.eSituation_Runner: return Is(Occupied(1) + Occupied(2) + Occupied(3));
            case Situation.eSituation_Base: return IsBase(row);
            // Draws a new number on each check, so asking twice can give two answers.
            case Situation.eSituation_Probability: return Is(Chance.Match.Range(0, 100));

            // The score
            case Situation.eSituation_IsWinMyTeam: return ownRuns > otherRuns;
            case Situation.eSituation_IsDrawMyTeam: return ownRuns == otherRuns;
            case Situation.eSituation_IsLoseMyTeam: return ownRuns < otherRuns;
            // A lead of 2 and a deficit of 2 both count 2. Only a further row such as IsWinMyTeam
            // tells them apart.
            case Situation.eSituation_ScoreCount: return Is(Math.Abs(ownRuns - otherRuns));
            case Situation.eSituation_GetPointMyTeam: return Is(ownRuns);
            case Situation.eSituation_GetPointOtherTeam: return Is(otherRuns);

            // The teams
            case Situation.eSituation_WhenAttack: return attackTeam.userCode == own.userCode;
            // Sides are told apart by userCode, so this relies on the two teams having different
            // codes.
            case Situation.eSituation_WhenDefense: return defenseTeam.userCode == own.userCode;
            // The row's value is already part of the statement, and the symbol only keeps or
            // negates it. Value 4 with UnEqual holds for every group but 4.
            case Situation.eSituation_TeamOfMyTeam: return IsSo(row, own.teamInfo.teamGroupTID == row.situationValue);
            case Situation.eSituation_TeamOfOtherTeam: return IsSo(row, other.teamInfo.teamGroupTID == row.situationValue);

            // The player himself
            case Situation.eSituation_PositionNumber: return Is((int)owner.playerBase.lineupPosition);
            // "and" binds tighter than "or", so this is DH, or the range from C to SS. A DH passes
            // the outfielder check as well.
            case Situation.eSituation_IsInfielder: return owner.position is PlayerPosition.DH or >= PlayerPosition.C and <= PlayerPosition.SS;
            case Situation.eSituation_IsOutfielder: return owner.position is PlayerPosition.DH or >= PlayerPosition.LF and <= PlayerPosition.RF;
            // lineupIndex starts at 0 while rows count from 1, so the first batter is compared as
            // 1. A player who isn't a batter fails with every symbol.
            case Situation.eSituation_BatterCount: return owner.isBatter && Is(owner.playerBase.lineupIndex + 1);
            // The test for a batter stands outside IsSo, so UnEqual doesn't let a pitcher pass.
            case Situation.eSituation_InningStartPH: return owner.isBatter && IsSo(row, owner.playerBase.lineupPosition == PlayerPosition.BENCH);
            case Situation.eSituation_IsCurrBatter: return IsSo(row, IsSame(owner, batter));
            case Situation.eSituation_IsCurrPitcher: return IsSo(row, IsSame(owner, pitcher));
            case Situation.eSituation_MyIsLeftPitcher: return owner is { isPitcher: true, isLeftHand: true };
            case Situation.eSituation_MyIsRightPitcher: return owner is { isPitcher: true, isLeftHand: false };
            case Situation.eSituation_MyIsLeftBatter: return owner is { isBatter: true, isLeftHand: true };
            case Situation.eSituation_MyIsRightBatter: return owner is { isBatter: true, isLeftHand: false };
            case Situation.eSituation_MyStrikeOutToBatter: return Is(Of(owner, Bat.StrikeOut));
            case Situation.eSituation_MyStrikeOutToPitcher: return Is(Of(owner, Pitch.PStrikeOut));
            // Adds two separate record types: Balls 2 and BallD 1 are compared as 3.
            case Situation.eSituation_MyFourBallToBatter: return Is(Of(owner, Bat.Balls) + Of(owner, Bat.BallD));
            case Situation.eSituation_MyFourBallToPitcher: return Is(Of(owner, Pitch.Balls) + Of(owner, Pitch.BallD));
            case Situation.eSituation_MyHitToBatter: return Is(owner.batterRec?.HIT ?? 0);
            case Situation.eSituation_MyHitToPitcher: return Is(Of(owner, Pitch.PHit));
            case Situation.eSituation_MyTwoBaseHitToBatter: return Is(Of(owner, Bat.Hit2));
            case Situation.eSituation_MyThreeBaseHitToBatter: return Is(Of(owner, Bat.Hit3));
            case Situation.eSituation_MyHomerunToBatter: return Is(Of(owner, Bat.Homerun));
            case Situation.eSituation_MyHomerunToPitcher: return Is(Of(owner, Pitch.PHomerun));
            case Situation.eSituation_MyOutCountToBatter: return Is(Outs(owner));

            // The man at the plate
            case Situation.eSituation_IsLeftBatter: return batter is { isLeftHand: true };
            // With nobody at the plate both hands fail, because the pattern needs a batter.
            case Situation.eSituation_IsRightBatter: return batter is { isLeftHand: false };
            case Situation.eSituation_StrikeOutToBatter: return Is(Of(batter, Bat.StrikeOut));
            case Situation.eSituation_FourBallToBatter: return Is(Of(batter, Bat.Balls) + Of(batter, Bat.BallD));
            case Situation.eSituation_HitToBatter: return Is(batter?.batterRec?.HIT ?? 0);
            case Situation.eSituation_TwoBaseHitToBatter: return Is(Of(batter, Bat.Hit2));
            case Situation.eSituation_ThreeBaseHitToBatter: return Is(Of(batter, Bat.Hit3));
            case Situation.eSituation_HomerunToBatter: return Is(Of(batter, Bat.Homerun));
            case Situation.eSituation_OutCountToBatter: return Is(Outs(batter));
            case Situation.eSituation_BatterPACount: return Is(Of(batter, Bat.Bat));
            case Situation.eSituation_PlayerYearBatter: return Is(batter?.playerBase.year ?? 0);
            // Without a batter the number is that of PlayerPosition.Max, so a row that wants a
            // real position fails with Equal and holds with UnEqual.
            case Situation.eSituation_OpponentBatterPositionNumber: return Is((int)(batter?.batterPos ?? PlayerPosition.Max));
            case Situation.eSituation_OpponentBatterChange: return IsSo(row, batter is { isChangeable: true });
            // Without a batter null is compared with the value, which is false, so an UnEqual row
            // holds.
            case Situation.eSituation_BatterCardKind: return IsSo(row, batter?.playerBase.cardKind == row.situationValue);

            // The man on the mound
            case Situation.eSituation_IsLeftPitcher: return pitcher is { isLeftHand: true };
            case Situation.eSituation_IsRightPitcher: return pitcher is { isLeftHand: false };
            case Situation.eSituation_StrikeOutToPitcher: return Is(Of(pitcher, Pitch.PStrikeOut));
            case Situation.eSituation_FourBallToPitcher: return Is(Of(pitcher, Pitch.Balls) + Of(pitcher, Pitch.BallD));
            case Situation.eSituation_HitToPitcher: return Is(Of(pitcher, Pitch.PHit));
            case Situation.eSituation_HomerunToPitcher: return Is(Of(pitcher, Pitch.PHomerun));
            case Situation.eSituation_PitcherPACount: return Is(Of(pitcher, Pitch.OpponentBat));
            case Situation.eSituation_PitcherBallCount: return Is(pitcher?.pitchCount ?? 0);
            case Situation.eSituation_PlayerYearPitcher: return Is(pitcher?.playerBase.year ?? 0);
            // Both situations read the position of the pitcher now on the mound, whichever team
            // the owner is in.
            case Situation.eSituation_PitcherPrePosition or Situation.eSituation_OpponentPitcherPositionNumber:
                return Is((int)(pitcher?.pitcherPos ?? PlayerPosition.Max));
            case Situation.eSituation_OpponentPitcherChange: return IsSo(row, pitcher is { isChangeable: true });
            case Situation.eSituation_PitcherCardKind: return IsSo(row, pitcher?.playerBase.cardKind == row.situationValue);

            // These never hold, because a match can't tell them apart: start of an order, pennant race, post-season.
            default: return false;
        }

        bool Is(int value) => IsSatisfy_SituationSymbol(row, value);
    }

    /// <summary>
    /// A missing player or recorder counts 0, so a row that wants exactly 0 holds without anybody
    /// there.
    /// </summary>
    static int Of(Player? player, Bat type) => player?.recorder?.GetRecord(type) ?? 0;
    static int Of(Player? player, Pitch type) => player?.recorder?.GetRecord(type) ?? 0;
    /// <summary>
    /// Sacrifices aren't at-bats but do cost an out, so they are added: AB 4, SacrificeHit 1 and
    /// HIT 1 give 4.
    /// </summary>
    static int Outs(Player? player) => player?.batterRec is { } record ? record.AB + record.GetRecord(Bat.SacrificeHit) - record.HIT : 0;
    /// <summary>
    /// The card number alone isn't enough, since both teams may field the same card.
    /// </summary>
    static bool IsSame(Player owner, Player? player) => player != null && owner.isHomeTeam == player.isHomeTeam && owner.cardTID == player.cardTID;

    /// <summary>
    /// Bases 1 to 3 are the positions right after ePP_BATTER, so 0 would ask for the batter
    /// himself.
    /// </summary>
    bool IsOn(int onBase) => gameMgr.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_BATTER + onBase) != null;
    int Occupied(int onBase) => IsOn(onBase) ? 1 : 0;

    /// <summary>Over means this base or a later one, under means this base or an earlier one.</summary>
    bool IsBase(SkillConditionData row)
    {
        int wanted = row.situationValue;
        // Comes before the symbol, so a value outside 1 to 3 fails even with UnEqual and never
        // reaches IsOn.
        if (wanted is < 1 or > 3) return false;
        switch (row.situationSymbolType)
        {
            case Symbol.Equal: return IsOn(wanted);
            case Symbol.UnEqual: return !IsOn(wanted);
            case Symbol.Over:
                // With 2, a runner on third is enough, but one on first alone isn't.
                for (int i = wanted; i <= 3; i++)
                    if (IsOn(i)) return true;
                return false;
            case Symbol.Under:
                // With 2, this looks at second and then first. Empty bases fail, because under
                // still needs a runner.
                for (int i = wanted; i >= 1; i--)
                    if (IsOn(i)) return true;
                return false;
            default: return false;
        }
    }
}
