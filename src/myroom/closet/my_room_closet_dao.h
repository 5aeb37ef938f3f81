// A character's items for the room by kind, and how many of them the reader owns.
#pragma once

#include "core/json/lenient_reader.h"
#include "interfaces/myroom.h"
#include "shell/calls/common_web_request.h"

struct MyRoomClosetDao {
    struct ClosetTab {
        std::vector<ClosetItemDto> items;
        int releaseCount = 0, allCount = 0;  // releaseCount: items that the reader has
    };
    std::array<ClosetTab, 4> tabs;  // in the order of Room::TAB
    const ClosetTab& ContentsOf(Room::TAB tab) const { return tabs.at(static_cast<std::size_t>(tab) - 1); }

    // Loads the character's items. Returns nullopt if the call has failed; a popup has told the reader why.
    static Task<std::optional<MyRoomClosetDao>> Using(int charaId) {
        const Json::Tree data =
            co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_CLOSET, {{"chara_id", charaId}});
        if (!data) co_return std::nullopt;
        MyRoomClosetDao closet;
        Json::Reader reply(*data, "closet");
        constexpr const char* kKinds[] = {"dress", "comment_pack", "bg_image", "bgm"};
        for (std::size_t i = 0; i < closet.tabs.size(); ++i) {
            const std::string kind = kKinds[i];
            ClosetTab& shelf = closet.tabs[i];
            shelf.items = Json::ValidRecords<ClosetItemDto>(*data, kind + "_list");
            reply.Nullable(kind + "_release_count").Into(shelf.releaseCount);
            reply.Nullable(kind + "_all_count").Into(shelf.allCount);
        }
        co_return closet;
    }
};
