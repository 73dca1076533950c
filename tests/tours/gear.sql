-- Gives the club of the first start developed cards, all materials, some jokers and some equipment, for tours that need them.
UPDATE account SET gold = 900000, cash = 5000 WHERE id = 1;
UPDATE card SET experience = 12000, enchant = 3 WHERE account = 1;
INSERT INTO item VALUES
    (1, 1, 3), (1, 501, 4), (1, 502, 4), (1, 503, 2), (1, 504, 1), (1, 601, 90), (1, 602, 90), (1, 603, 90), (1, 604, 90), (1, 605, 90), (1, 606, 90),
    (1, 607, 90), (1, 608, 30), (1, 701, 9), (1, 702, 9), (1, 703, 4), (1, 704, 2), (1, 301, 40), (1, 302, 20), (1, 303, 9)
    ON CONFLICT DO UPDATE SET count = excluded.count;
-- Two bats, spikes, a pitcher's glove and a necklace.
INSERT INTO stuff (account, stuff, bonuses) VALUES (1, 611, x'02020001'), (1, 631, x'02070003'), (1, 1021, x'04040502'), (1, 121, x'0A040602'), (1, 221, x'0F040E02');
