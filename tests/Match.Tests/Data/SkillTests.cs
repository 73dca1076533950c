/*
 * Runs skills inside a match between two computer clubs and checks when they apply, what they
 * change and when they end. The constructor loads the tables and creates the match, and the tests
 * reach the skills through its skill manager, whose condition judges situations and whose effect
 * list holds the running skills. Some tests first step the match to the state they need, others
 * use it as created. Effects write to a separate layer of values on the player, which must return
 * to its former state once they are cleared.
 */
using Ballclub.Match;
using Ballclub.Skill;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>Skills in a real match between two computer clubs, whose players have learned some.</summary>
public sealed class SkillTests : MatchTest
{
    const int FirstPitchHunter = 105;

    readonly WatchedMatch played;
    GameManager Match => played.Match;

    /// <summary>
    /// xUnit creates the class anew for each row of data, so every case has its own match and no
    /// pitch or skill carries over from the case before.
    /// </summary>
    public SkillTests()
    {
        TestTables.Load();
        played = new WatchedMatch(host, 1, 3103, 3203, 220001);
    }

    // The situation is the first pitch of a match: top of the first inning, nobody on base, no score.
    // The skill belongs to the first batter.
    [Theory]
    [InlineData(SituationType.eSituation_Inning, SituationSymbolType.Over, 1, true)]
    [InlineData(SituationType.eSituation_Inning, SituationSymbolType.Over, 2, false)]
    [InlineData(SituationType.eSituation_Inning, SituationSymbolType.UnEqual, 1, false)]
    [InlineData(SituationType.eSituation_Inning, SituationSymbolType.None, 1, false)]
    [InlineData(SituationType.eSituation_OutCount, SituationSymbolType.Under, 0, true)]
    [InlineData(SituationType.eSituation_IsDrawMyTeam, SituationSymbolType.None, 0, true)]
    [InlineData(SituationType.eSituation_IsWinMyTeam, SituationSymbolType.Equal, 1, false)]
    [InlineData(SituationType.eSituation_WhenAttack, SituationSymbolType.Equal, 1, true)]
    [InlineData(SituationType.eSituation_WhenDefense, SituationSymbolType.Equal, 1, false)]
    [InlineData(SituationType.eSituation_Runner, SituationSymbolType.Equal, 0, true)]
    [InlineData(SituationType.eSituation_Base, SituationSymbolType.UnEqual, 1, true)]
    [InlineData(SituationType.eSituation_Base, SituationSymbolType.Over, 1, false)]
    [InlineData(SituationType.eSituation_Base, SituationSymbolType.UnEqual, 4, false)]
    [InlineData(SituationType.eSituation_BatterCount, SituationSymbolType.Equal, 1, true)]
    [InlineData(SituationType.eSituation_IsCurrBatter, SituationSymbolType.Equal, 0, true)]
    [InlineData(SituationType.eSituation_IsCurrPitcher, SituationSymbolType.UnEqual, 0, true)]
    [InlineData(SituationType.eSituation_IsCurrPitcher, SituationSymbolType.Over, 0, false)]
    [InlineData(SituationType.eSituation_OpponentPitcherPositionNumber, SituationSymbolType.Equal, (int)PlayerPosition.SP, true)]
    [InlineData(SituationType.eSituation_BatterPACount, SituationSymbolType.Equal, 0, true)]
    [InlineData(SituationType.eSituation_Probability, SituationSymbolType.Under, 99, true)]
    [InlineData(SituationType.eSituation_Probability, SituationSymbolType.Over, 100, false)]
    [InlineData(SituationType.eSituation_IsPennantRace, SituationSymbolType.Equal, 0, false)]
    public void A_situation_holds(SituationType type, SituationSymbolType symbol, int value, bool expected)
    {
        // The expected values hold only at the first pitch, so the match has to get there first.
        // Over and Under include the value itself: Over 1 holds in inning 1, and Under 0 holds
        // with no outs. Without a symbol the inning never matches, while a draw holds at 0:0 even
        // so.
        Assert.True(played.RunTo(GameStateType.Ready2Hit));
        var row = new SkillConditionData { situationType = type, situationSymbolType = symbol, situationValue = value };
        // The row is judged from the side of the batter, whose team is attacking. That is why
        // WhenAttack with 1 holds and WhenDefense with 1 doesn't.
        Assert.Equal(expected, Match.skillMgr.condition.IsSatisfySituation(Match.attackTeam.curBatter!, row));
    }

