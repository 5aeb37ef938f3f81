// The reader's filter for the list of gacha events. It is kept until the app ends.
#pragma once

#include "core/storage/session_data_key.h"
#include "gacha/data/gacha_event_list_dao.h"
#include "platform/enum_names.h"

// Whether the reader has opened a past event again, can open it, or can't open it any more. The names
// are shown to the reader.
// clang-format off
BOOST_DEFINE_ENUM_CLASS(RELEASE_TYPE, None, 解放済み, 未解放, 終了)
// clang-format on

struct GachaEventFilter {
    GachaEventListDao::TAB tab = GachaEventListDao::TAB::ACTIVE;
    RELEASE_TYPE releaseType = RELEASE_TYPE::None;  // which past events to show
    std::vector<int> titleIds;                      // show only events of these titles; empty: all

    static GachaEventFilter LastUsedIn(GachaEventListDao::TAB tab);
    void Save() const;
    bool Matches(const GachaEventListDto& event) const;
    void ChooseTitle(int titleId, bool isChosen);
};

namespace SessionDataKey {
// The filter that was last used for past events.
inline constexpr SessionKey<RELEASE_TYPE> GACHA_LIST_SELECT_RELEASE_TYPE;
}  // namespace SessionDataKey
