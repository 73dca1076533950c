/*
 * Holds the SQL scripts that build and later alter the tables, indexes and views of the account
 * database, the oldest first. GameStore hands the list to Database, whose constructor compares its
 * length with the file's user_version and runs the scripts that the file hasn't had. Each runs in
 * a transaction of its own that also raises user_version by one, so a script that fails leaves
 * neither half its changes nor a wrong number. Later scripts build on the tables and rows that
 * earlier ones left, so the order matters as much as the text. Nothing here changes at run time.
 */
namespace Ballclub.Servers.Store;

/// <summary>
/// The changes that created the tables of the accounts. They also update the files that players already have, so a step that was
/// released must never change. Stored messages have the fields of their version. If a message gets other fields, a step must
/// convert the stored ones. If SQL can't do that, the connection can get a function for it with "CreateFunction".
/// </summary>
static class Schema
{
    public static readonly string[] Migrations =
    [
        """
        CREATE TABLE account (
            id INTEGER PRIMARY KEY,
            member TEXT NOT NULL UNIQUE,
            created REAL NOT NULL,
            blocked INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE TABLE session (
            account INTEGER PRIMARY KEY REFERENCES account,
            game_token INTEGER NOT NULL,
            login_token INTEGER NOT NULL,
            sent INTEGER NOT NULL
        ) STRICT;
        CREATE TABLE outbox (
            account INTEGER NOT NULL,
            number INTEGER NOT NULL,
            packet_type INTEGER NOT NULL,
            body BLOB NOT NULL,
            PRIMARY KEY (account, number)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE delivery (
            purchase TEXT PRIMARY KEY,
            account INTEGER NOT NULL REFERENCES account
        ) STRICT, WITHOUT ROWID;
        """,
        // Dates are in days since the end of 1899, as in messages. NULL means that something doesn't expire.
        """
        ALTER TABLE account ADD COLUMN club INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN name TEXT NOT NULL DEFAULT '';
        ALTER TABLE account ADD COLUMN renames INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN experience INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN rewarded_level INTEGER NOT NULL DEFAULT 1;
        ALTER TABLE account ADD COLUMN gold INTEGER NOT NULL DEFAULT 0 CHECK (gold >= 0);
        ALTER TABLE account ADD COLUMN cash INTEGER NOT NULL DEFAULT 0 CHECK (cash >= 0);
        ALTER TABLE account ADD COLUMN badge INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN roster INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN tutorial INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN privilege INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN privilege_until REAL;
        CREATE TABLE uniform (
            account INTEGER NOT NULL REFERENCES account,
            uniform INTEGER NOT NULL,
            until REAL,
            PRIMARY KEY (account, uniform)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE badge (
            account INTEGER NOT NULL REFERENCES account,
            badge INTEGER NOT NULL,
            PRIMARY KEY (account, badge)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE item (
            account INTEGER NOT NULL REFERENCES account,
            item INTEGER NOT NULL,
            count INTEGER NOT NULL CHECK (count > 0),
            PRIMARY KEY (account, item)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE card (
            account INTEGER NOT NULL REFERENCES account,
            card INTEGER NOT NULL,
            copies INTEGER NOT NULL DEFAULT 1 CHECK (copies > 0),
            enchant INTEGER NOT NULL DEFAULT 1,
            experience INTEGER NOT NULL DEFAULT 0,
            is_new INTEGER NOT NULL DEFAULT 1,
            obtained REAL NOT NULL,
            locked INTEGER NOT NULL DEFAULT 0,
            skill1 INTEGER NOT NULL DEFAULT 1,
            skill2 INTEGER NOT NULL DEFAULT 0,
            skill3 INTEGER NOT NULL DEFAULT 0,
            skill4 INTEGER NOT NULL DEFAULT 0,
            skill5 INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, card)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE node (
            account INTEGER NOT NULL,
            card INTEGER NOT NULL,
            node INTEGER NOT NULL,
            points INTEGER NOT NULL,
            PRIMARY KEY (account, card, node),
            FOREIGN KEY (account, card) REFERENCES card ON DELETE CASCADE
        ) STRICT, WITHOUT ROWID;
        -- The bonuses of a piece are pairs of bytes, stat and value, as messages carry them.
        CREATE TABLE stuff (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            account INTEGER NOT NULL REFERENCES account,
            stuff INTEGER NOT NULL,
            wearer INTEGER NOT NULL DEFAULT 0,
            bonuses BLOB NOT NULL
        ) STRICT;
        CREATE INDEX stuff_of_account ON stuff (account);
        CREATE TABLE roster (
            account INTEGER NOT NULL REFERENCES account,
            roster INTEGER NOT NULL,
            uniform INTEGER NOT NULL,
            buff1 INTEGER NOT NULL,
            buff2 INTEGER NOT NULL,
            buff3 INTEGER NOT NULL,
            buff4 INTEGER NOT NULL,
            PRIMARY KEY (account, roster)
        ) STRICT, WITHOUT ROWID;
        -- Card 0 leaves a place empty, -1 closes it.
        CREATE TABLE lineup (
            account INTEGER NOT NULL,
            roster INTEGER NOT NULL,
            slot INTEGER NOT NULL,
            position INTEGER NOT NULL,
            card INTEGER NOT NULL,
            PRIMARY KEY (account, roster, slot),
            FOREIGN KEY (account, roster) REFERENCES roster
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE deck (
            account INTEGER NOT NULL REFERENCES account,
            deck INTEGER NOT NULL,
            PRIMARY KEY (account, deck)
        ) STRICT, WITHOUT ROWID;
        -- Buffs and upgrades in development have the date at which they can be completed.
        CREATE TABLE buff (
            account INTEGER NOT NULL REFERENCES account,
            buff INTEGER NOT NULL,
            ready REAL,
            PRIMARY KEY (account, buff)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE upgrade (
            account INTEGER NOT NULL REFERENCES account,
            upgrade INTEGER NOT NULL,
            ready REAL,
            PRIMARY KEY (account, upgrade)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE notice (
            account INTEGER NOT NULL REFERENCES account,
            type INTEGER NOT NULL,
            key INTEGER NOT NULL,
            until REAL,
            PRIMARY KEY (account, type, key)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- Series and team are the game's own numbers. A club begins before the choice of its first season.
        CREATE TABLE season (
            account INTEGER PRIMARY KEY REFERENCES account,
            difficulty INTEGER NOT NULL DEFAULT 1,
            series INTEGER NOT NULL DEFAULT 0,
            team INTEGER NOT NULL,
            rounds INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        INSERT INTO season (account, team) SELECT id, 202100 + club FROM account WHERE club > 0;
        CREATE TABLE standing (
            account INTEGER NOT NULL REFERENCES account,
            team INTEGER NOT NULL,
            rank INTEGER NOT NULL,
            win INTEGER NOT NULL DEFAULT 0,
            lose INTEGER NOT NULL DEFAULT 0,
            draw INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, team)
        ) STRICT, WITHOUT ROWID;
        -- The two teams of each pairing of the post-season.
        CREATE TABLE pairing (
            account INTEGER NOT NULL REFERENCES account,
            series INTEGER NOT NULL,
            seed INTEGER NOT NULL,
            place INTEGER NOT NULL CHECK (place IN (1, 2)),
            team INTEGER NOT NULL,
            win INTEGER NOT NULL DEFAULT 0,
            lose INTEGER NOT NULL DEFAULT 0,
            draw INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, series, seed, place)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE chapter (
            account INTEGER NOT NULL REFERENCES account,
            chapter INTEGER NOT NULL,
            cleared INTEGER NOT NULL DEFAULT 0,
            rewarded INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, chapter)
        ) STRICT, WITHOUT ROWID;
        -- Only who has played a ranked game stands here.
        CREATE TABLE ranked (
            account INTEGER PRIMARY KEY REFERENCES account,
            score INTEGER NOT NULL,
            win INTEGER NOT NULL DEFAULT 0,
            lose INTEGER NOT NULL DEFAULT 0,
            draw INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE INDEX ranked_by_score ON ranked (score);
        """,
        """
        -- How often in all, and how often in the period that a limit counts.
        CREATE TABLE bought (
            account INTEGER NOT NULL REFERENCES account,
            product INTEGER NOT NULL,
            ever INTEGER NOT NULL,
            period INTEGER NOT NULL,
            now INTEGER NOT NULL,
            PRIMARY KEY (account, product)
        ) STRICT, WITHOUT ROWID;
        -- The day of the last reward is a whole number.
        CREATE TABLE membership (
            account INTEGER NOT NULL REFERENCES account,
            membership INTEGER NOT NULL,
            until REAL NOT NULL,
            rewarded INTEGER NOT NULL,
            PRIMARY KEY (account, membership)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- A mail that was received stays until its owner removes it. What is in it lies beside it, marked as in messages.
        CREATE TABLE mail (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            account INTEGER NOT NULL REFERENCES account,
            kind INTEGER NOT NULL,
            sent REAL NOT NULL,
            until REAL,
            words TEXT NOT NULL DEFAULT '',
            received INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE INDEX mail_of_account ON mail (account, received);
        CREATE TABLE enclosure (
            mail INTEGER NOT NULL REFERENCES mail ON DELETE CASCADE,
            type INTEGER NOT NULL,
            content INTEGER NOT NULL,
            count INTEGER NOT NULL CHECK (count > 0),
            PRIMARY KEY (mail, type, content)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- A count from an earlier day or week is worth nothing. Of a point counter, "rewarded" has a bit for each box.
        CREATE TABLE mission (
            account INTEGER NOT NULL REFERENCES account,
            mission INTEGER NOT NULL,
            period INTEGER NOT NULL,
            count INTEGER NOT NULL,
            rewarded INTEGER NOT NULL,
            PRIMARY KEY (account, mission)
        ) STRICT, WITHOUT ROWID;
        """,
        // These upgrades had no effect and were removed from the tree.
        "DELETE FROM upgrade WHERE upgrade IN (213000, 213001)",
        """
        -- Matches that have begun and aren't over. "Setup" is the message that describes it, "progress" how it stood at "since".
        CREATE TABLE running (
            account INTEGER NOT NULL REFERENCES account,
            mode INTEGER NOT NULL,
            number INTEGER NOT NULL UNIQUE,
            place INTEGER NOT NULL,
            setup BLOB NOT NULL,
            state INTEGER NOT NULL,
            seed INTEGER NOT NULL,
            pace REAL NOT NULL,
            since REAL NOT NULL,
            progress TEXT,
            strikes INTEGER NOT NULL DEFAULT 0,
            balls INTEGER NOT NULL DEFAULT 0,
            goals TEXT,
            PRIMARY KEY (account, mode)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- A stage stands here from its first win on. Its two rewards are taken apart from each other.
        CREATE TABLE stage (
            account INTEGER NOT NULL REFERENCES account,
            stage INTEGER NOT NULL,
            clear_rewarded INTEGER NOT NULL DEFAULT 0,
            rewarded INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, stage)
        ) STRICT, WITHOUT ROWID;
        """,
        "ALTER TABLE running ADD COLUMN skills TEXT",
        """
        ALTER TABLE account ADD COLUMN combine_points INTEGER NOT NULL DEFAULT 0 CHECK (combine_points >= 0);
        ALTER TABLE account ADD COLUMN combine_experience INTEGER NOT NULL DEFAULT 0;
        """,
        """
        -- What a card has done, a line each for the season, all seasons, ranked matches now and ever; 32-bit counters one after the other.
        CREATE TABLE career (
            account INTEGER NOT NULL,
            card INTEGER NOT NULL,
            line INTEGER NOT NULL,
            counters BLOB NOT NULL,
            PRIMARY KEY (account, card, line),
            FOREIGN KEY (account, card) REFERENCES card ON DELETE CASCADE
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- "Seen" is the league's day of the last visit, "vip_rewarded" the week of the last reward. A developer may give himself things.
        ALTER TABLE account ADD COLUMN seen INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN vip_points INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN vip_rewarded INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN developer INTEGER NOT NULL DEFAULT 0;
        -- All that a player has ever done, by its kind, and the steps of long-term goals whose reward he has.
        CREATE TABLE tally (
            account INTEGER NOT NULL REFERENCES account,
            what INTEGER NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (account, what)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE achievement (
            account INTEGER NOT NULL REFERENCES account,
            goal INTEGER NOT NULL,
            steps INTEGER NOT NULL,
            PRIMARY KEY (account, goal)
        ) STRICT, WITHOUT ROWID;
        -- An event has another number each time it runs. "Last" is a day of the league.
        CREATE TABLE attendance (
            account INTEGER NOT NULL REFERENCES account,
            event INTEGER NOT NULL,
            day INTEGER NOT NULL,
            last INTEGER NOT NULL,
            PRIMARY KEY (account, event)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE exchange (
            account INTEGER NOT NULL REFERENCES account,
            event INTEGER NOT NULL,
            offer INTEGER NOT NULL,
            count INTEGER NOT NULL,
            PRIMARY KEY (account, event, offer)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE pass_step (
            account INTEGER NOT NULL REFERENCES account,
            pass INTEGER NOT NULL,
            step INTEGER NOT NULL,
            free INTEGER NOT NULL,
            premium INTEGER NOT NULL,
            PRIMARY KEY (account, pass, step)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE offer (
            account INTEGER NOT NULL REFERENCES account,
            product INTEGER NOT NULL,
            until REAL NOT NULL,
            PRIMARY KEY (account, product)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- A season: what was ordered of it, its games, the lines of all players, and the trophies that have been dealt with.
        ALTER TABLE season ADD COLUMN roster INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE season ADD COLUMN ordered INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE season ADD COLUMN remaining INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE season ADD COLUMN match INTEGER NOT NULL DEFAULT 0;
        -- The sheet is that of the message. "Players" are the cards of the account that played, as long as their reward waits.
        CREATE TABLE season_game (
            account INTEGER NOT NULL REFERENCES account,
            series INTEGER NOT NULL,
            round INTEGER NOT NULL,
            match INTEGER NOT NULL,
            away INTEGER NOT NULL,
            home INTEGER NOT NULL,
            away_score INTEGER NOT NULL,
            home_score INTEGER NOT NULL,
            seconds INTEGER NOT NULL,
            players TEXT,
            sheet BLOB NOT NULL,
            PRIMARY KEY (account, series, round, match)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE season_line (
            account INTEGER NOT NULL REFERENCES account,
            team INTEGER NOT NULL,
            card INTEGER NOT NULL,
            counters BLOB NOT NULL,
            PRIMARY KEY (account, team, card)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE season_trophy (
            account INTEGER NOT NULL REFERENCES account,
            type INTEGER NOT NULL,
            PRIMARY KEY (account, type)
        ) STRICT, WITHOUT ROWID;
        -- All seasons on a difficulty, from when it was opened.
        CREATE TABLE difficulty (
            account INTEGER NOT NULL REFERENCES account,
            difficulty INTEGER NOT NULL,
            plays INTEGER NOT NULL DEFAULT 0,
            clears INTEGER NOT NULL DEFAULT 0,
            titles INTEGER NOT NULL DEFAULT 0,
            seconds INTEGER NOT NULL DEFAULT 0,
            win INTEGER NOT NULL DEFAULT 0,
            lose INTEGER NOT NULL DEFAULT 0,
            draw INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, difficulty)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- Everybody who has looked at the ranked matches stands here. Free matches and searches come back at a date. "Paid" is the
        -- last day that ranks have paid for, "owed" the rank at the end of a season that hasn't been paid yet.
        ALTER TABLE ranked ADD COLUMN rating INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN roster INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN tickets INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN tickets_due REAL NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN rerolls INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN rerolls_due REAL NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN paid INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE ranked ADD COLUMN owed INTEGER;
        -- The computer's managers, each with a team of the table AiTeam.
        CREATE TABLE rival (
            id INTEGER PRIMARY KEY,
            team INTEGER NOT NULL,
            name TEXT NOT NULL,
            club INTEGER NOT NULL,
            badge INTEGER NOT NULL,
            rating INTEGER NOT NULL,
            score INTEGER NOT NULL,
            win INTEGER NOT NULL DEFAULT 0,
            lose INTEGER NOT NULL DEFAULT 0,
            draw INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE VIEW manager AS
            SELECT account AS user, name, club, badge, rating, score, win, lose, draw FROM ranked JOIN account ON id = account WHERE club > 0
            UNION ALL SELECT id, name, club, badge, rating, score, win, lose, draw FROM rival;
        -- Only who has played this season has a place.
        CREATE VIEW ranking AS
            SELECT row_number() OVER (ORDER BY score DESC, win DESC, user) AS place, * FROM manager WHERE win + lose + draw > 0;
        -- The season that is on, and the rounds that the computer's managers have played in it.
        CREATE TABLE ranked_season (
            season INTEGER PRIMARY KEY,
            rounds INTEGER NOT NULL
        ) STRICT;
        -- How the clubs stood at the end of the last one.
        CREATE TABLE ranked_club (
            club INTEGER PRIMARY KEY,
            place INTEGER NOT NULL,
            score INTEGER NOT NULL,
            win INTEGER NOT NULL,
            lose INTEGER NOT NULL,
            draw INTEGER NOT NULL
        ) STRICT;
        CREATE TABLE opponent (
            account INTEGER NOT NULL REFERENCES account,
            slot INTEGER NOT NULL,
            user INTEGER NOT NULL,
            state INTEGER NOT NULL,
            PRIMARY KEY (account, slot)
        ) STRICT, WITHOUT ROWID;
        -- "Sides" and "sheet" are parts of messages: both managers as they were, and the match's result.
        CREATE TABLE ranked_round (
            account INTEGER NOT NULL REFERENCES account,
            round INTEGER NOT NULL,
            foe INTEGER NOT NULL,
            level INTEGER NOT NULL,
            ended REAL NOT NULL,
            seconds INTEGER NOT NULL,
            outcome INTEGER NOT NULL,
            revenge INTEGER NOT NULL,
            rewarded INTEGER NOT NULL DEFAULT 0,
            players TEXT NOT NULL,
            sides BLOB NOT NULL,
            sheet BLOB NOT NULL,
            PRIMARY KEY (account, round)
        ) STRICT, WITHOUT ROWID;
        -- What the account's men have done in this season's ranked matches: all counters of a line, one behind the other.
        CREATE TABLE ranked_line (
            account INTEGER NOT NULL REFERENCES account,
            card INTEGER NOT NULL,
            line BLOB NOT NULL,
            PRIMARY KEY (account, card)
        ) STRICT, WITHOUT ROWID;
        """,
        """
        -- The cards' careers hold the same.
        DELETE FROM career WHERE line = 2;
        INSERT INTO career (account, card, line, counters) SELECT account, card, 2, line FROM ranked_line JOIN card USING (account, card);
        DROP TABLE ranked_line;
        """,
        // Each reward that can be taken gets its own notice: for rounds of a season by series, stages and chapters of
        // the campaign, and ranked rounds.
        """
        DELETE FROM notice WHERE type BETWEEN 5 AND 7;
        INSERT OR IGNORE INTO notice SELECT account, CASE game.series WHEN 4 THEN 6 WHEN 5 THEN 7 ELSE 5 END, round, NULL
            FROM season_game game JOIN season USING (account) WHERE players IS NOT NULL AND season.series > 0;
        INSERT OR IGNORE INTO notice SELECT account, 5, 0, NULL FROM season WHERE series IN (2, 3, 6, 7);
        INSERT OR IGNORE INTO notice SELECT account, 9, stage, NULL FROM stage WHERE clear_rewarded = 0 OR rewarded = 0;
        INSERT OR IGNORE INTO notice SELECT account, 8, chapter, NULL FROM chapter WHERE cleared = 8 AND rewarded = 0;
        INSERT OR IGNORE INTO notice SELECT account, 18, round, NULL FROM ranked_round WHERE outcome <> 1 AND rewarded = 0;
        """,
        "ALTER TABLE session ADD COLUMN agreed TEXT NOT NULL DEFAULT ''",
        """
        -- Who has played, in the order of the ranking: a place is found by counting those before it, without a look at the table.
        DROP INDEX ranked_by_score;
        CREATE INDEX ranked_in_order ON ranked (score DESC, win DESC, account, lose, draw) WHERE win + lose + draw > 0;
        CREATE VIEW contender AS
            SELECT account AS user, score, win FROM ranked WHERE win + lose + draw > 0 UNION ALL SELECT id, score, win FROM rival WHERE win + lose + draw > 0;
        DROP VIEW ranking;
        CREATE VIEW ranking AS SELECT row_number() OVER (ORDER BY score DESC, win DESC, user) AS place, user FROM contender;
        -- A mailbox is read from its newest mail on.
        CREATE INDEX mail_in_order ON mail (account);
        CREATE INDEX delivery_of_account ON delivery (account);
        """,
    ];
}
