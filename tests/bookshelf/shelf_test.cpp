#include <gmock/gmock.h>

#include "bookshelf/bookshelf.h"
#include "bookshelf/store/user_repository.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/reading.h"
#include "sample/server/wire.h"
#include "shell/header/home_notices.h"
#include "tests/support/story_run.h"

using namespace testing;
using Bookshelf::TAB;
using Tacet::TcPermanentData::GetData;

namespace {

class ShelfTest : public StoryRun {
protected:
    ShelfTest() {
        Tacet::TcPermanentData::SetData("BEGINNER_BOOKSHELF_POPUP_FLAG", "1");
        server_->SetNow(*Dates::Read("2026-12-20 20:00:00"));
    }

    std::string User() const { return GetData(Tacet::TcPermanentData::KEY::UID); }
    void Change(const std::function<void(Sample::User&)>& change) { server_->Change(User(), change); }
    static void SetTimes(Sample::User& user, const char* part, const std::map<int, const char*>& times) {
        for (const auto& [story, time] : times) Sample::Part(user, part)[std::to_string(story)] = time;
    }

    void Open(std::optional<TAB> tab = {}) {
        Bookshelf::Open(*Object::FindFirst<UIRoot>(), tab);
        ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
        ASSERT_TRUE(WaitUntil([] { return Object::Find("ListPanel") && IsFree(); }));
        Wait(1);
    }
    static bool IsFree() {
        const auto* panel = Object::Find("LoadingPanel");
        return !panel || !panel->IsShown();
    }
    // The names of the stories in view, from above to below.
    static std::vector<std::string> Rows(std::string_view tab, std::string_view layout = "Band") {
        std::map<std::string, std::string> rows;
        for (const Object* row :
             Object::Find("ListPanel")->Child(fmt::format("{}/{}", tab, layout))->Children())
            if (row->IsActive())
                rows[row->Name()] = row->Child(layout == "Band" ? "Story" : "Text")->Get<Label>()->Text();
        std::vector<std::string> names;
        for (const auto& [place, name] : rows) names.push_back(name);
        return names;
    }
};

TEST_F(ShelfTest, WhatWasReadLastStandsFirst) {
    Change([](Sample::User& user) {
        SetTimes(user, "read_at", {{101, "2026-12-19 22:00:00"}, {201, "2026-12-20 01:00:00"}});
    });
    Open();
    Look("reading");
    EXPECT_THAT(Rows("Reading"), SizeIs(2));
    const auto before = Rows("Reading");
    Change([](Sample::User& user) { SetTimes(user, "read_at", {{101, "2026-12-20 19:00:00"}}); });
    Bookshelf::ReDisplay();
    EXPECT_TRUE(WaitUntil([&] { return Rows("Reading").size() == 2 && Rows("Reading") != before; }));
    EXPECT_EQ(Rows("Reading").front(), before.back());
}

}  // namespace
