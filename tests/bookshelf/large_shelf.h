// Test fixture for a reader with a long history. The sample server's catalogue has as many stories as the
// test needs, five for each title and without pictures. The reader has bought, read or marked some of them.
#pragma once

#include "core/storage/tc_permanent_data.h"
#include "interfaces/bookshelf.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/readers/belongings.h"
#include "tests/support/many_stories.h"
#include "tests/support/server_screen.h"

class LargeShelf : public ServerScreen {
protected:
    explicit LargeShelf(int stories) {
        PackCatalogue(serialize(Json::Value{{"titles", ManyStories(stories, 5)}}));
        StartServerAgain();
        server_->SetNow(*Dates::Parse("2026-12-20 20:00:00"));
        user_ = BecomeUser().id;
        FetchCatalogueAndReader();
        Tacet::TcPermanentData::SetData("BEGINNER_BOOKSHELF_POPUP_FLAG", "1");
    }

    // Adds stories to the reader's history, with one hour between them. `part`: "bought_at", "read_at" or
    // "marked_at".
    void Add(const char* part, int count, int first = 1) {
        server_->ChangeUser(user_, [=](Sample::User& user) {
            const auto start = *Dates::Parse("2026-01-01 00:00:00");
            const char* things = std::string_view(part) == "marked_at" ? "favourites" : "stories";
            for (int id = first; id < first + count; ++id) {
                Sample::StatePart(user, part)[std::to_string(id)] =
                    Dates::Text(start + std::chrono::hours(id));
                if (std::string_view(part) != "read_at")
                    Sample::StatePart(user, things)[std::to_string(id)] = 1;
            }
        });
    }

    static void Open(std::optional<Bookshelf::TAB> tab = {}) {
        Bookshelf::Open(tab);
        ASSERT_TRUE(WaitUntil([] { return IsOpen(); }));
        Wait(1);
    }
    static bool IsOpen() {
        if (Scenes::Active() != "BookshelfScene" || !Object::Find("ListPanel")) return false;
        return std::ranges::any_of(List().Host().Children(), &Object::IsShown);
    }
    static ScrollView& List() { return *Object::Find("ListPanel")->Get<ScrollView>(); }

    static std::vector<std::string> Rows(std::string_view tab, std::string_view layout = "Band") {
        std::map<std::string, std::string> rows;
        const bool isBand = layout == "Band";
        for (const Object* row : List().Host().Child(fmt::format("{}/{}", tab, layout))->Children())
            if (row->IsActive())
                rows[row->Name()] = row->Child(isBand ? "Story" : "Text")->Get<Label>()->Text();
        std::vector<std::string> names;
        for (const auto& [place, name] : rows) names.push_back(name);
        return names;
    }

    std::string user_;
};
