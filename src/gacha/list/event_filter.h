// Which events the reader wants to see. It lasts as long as the run.
#pragma once

#include "core/storage/session_data_key.h"
#include "gacha/data/gacha_event_list_dao.h"
#include "platform/enum_names.h"

// clang-format off
BOOST_DEFINE_ENUM_CLASS(RELEASE_TYPE, None, 解放済み, 未解放, 終了)
// clang-format on

struct GachaEventFilter {
    GachaEventListDao::TAB tab = GachaEventListDao::TAB::ACTIVE;
    RELEASE_TYPE release = RELEASE_TYPE::None;  // of past events
    std::vector<int> titles;                    // none: all

    static GachaEventFilter Of(GachaEventListDao::TAB tab);  // as it was left
    void Keep() const;
    bool Shows(const GachaEventListDto& event) const;
    void ChooseTitle(int titleId, bool isChosen);
};

namespace SessionDataKey {
inline constexpr SessionKey<RELEASE_TYPE> GACHA_LIST_SELECT_RELEASE_TYPE;
}  // namespace SessionDataKey
