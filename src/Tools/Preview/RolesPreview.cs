/*
 * Dresses players of a club as for a match and shows them by role and hand. Run reads the options,
 * narrows the table of roles and gives RunPlayers either one still for each hand and role or, with
 * --motion, the moments of a single person. Man finds a fitting player, and the static Of builds
 * his body, card, equipment and clothes. The local Of only adds the kit and grade that Run has
 * worked out.
 */
using Ballclub.Desktop.People;
using Ballclub.Match;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// Shows the same players in every role, dressed as in a match: right-handers of a club above its left-handers. "preview roles
/// --club 2 --from 1 --gear legend --side 30 --hour dusk --shot FILE"; the gear is all equipment of one grade. With "--role
/// BATTER --motion NAME", one of them performs a motion, which shows whether his gear stays in place.
/// </summary>
sealed class RolesPreview : IPreview
{
    const int ClubStep = 1000, FirstHomeKit = 1011, Moments = 12;

    /// <summary>
    /// The order here is the order of the columns. The motion is the one shown when --motion is
    /// missing. Other code cuts off the first four letters of a role's name, "ePP_".
    /// </summary>
    static readonly (E_PLAYER_POSITION Role, string Motion)[] roles =
    [
        (E_PLAYER_POSITION.ePP_P, "Field_Stand"), (E_PLAYER_POSITION.ePP_BATTER, "Batter_Right_Batting_Wait"), (E_PLAYER_POSITION.ePP_RUNNER_1B, "Runner_Wait"),
        (E_PLAYER_POSITION.ePP_SS, "Field_Ready"), (E_PLAYER_POSITION.ePP_CF, "Field_Stand"), (E_PLAYER_POSITION.ePP_C, "Catcher_Wait"),
    ];

    public IEnumerable<string> Names => ["roles"];

    public (string, string) Example => ("roles", "the same players in every role, right-handers above left-handers");
    public string Options => "--club 1 --from NUMBER --gear legend --motion MOTION " + SheetOptions.Names;

    public int Run(string name, string[] options)
    {
        var show = new SheetOptions(options);
        // Clubs count from 1, and their kits are 1000 apart: club 3 gets 1011 + 2 * 1000 = 3011.
        int club = (int)show.Number("club", 1), from = (int)show.Number("from", 0), kit = FirstHomeKit + (club - 1) * ClubStep;
        // Without --gear, or with an unknown word, the grade is 0.
        int grade = Enum.TryParse<StuffGrade>(show.Text("gear", ""), ignoreCase: true, out var named) ? (int)named : 0;
        // Without --role, each role is compared with its own name and stays. The underscore
        // demands a whole part of the name: "1B" finds ePP_RUNNER_1B, but "R" doesn't find
        // ePP_BATTER.
        var asked = roles.Where(role => role.Role.ToString().EndsWith("_" + show.Text("role", role.Role.ToString()[4..]), StringComparison.OrdinalIgnoreCase)).ToArray();
        // There is a column for each role and right-handers come first, so left-handers begin the
        // second row. The 12 moments of a motion fill 4 columns.
        return show.RunPlayers(name, () => show.Text("motion", "") is { Length: > 0 } motion ? Through(motion)
            : [.. new[] { false, true }.SelectMany(isLeft => asked.Select(role => Of(Man(role.Role, isLeft), role.Role, role.Motion)))],
            show.Text("motion", "").Length > 0 ? Moments / 3 : asked.Length, 25, 2.55f, null);

        // Pitchers are chosen by IsLeftHand, others by hithand. The filter is the same for all
        // roles but the pitcher, so these show the same man. First throws if the club has no more
        // than --from such players.
        PlayerData Man(E_PLAYER_POSITION role, bool isLeft)
        {
            bool pitches = role == E_PLAYER_POSITION.ePP_P;
            return PlayerTBL.GetPlayerDataList().Values.Where(row => row.teamGroupTID == club && row.IsPitcher == pitches
                && (pitches ? row.IsLeftHand : MatchUtility.IsLeftHand(true, (PlayerHand)row.hithand)) == isLeft)
                .DistinctBy(static row => row.playerNO).OrderBy(static row => row.playerNO).Skip(from).First();
        }

        Still Of(PlayerData row, E_PLAYER_POSITION role, string motion) => RolesPreview.Of(row, role, motion, kit, grade);

        List<Still> Through(string motion)
        {
            var (role, _) = asked[0];
            var man = Of(Man(role, isLeft: false), role, motion);
            var clip = MotionLibrary.Main.Clips[motion];
            // Dividing by 11 includes both ends: a clip of 2.2 seconds is shown every 0.2. The
            // copies share one figure, and only caption and pose differ.
            return [.. Enumerable.Range(0, Moments).Select(i => clip.Length * i / (Moments - 1)).Select(time => man with { Caption = $"{time:0.00}", Pose = () => MotionPreview.Wear(man.Who!, clip, time, isMirrored: false) })];
        }
    }

    static Still Of(PlayerData row, E_PLAYER_POSITION role, string motion, int kit, int grade)
    {
        // A catcher always has his mitt on the left hand.
        bool isLeft = role == E_PLAYER_POSITION.ePP_P ? row.IsLeftHand
            : role != E_PLAYER_POSITION.ePP_C && MatchUtility.IsLeftHand(role is not (E_PLAYER_POSITION.ePP_BATTER or E_PLAYER_POSITION.ePP_RUNNER_1B), (PlayerHand)row.hithand);
        var person = new SceneObject($"{row.name} {role}");
        var figure = person.Add<Figure>();
        var build = new PlayerBiped();
        build.LoadBiped(person, true);
        // A player without a row in the parts table gets -1 as his scale.
        build.ApplyPlayerScale(row.playerNO, PlayerPartsTBL.GetData(row.playerTID)?.scaleTID ?? -1);
        var card = PlayerFactory.BuildNewCard(row.playerTID)!;
        // Pieces are chosen by whether the player is a pitcher, not by the role shown. They go
        // onto the card before PlayerParts receives it as the source of his clothes.
        foreach (var piece in StuffListTBL.GetDicData().Values.Where(piece => piece.grade == grade && piece.position == (int)(row.IsPitcher ? StuffPosition.Pitcher : StuffPosition.Batter)))
            card.OnEquipStuff(new StuffUnit(1, piece.stuffID, []));
        new PlayerParts().Initialize(new PlayerParts.PartsSource(card, kit), isLeft, role, person);
        // The name must exist in the library, since the indexer throws for an unknown one.
        var clip = MotionLibrary.Main.Clips[motion];
        // The pose is that of second 0.3, mirrored for a left-hander.
        return new Still($"{row.name}, {role.ToString()[4..]}", () => MotionPreview.Wear(figure, clip, 0.3f, isLeft), figure);
    }
}
