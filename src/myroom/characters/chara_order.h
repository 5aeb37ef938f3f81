// The orders for lists of characters. Characters who can live in the room always come first.
#pragma once

#include "myroom/characters/my_room_chara_list_dao.h"

// The list popup turns a label's position in `kOrders` into one of these values, so both must keep
// the same order.
enum class SORT { DEFAULT_SORT, LEVEL_DESC_SORT, LEVEL_ASC_SORT, FAVORITE_SORT };

inline void SortCharacters(std::vector<MyRoomCharaDto>& list, SORT sort) {
    const auto place = [sort](const MyRoomCharaDto& chara) {
        const auto key = [&](int first, int then) {
            // Tuples compare from left to right, and a minus sign reverses an order: scores 300
            // and 100 become -300 and -100, so 300 comes first.
            return std::tuple(chara.releaseFlag == 1 ? 0 : 1, first, then);
        };
        switch (sort) {
            case SORT::LEVEL_DESC_SORT:
                return key(-chara.totalScore, chara.sortNumber);
            case SORT::LEVEL_ASC_SORT:
                return key(chara.totalScore, -chara.sortNumber);
            case SORT::FAVORITE_SORT:
                return key(-chara.favoriteFlag, chara.sortNumber);
            default:
                return key(chara.sortNumber, 0);
        }
    };
    std::ranges::stable_sort(list, {}, place);
}
