/*
 * Sorts one small list of characters in four orders, one after the other, and compares the
 * resulting ids.
 */
#include "myroom/characters/chara_order.h"

#include <gmock/gmock.h>

TEST(CharaOrder, AvailableCharactersAreFirst) {
    const auto chara = [](int id, int released, int score, int favorite) {
        MyRoomCharaDto dto{};
        dto.charaId = dto.sortNumber = id;
        dto.releaseFlag = released;
        dto.totalScore = score;
        dto.favoriteFlag = favorite;
        return dto;
    };
    // Character 1 isn't released but has the lowest number, the highest score and a favourite
    // mark, so it would often lead if release weren't compared first.
    std::vector<MyRoomCharaDto> list{chara(1, 0, 90, 1), chara(3, 1, 50, 1), chara(2, 1, 50, 0),
                                     chara(4, 1, 70, 0)};
    // Characters 2 and 3 tie at 50: 2 leads in descending order, 3 in ascending.
    const std::pair<SORT, std::vector<int>> cases[] = {{SORT::DEFAULT_SORT, {2, 3, 4, 1}},
                                                       {SORT::LEVEL_DESC_SORT, {4, 2, 3, 1}},
                                                       {SORT::LEVEL_ASC_SORT, {3, 2, 4, 1}},
                                                       {SORT::FAVORITE_SORT, {3, 2, 4, 1}}};
    for (const auto& [sort, expected] : cases) {
        // The list isn't reset, so each order starts from the result of the one before.
        SortCharacters(list, sort);
        std::vector<int> ids;
        for (const auto& each : list) ids.push_back(each.charaId);
        EXPECT_EQ(ids, expected) << static_cast<int>(sort);
    }
}
