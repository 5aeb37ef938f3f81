/*
 * Loads two lists of records for a reader's first steps. Both calls go through Load, which also
 * hands the reply to BeginnerOffers before it returns the list.
 */
#include "account/first_titles.h"

#include "account/tutorial/beginner_offers.h"
#include "account/tutorial/read_list.h"
#include "shell/calls/common_web_request.h"

namespace {

template <class Record>
Task<std::vector<Record>> Load(std::string path, std::string_view key, int Record::*id) {
    const Json::Tree data = co_await CommonWebRequest::Api(std::move(path));
    auto list = FirstSteps::ReadList<Record>(data, key, Json::Rule::Members);
    if (data) BeginnerOffers::Take(*data);
    std::set<int> known;
    // insert() reports false for an ID that is already known, so the IDs 5, 7, 5 leave 5, 7: the
    // first record wins.
    std::erase_if(list, [&](const Record& each) { return !known.insert(each.*id).second; });
    co_return list;
}

}  // namespace

Task<std::vector<TutorialTitleListDto>> TutorialTitleListDao::Using() {
    return Load(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, "tutorial_title_list",
                &TutorialTitleListDto::titleId);
}

Task<std::vector<TutorialSelectDto>> TutorialSelectDao::Using() {
    return Load(CairnConfig::API_GET_TUTORIAL_SELECT_API, "tutorial_select", &TutorialSelectDto::id);
}
