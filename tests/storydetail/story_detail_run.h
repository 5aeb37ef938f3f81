// The base class for tests of a story's popup. The server replies with monday.json, which tests can change.
#pragma once

#include "platform/files/files.h"
#include "sample/server/http/wire.h"
#include "tests/support/server_screen.h"

class StoryDetailRun : public ServerScreen {
protected:
    StoryDetailRun() {
        BecomeUser();
        FetchCatalogueAndReader();
    }

    void Answer() {
        server_->SetFault(CairnConfig::API_STORY_DETAIL, 200, Sample::Wire::Success(reply_.as_object()));
    }
    void Set(std::string_view key, const Json::Value& value) { reply_.as_object()[key] = value; }
    void Remove(std::string_view key) { reply_.as_object().erase(key); }
    Json::Object& Info() { return reply_.at("gstory_info").as_object(); }

    Json::Value reply_ = boost::json::parse(*Files::Read(SourceFolder() / "tests/storydetail/monday.json"));
};
