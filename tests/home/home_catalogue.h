// Base class for tests that need stories. The stories have the ids 1 to 8, and all belong to title 1 of the
// sample.
#pragma once

#include <gtest/gtest.h>

#include "platform/draw/svg.h"
#include "shell/calls/common_web_request.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

class HomeCatalogueTest : public ServerScreen {
protected:
    static constexpr int kStories = 8;

    HomeCatalogueTest() {
        BecomeUser();
        FetchCatalogueAndReader();
        for (int id = 1; id <= kStories; ++id) SetStory(id);
        SavePicture("gstory/1/a.png", "jacket-lighthouse");
    }

    static void SetStory(int id, const Json::Object& changes = {}) {
        Json::Object story{{"gsid", id},       {"tid", 1},
                           {"st", 2},          {"img", "a.png"},
                           {"fcid", 11},       {"name", fmt::format("夏の終わり編{}", id)},
                           {"nflag", id == 2}, {"rc", 12},
                           {"ra", 3.5},        {"detail", id == 3 ? "" : "幼なじみと七年ぶりの再会"}};
        for (const auto& change : changes) story[change.key()] = change.value();
        const Json::Object stories{{std::to_string(id), story}};
        MasterDao::CheckCommonMasterData({{"common_master_data", {{"m_gstory", stories}}}});
    }
    void SavePicture(std::string_view place, std::string_view drawing) const {
        const auto file = options_.contentFolder / "contents/bridge" / place;
        std::filesystem::create_directories(file.parent_path());
        Svg::Render(SourceFolder() / fmt::format("assets/pictures/{}.svg", drawing), {96, 128}).SavePng(file);
    }
};
