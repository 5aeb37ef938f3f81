// A sample server with 25 titles, each with a story and a character. Titles with an even number have the tag
// "#冬", and the first title is the newest.
#pragma once

#include "core/storage/session_data.h"
#include "platform/ui/on_screen.h"
#include "tests/support/many_stories.h"
#include "tests/support/server_screen.h"

// Base for the tests of the keyword search and of the title list.
class SearchScreen : public ServerScreen {
protected:
    static constexpr int kTitles = 25;

    // The catalogue must be packed before the server restarts with it, and the reader is fetched
    // once there is a user.
    explicit SearchScreen(bool hasRenewedHome = false) {
        PackCatalogue(serialize(MakeCatalogue()));
        StartServerAgain();
        server_->Set("home_renewal", hasRenewedHome ? 1 : 0);
        BecomeUser();
        FetchCatalogueAndReader();
    }

    // Both the object and the path must exist, since neither lookup is checked.
    static Object& In(std::string_view name, std::string_view path) {
        return *Object::Find(name)->Child(path);
    }
    // Polls until the object has a tap area, so that a tap isn't made too early.
    static bool IsInReach(const Object& object) {
        return WaitUntil([&object] { return OnScreen::FindTapArea(object) != nullptr; });
    }
    static void TapInReach(const Object& object) {
        ASSERT_TRUE(IsInReach(object));
        Tap(object);
    }
    std::size_t Searches() const { return CountCalls(CairnConfig::API_SEARCH_RESULT); }

private:
    static Json::Object MakeCatalogue() {
        Json::Array winter;
        // The even ids from 2 to 24: twelve titles, so a search for this tag fills one page and
        // starts a second.
        for (int id = 2; id <= kTitles; id += 2) winter.push_back(id);
        const Json::Array tags{{{"id", 1}, {"name", "#冬"}, {"titles", winter}},
                               {{"id", 2}, {"name", "#夏"}, {"titles", Json::Array{1}}}};
        return {{"titles", ManyStories(kTitles, 1)},
                {"search", {{"tags", tags}, {"recommended", Json::Array{10}}}}};
    }
};