    /// <summary>
    /// The last number is how many values of the player the kind reaches: 10 for B_AllStat, 16 for
    /// A_AllStat and a single one for P_Control.
    /// </summary>
    [Theory]
    [InlineData(OperatorType.Add, EffectKindType.B_AllStat, 10, 10)]
    [InlineData(OperatorType.Sub, EffectKindType.P_Control, 4, 1)]
    [InlineData(OperatorType.PercentAdd, EffectKindType.A_AllStat, 10, 16)]
    public void A_skill_that_ends_restores_all_values(OperatorType operation, EffectKindType kind, int value, int stats)
    {
        var player = Match.homeTeam.pitcher!;
        var layer = player.playerBase.skillStatus!;
        // The spread makes a copy. A mere reference could follow the changes of the layer, and
        // then the comparisons below would prove nothing.
        int[] before = [.. layer.detailStats];
        // Read before the effect is applied, because the percentage has to refer to this value.
        // With a control of 70 and 10 percent the result is 7; taken from the raised 77 it would
        // be 8.
        int control = player.playerBase.GetStat(PlayerDetailStat.P_Control);
        var effect = new SkillEffectStatInfo(new SkillEffectData { operatorType = operation, kindType = kind, kindValue = value }, player.cardTID);
        effect.Apply([player]);
        Assert.Equal(stats, effect.lstAssignSkill.Count);
        Assert.NotEqual(before, layer.detailStats);
        // The effect keeps its amount with the sign: a control of 70 less 4 leaves 66, and
        // selfStatValue is -4.
        if (operation == OperatorType.Sub) Assert.Equal((control - value, -value), (player.playerBase.GetStat(PlayerDetailStat.P_Control), effect.selfStatValue));
        // A second skill with a percentage refers to the card's own value, not to the value that the first skill has raised.
        if (operation == OperatorType.PercentAdd) Assert.Equal((int)MathF.Round(control * value * 0.01f), effect.ConvertStatValue((int)PlayerDetailStat.P_Control, player));
        effect.Clear();
        Assert.Equal(before, layer.detailStats);
    }

    /// <summary>
    /// With None nothing has been called, so the skill has to outlast the refresh even though the
    /// state is TurnEnd.
    /// </summary>
    [Theory]
    [InlineData(HitResult.Ball, true)]
    [InlineData(HitResult.StrikeOut, true)]
    [InlineData(HitResult.Foul, true)]
    [InlineData(HitResult.None, false)]
    public void A_skill_for_a_pitch_ends_with_it_whatever_is_called(HitResult call, bool isOver)
    {
        var skills = Match.skillMgr.effectListInfo;
        skills.Apply(Match.homeTeam.pitcher, new SkillInfo(SkillListTBL.GetData(FirstPitchHunter, 1)!));
        Match.gameInfo.SetHitResult(call);
        // The result must be set before this refresh, which goes by it when it decides what to
        // hand out as expired.
        skills.SetRefreshEffect(out var expired, GameStateType.TurnEnd);
        Assert.Equal(isOver, expired.Count > 0);
    }

    [Fact]
    public void After_a_match_no_skill_has_any_effect()
    {
        var skills = Match.skillMgr;
        // Each skill has to end by itself when its time is over.
        played.Stepped = () => Assert.DoesNotContain(skills.effectListInfo.lstInfo, static effect => effect is SkillSingleEffectInfo { isValid: false });
        Assert.True(played.RunTo(GameStateType.GameEnd));
        // The list is copied for the call, because Clear takes entries out of the same list that
        // it would otherwise be given.
        skills.Clear([.. skills.effectListInfo.lstInfo]);
        Assert.Empty(skills.effectListInfo.lstInfo);
        // A zero in each value shows that the effects took back exactly what they had added. Empty
        // places among the players are skipped.
        foreach (var team in (ReadOnlySpan<Team>)[Match.awayTeam, Match.homeTeam])
            foreach (var player in team.batters.Concat(team.pitchers))
                if (player != null) Assert.All(player.playerBase.skillStatus!.detailStats, static stat => Assert.Equal(0, stat));
        // Without this, the checks above would also pass in a match where nobody has a skill.
        Assert.Contains(Match.awayTeam.batters, static player => player?.playerSkill.lstInfo.Count > 0);
    }
}
