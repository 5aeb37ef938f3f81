#include "account/tutorial/first_titles.h"

#include "account/tutorial/beginner_offers.h"
#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

RunState<bool> titlesCame, genresCame;  // a whole reply of them

template <class Record>
bool Read(const Json::Value& data, std::string_view key, std::vector<Record>& list) {
    Json::Reader reply(data, key);
    reply.Nullable(key, Json::Rule::Members).Into(list);
    return reply.Ok();
}

// One that can't be read leads back to the title, unless a good one has come before.
template <class Record>
Task<std::vector<Record>> Load(std::string path, std::string_view key, int Record::*id,
                               RunState<bool>& isDone) {
    std::vector<Record> list;
    const Json::Tree data = co_await CommonWebRequest::Api(std::move(path));
    if (!data) co_return list;
    const bool isGood = Read(*data, key, list);
    BeginnerOffers::Take(*data);
    std::set<int> known;
    std::erase_if(list, [&](const Record& each) { return !known.insert(each.*id).second; });
    *isDone = *isDone || isGood;
    if (!*isDone) {
        co_await CommonSceneManager::ErrorScene();
        co_await Seconds{1};
    }
    co_return list;
}

}  // namespace

Task<std::vector<TutorialTitleListDto>> TutorialTitleListDao::Using() {
    return Load(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, "tutorial_title_list",
                &TutorialTitleListDto::titleId, titlesCame);
}

Task<std::vector<TutorialSelectDto>> TutorialSelectDao::Using() {
    return Load(CairnConfig::API_GET_TUTORIAL_SELECT_API, "tutorial_select", &TutorialSelectDto::id,
                genresCame);
}
