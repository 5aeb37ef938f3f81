// A sample server with a catalogue of its own: 25 titles with a story and a character each. Those with an
// even number carry the tag "#冬", and the first one is the newest.
#pragma once

#include <fstream>

#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/sight.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/master_dao.h"
#include "tests/support/server_screen.h"

// Base for tests that need more stories than fit on one page of results. A test class passes on
// whether the home is the renewed one, and starts with a reader and master data already loaded.
class ManyStories : public ServerScreen {
protected:
    static constexpr int kTitles = 25;

    // The order matters: the catalogue is written before the server that reads it starts, and the
    // reader and the master data are fetched once the addresses point to that server.
    explicit ManyStories(bool hasRenewedHome = false) {
        options_.catalogue = Folder() / "many.json";
        // The stream is a temporary, so the file is closed and complete at the end of this
        // statement.
        std::ofstream(options_.catalogue) << MakeCatalogue();
        // Destroys the server of the base class first. Assigning alone would start the new one
        // while the old one still exists.
        server_.reset();
        server_ = Sample::Server::Start(options_);
        Tacet::TcAppConfig::API_DOMAIN = server_->Address();
        Tacet::TcAppConfig::SRC_DOMAIN = server_->Address();
        server_->Set("home_renewal", hasRenewedHome ? 1 : 0);
        BecomeUser();
        Result(CommonWebRequest::FetchReader());
        Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK)));
    }

    static void Go(SceneName scene) { CommonSceneManager::Go(scene); }
    // Neither lookup is checked, so both the object and the path below it must exist.
    static Object& In(std::string_view name, std::string_view path) {
        return *Object::Find(name)->Child(path);
    }
    // Once nothing lies over it: while a call is under way the screen takes no touches.
    static bool IsInReach(const Object& object) {
        return WaitUntil([&object] { return Sight::AreaOf(object) != nullptr; });
    }
    // If the object stays out of reach, the tap is left out and a failure is recorded, but the
    // calling test goes on.
    static void TapInReach(const Object& object) {
        ASSERT_TRUE(IsInReach(object));
        Tap(object);
    }
    static void Type(const std::string& text) {
        Keyboard::Type(text);
        Tick(2);
    }
    std::size_t Searches() const { return server_->Calls(CairnConfig::API_SEARCH_RESULT).size(); }

private:
    // Derives the other ids from the title's: title 3 has character 3, story 30, chapter 300 and
    // script 3000.
    static Json::Object MakeTitle(int id) {
        const std::string number = std::to_string(id);
        const Json::Array colours{"#1b1a48", "#3c3f8f", "#a45ba4", "#faf7f9"};
        const Json::Object chapter{
            {"id", id * 100}, {"scenario", id * 1000}, {"script", id * 1000}, {"name", "第1話"}};
        return {{"id", id},
                {"domain", "night"},
                {"name", "夜の題名" + number},
                {"kana", ""},
                {"caption", "灯りを消すまで"},
                {"introduction", ""},
                {"released", fmt::format("2024-05-{:02}", 30 - id)},
                {"background_colours", colours},
                {"text_colours", colours},
                {"character", {{"id", id}, {"name", "彼" + number}}},
                {"stories",
                 {{{"id", id * 10},
                   {"name", "夜の話" + number},
                   {"detail", ""},
                   {"message", "雨の夜に"},
                   {"rating_count", id},
                   {"rating_average", 3.5},
                   {"chapters", Json::Array{chapter}}}}}};
    }
    static Json::Object MakeCatalogue() {
        Json::Array titles, winter;
        for (int id = 1; id <= kTitles; ++id) {
            titles.push_back(MakeTitle(id));
            // Collects 2, 4 and so on up to 24, which makes twelve titles, more than one page of
            // ten.
            if (id % 2 == 0) winter.push_back(id);
        }
        const Json::Array tags{{{"id", 1}, {"name", "#冬"}, {"titles", winter}},
                               {{"id", 2}, {"name", "#夏"}, {"titles", Json::Array{1}}}};
        return {{"titles", titles}, {"search", {{"tags", tags}, {"recommended", Json::Array{10}}}}};
    }
};
