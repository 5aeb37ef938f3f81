#include "account/tutorial/first_titles.h"

#include "account/tutorial/beginner_offers.h"
#include "platform/run_state.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

namespace {

RunState<bool> titlesCame, genresCame;  // true after the first valid reply

// Loads a list of titles or genres. If only the list is invalid, the reader continues without it, because the
// title screen would load the same list again. If the whole reply is invalid, opens the title screen, unless
// an earlier reply was valid.
template <class Record>
Task<std::vector<Record>> Load(std::string path, std::string_view key, int Record::*id,
                               RunState<bool>& isDone) {
    std::vector<Record> list;
    const Json::Tree data = co_await CommonWebRequest::Api(std::move(path));
    if (!data) co_return list;
    Json::Reader reply(*data, key);
    reply.Nullable(key, Json::Rule::ObjectAsList | Json::Rule::AtLeastOne).Into(list);
    BeginnerOffers::ReadOffers(*data);
    std::set<int> known;
    std::erase_if(list, [&](const Record& each) { return !known.insert(each.*id).second; });
    if (!reply.Ok()) co_await CommonPopupManager::Tell(Message::DataUnreadable);
    *isDone = *isDone || reply;
    if (!*isDone) {
        co_await CommonSceneManager::ErrorScene();
        co_await Seconds{1};
    }
    co_return list;
}

}  // namespace

Task<std::vector<TutorialTitleListDto>> TutorialTitleListDao::Using() {
    auto titles = co_await Load(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, "tutorial_title_list",
                                &TutorialTitleListDto::titleId, titlesCame);
    std::erase_if(titles, [](const auto& title) { return !MasterDao::MTitleDao()->GetDto(title.titleId); });
    co_return titles;
}

Task<std::vector<TutorialSelectDto>> TutorialSelectDao::Using() {
    return Load(CairnConfig::API_GET_TUTORIAL_SELECT_API, "tutorial_select", &TutorialSelectDto::id,
                genresCame);
}
