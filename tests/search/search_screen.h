// A sample server with a catalogue of its own: 25 titles with a story and a character each. Those with an
// even number carry the tag "#冬", and the first one is the newest.
#pragma once

#include "core/storage/session_data.h"
#include "platform/ui/on_screen.h"
#include "tests/support/many_stories.h"
#include "tests/support/server_screen.h"

class SearchScreen : public ServerScreen {
protected:
    static constexpr int kTitles = 25;

    explicit SearchScreen(bool hasRenewedHome = false) {
        PackCatalogue(serialize(MakeCatalogue()));
        StartServerAgain();
        server_->Set("home_renewal", hasRenewedHome ? 1 : 0);
        BecomeUser();
        FetchCatalogueAndReader();
    }

    static Object& In(std::string_view name, std::string_view path) {
        return *Object::Find(name)->Child(path);
    }
    // Once nothing lies over it: while a call is under way the screen takes no touches.
    static bool IsInReach(const Object& object) {
        return WaitUntil([&object] { return OnScreen::AreaOf(object) != nullptr; });
    }
    static void TapInReach(const Object& object) {
        ASSERT_TRUE(IsInReach(object));
        Tap(object);
    }
    std::size_t Searches() const { return CountCalls(CairnConfig::API_SEARCH_RESULT); }

private:
    static Json::Object MakeCatalogue() {
        Json::Array winter;
        for (int id = 2; id <= kTitles; id += 2) winter.push_back(id);
        const Json::Array tags{{{"id", 1}, {"name", "#冬"}, {"titles", winter}},
                               {{"id", 2}, {"name", "#夏"}, {"titles", Json::Array{1}}}};
        return {{"titles", ManyStories(kTitles, 1)},
                {"search", {{"tags", tags}, {"recommended", Json::Array{10}}}}};
    }
};
