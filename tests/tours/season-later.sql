-- Makes the club of the first start good enough for the second difficulty of the season, as if it had cleared the first one.
UPDATE account SET experience = 60000, rewarded_level = 99 WHERE id = 1;
UPDATE card SET experience = 3000, enchant = 3 WHERE account = 1;
INSERT INTO difficulty (account, difficulty, plays, clears, titles, seconds, win, lose) VALUES (1, 1, 1, 1, 1, 7200, 8, 3), (1, 2, 0, 0, 0, 0, 0, 0);
