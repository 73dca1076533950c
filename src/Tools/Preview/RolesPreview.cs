using Ballclub.Desktop.People;
using Ballclub.Match;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// The same men in every role, dressed as in a match: a right-hander above a left-hander of one club. "preview roles --club 2
/// --from 1 --gear legend --side 30 --hour dusk --shot FILE"; the gear is all that the club's store has of a grade.
/// </summary>
sealed class RolesPreview : IPreview
{
    const int ClubStep = 1000, FirstHomeKit = 1011;

    static readonly (E_PLAYER_POSITION Role, string Motion)[] roles =
    [
        (E_PLAYER_POSITION.ePP_BATTER, "Batter_Right_Batting_Wait"), (E_PLAYER_POSITION.ePP_RUNNER_1B, "Runner_Wait"), (E_PLAYER_POSITION.ePP_SS, "Field_Ready"),
        (E_PLAYER_POSITION.ePP_CF, "Field_Stand"), (E_PLAYER_POSITION.ePP_C, "Catcher_Wait"),
    ];

    public IEnumerable<string> Names => ["roles"];

    public int Run(string name, string[] options)
    {
        var show = new SheetOptions(options);
        int club = (int)show.Number("club", 1), from = (int)show.Number("from", 0);
        int grade = Enum.TryParse<StuffGrade>(show.Text("gear", ""), ignoreCase: true, out var named) ? (int)named : 0;
        return show.RunPlayers(name, () => [.. Men().SelectMany(row => roles.Select(role => Of(row, role.Role, role.Motion, FirstHomeKit + (club - 1) * ClubStep, grade)))], roles.Length, 25, 2.55f, null);

        IEnumerable<PlayerData> Men() => PlayerTBL.GetPlayerDataList().Values.Where(row => row.teamGroupTID == club && !row.IsPitcher).DistinctBy(static row => row.playerNO).OrderBy(static row => row.playerNO)
            .GroupBy(static row => MatchUtility.IsLeftHand(true, (PlayerHand)row.hithand)).OrderBy(static hand => hand.Key).SelectMany(hand => hand.Skip(from).Take(1)).Take(2);
    }

    static Still Of(PlayerData row, E_PLAYER_POSITION role, string motion, int kit, int grade)
    {
        // A catcher always has his mitt on the left hand.
        bool isLeft = role != E_PLAYER_POSITION.ePP_C && MatchUtility.IsLeftHand(role is not (E_PLAYER_POSITION.ePP_BATTER or E_PLAYER_POSITION.ePP_RUNNER_1B), (PlayerHand)row.hithand);
        var person = new SceneObject($"{row.name} {role}");
        var figure = person.Add<Figure>();
        var build = new PlayerBiped();
        build.LoadBiped(person, true);
        build.ApplyPlayerScale(row.playerNO, PlayerPartsTBL.GetData(row.playerTID)?.scaleTID ?? -1);
        var card = PlayerFactory.BuildNewCard(row.playerTID)!;
        foreach (var piece in StuffListTBL.GetDicData().Values.Where(piece => piece.grade == grade)) card.OnEquipStuff(new StuffUnit(1, piece.stuffID, []));
        new PlayerParts().Initialize(new PlayerParts.PartsSource(card, kit), isLeft, role, person);
        var clip = MotionLibrary.Main.Clips[motion];
        return new Still($"{row.name}, {role.ToString()[4..]}", () => MotionPreview.Wear(figure, clip, 0.3f, isLeft), figure);
    }
}
