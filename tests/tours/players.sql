-- What tests/tours/players.txt needs besides the things of a new account. The first starter has reached the top level of his
-- first step, and has open places for a glove and a necklace. One spare card can't develop any further. There are also other
-- players of the Kites outside the roster.
UPDATE account SET gold = 5000000, cash = 20000;
INSERT OR REPLACE INTO item VALUES (1, 301, 60), (1, 302, 10), (1, 501, 9);
INSERT INTO uniform VALUES (1, 202, NULL);
-- A place for a second roster.
INSERT INTO upgrade VALUES (1, 209000, NULL);
INSERT INTO card (account, card, obtained) VALUES (1, 20211101, 46000), (1, 20211102, 46001), (1, 20211103, 46002), (1, 20211104, 46003),
    (1, 20211115, 46004), (1, 20211116, 46005), (1, 20211117, 46006), (1, 20211118, 46007), (1, 20211125, 46008), (1, 20211126, 46009);
UPDATE card SET enchant = 5, experience = 71870 WHERE card = 20211103;
UPDATE card SET experience = 1710 WHERE card = 20212115;
INSERT INTO node VALUES (1, 20212115, 1, 3), (1, 20212115, 3, 3);
INSERT INTO stuff (id, account, stuff, bonuses) VALUES (1, 1, 111, x'0A05'), (2, 1, 121, x'0A09');
INSERT INTO career VALUES (1, 20212115, 0, x'0C000000C90000000700000003000000000000000C010000020000003A00000006000000150000004700000013000000030000000800000001000000000000000000000001000000'),
    (1, 20212115, 1, x'2800000088060000140000000B000000000000009808000009000000E001000029000000A0000000F3050000780000000B0000001900000002000000010000000000000003000000');
