/*
 * Offers the characters of a vote as buttons, filtered by group and title and sorted by date.
 * StartTask loads the data and gives the groups to the list; then SetData filters and sorts
 * charas_ into sortCharaList_ and tells the list how many entries to show. The list calls
 * fillEntry with places in that vector. A new tab, group, sort or title filter leads back to
 * SetData. Sort and filter are read from storage, under separate keys for all characters and for
 * groups. sortCharaList_ points into charas_, so it must be rebuilt whenever charas_ changes.
 */
#include "vote/office/vote_office_scene_controller.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/pull_down.h"
#include "shared/home/vote_event_texts.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "vote/office/vote_title_sort_popup.h"
#include "vote/popup/vote_popup.h"
#include "vote/popup/vote_widgets.h"
#include "vote/texts.h"

using namespace Tacet::TcPermanentData;

namespace {

// The position in this array is stored as the chosen sort and compared with RELEASE, NEWARRIVAL
// and TITLE, so the order must match those constants.
constexpr const char* kSorts[] = {Message::VoteReleaseSelectLabel, Message::VoteNewArrivalSelectLabel,
                                  Message::VoteTitleSelectLabel};

// The ID decides between equal dates, so that the order does not vary: of the IDs 4 and 9 with the
// same date, 4 comes first.
bool IsOlder(const VoteInfoListDto* a, const VoteInfoListDto* b) {
    return std::tie(a->releaseDate, a->voteCharaId) < std::tie(b->releaseDate, b->voteCharaId);
}

}  // namespace

void VoteOfficeSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::VoteOfficeName, SelectedFooterButtonType::VOTEOFFICE);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "VoteOfficeScene"));
    // Must run before SetGroups, which checks the restored group, and before the sort is read,
    // because it deletes choices stored for another vote. The empty key means that the tab is not
    // remembered: the office opens with all characters.
    list->Restore("", PrefsDataKey::VOTEOFFICE_SELECT_GROUP_SORT);
    list->fillEntry = [this](Object& button, std::size_t place) {
        // The place is a valid index because SetData passes the size of this same vector to Show.
        CreateCharaButton(button, *sortCharaList_[place]);
    };
    list->chosen.Add(this, [this] { SetData(); });
    sort->SetItems({std::begin(kSorts), std::end(kSorts)});
}

Task<> VoteOfficeSceneController::StartTask() {
    if (!co_await Load()) {
        co_await CommonSceneManager::LoadScene(SceneName::VoteHomeScene);
        co_return;
    }
    // A reply without vote_event is treated like a vote that is over.
    if (voteStatus_) {
        // Must come before SetData, since the group that the list reports decides which characters
        // pass the filter.
        list->SetGroups(groups_);
        SetText(Host(), "ContentsTable/Condition/HowToSendButton",
                fmt::format(Message::VoteInfoLabel, voteEventTexts->explanation));
        SetData();
    } else {
        VoteWidgets::LeaveClosedVote(VoteStatus::Over);
    }
    co_await CommonSceneManager::StartScene();
}

Task<bool> VoteOfficeSceneController::Load() {
    // Requests group 0, the number that VoteList uses for all characters. Changing the tab or
    // group then filters charas_ without another request.
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_OFFICE, {{"m_vote_group_id", 0}});
    if (!data) co_return false;
    Json::Reader reply(*data, "vote office");
    using enum Json::Rule;
    reply.Nullable("m_vote_title_list", ObjectAsList | IfFits).Into(titles_);
    reply.Nullable("vote_info_list", AtLeastOne).Into(charas_);
    reply.Nullable("m_vote_group_info", ObjectAsList | IfFits).Into(groups_);
    reply.Nullable("vote_event").Into(voteStatus_);
    // The message below is for a reply that does not fit these rules. If there is no reply at all,
    // the method has already returned without it.
    if (reply.Ok()) co_return true;
    co_await CommonPopupManager::Tell(Message::VoteLoadFailed);
    co_return false;
}

// The two tabs remember their sort separately, so the key depends on the current one. The title
// filter works the same way in FilterKey.
const char* VoteOfficeSceneController::SortKey() const {
    return list->Group() == 0 ? PrefsDataKey::VOTEOFFICE_SELECT_MENU_SORT_MULTI
                              : PrefsDataKey::VOTEOFFICE_SELECT_MENU_SORT_GROUP;
}

int VoteOfficeSceneController::CurrentSort() const {
    // Without a readable stored number, the sort is by new arrival.
    return ParseNumber<int>(GetData(SortKey())).value_or(NEWARRIVAL);
}

// If "by title" is already chosen, choosing it again opens the list of titles again.
void VoteOfficeSceneController::OnChooseSort() {
    const auto chosen =
        std::ranges::find(kSorts, std::string_view(sort->SelectedText())) - std::begin(kSorts);
    // The choice is stored before the list is filled, because SetData reads it back from storage.
    // The leading :: reaches the storage function, which the member of the same name would
    // otherwise hide.
    if (chosen == CurrentSort() && chosen != TITLE) return;
    ::SetData(SortKey(), std::to_string(chosen));
    // For "by title", the list is not filled until the popup runs its callback.
    if (chosen != TITLE) return SetData();
    VoteTitleSortPopup::Open(TitlesOfTab(), FilterKey(), [this] { SetData(); });
}

const char* VoteOfficeSceneController::FilterKey() const {
    return list->Group() == 0 ? PrefsDataKey::VOTEOFFICE_POPUP_TITLE_SORT_MULTI
                              : PrefsDataKey::VOTEOFFICE_POPUP_TITLE_SORT_GROUP;
}

// The titles that the filter offers. In the tab for groups, these are only titles with a character.
std::vector<MVoteTitleDto> VoteOfficeSceneController::TitlesOfTab() const {
    // Filters a copy, because CreateCharaButton still looks up names in the complete titles_.
    std::vector<MVoteTitleDto> titles = titles_;
    if (list->Group() == 0) return titles;
    std::erase_if(titles, [this](const MVoteTitleDto& title) {
        return std::ranges::none_of(charas_, [&](const VoteInfoListDto& chara) {
            return std::ranges::count(chara.voteTitleIdList, title.key) > 0;
        });
    });
    return titles;
}

void VoteOfficeSceneController::SetData() {
    // Clamped because a stored number outside the range would index past the array: 7 would select
    // TITLE.
    sort->Select(kSorts[std::clamp<int>(CurrentSort(), RELEASE, TITLE)]);
    // Must precede Show, which immediately asks for entries by their place in the new order.
    SetCharaList();
    list->Show(sortCharaList_.size());
}

void VoteOfficeSceneController::SetCharaList() {
    sortCharaList_.clear();
    const int group = list->Group();
    const std::vector<int> titles = PrefsCustomData::Get(FilterKey());
    const auto isChosen = [&](int title) { return std::ranges::count(titles, title) > 0; };
    for (const VoteInfoListDto& chara : charas_) {
        // Group 0 skips this test, so the tab for all characters also lists those without a group.
        if (group != 0 && std::ranges::count(chara.voteGroupIdList, group) == 0) continue;
        // No chosen titles means no filter. Otherwise one match is enough: a character with the
        // titles 2 and 5 passes if only 5 is chosen.
        if (titles.empty() || std::ranges::any_of(chara.voteTitleIdList, isChosen))
            sortCharaList_.push_back(&chara);
    }
    std::ranges::sort(sortCharaList_, IsOlder);
    // Sorted by release, the oldest come first; the other two sorts show the newest first. The
    // reversal includes the IDs, so with equal dates 9 then comes before 4.
    if (CurrentSort() != RELEASE) std::ranges::reverse(sortCharaList_);
}

void VoteOfficeSceneController::CreateCharaButton(Object& button, const VoteInfoListDto& chara) {
    const auto& titles = chara.voteTitleIdList;
    // The first title is the one shown. The end iterator stands both for a character without
    // titles and for an unknown ID, and the test for empty protects front().
    const auto title =
        titles.empty() ? titles_.end() : std::ranges::find(titles_, titles.front(), &MVoteTitleDto::key);
    SetText(button, "Name", chara.charaName);
    SetText(button, "Title", title == titles_.end() ? "" : title->titleName);
    FadeInPicture(*button.Child("Picture/Texture"),
                  VotePictureUrl(MasterDao::KEY::m_vote_chara, chara.imageFileName, voteStatus_->mVoteId));
    // The group is fixed when the button is made. That is enough, because a change of group fires
    // chosen and so replaces the buttons.
    button.Get<Button>()->tap.Add(
        [this, id = chara.voteCharaId, group = list->Group()] { StartOnce(ShowVotePopup(id, group)); });
}

Task<> VoteOfficeSceneController::ShowVotePopup(int charaId, int groupId) {
    const bool isKnown = co_await VoteSelectNumberDao::Using(voteStatus_->mVoteId, charaId, groupId);
    if (!isKnown) co_return;
    // Uses the status that came with the selection, as voting may have closed since the office was
    // loaded.
    const VoteStatus status = voteSelection->voteStatus->activeStatus;
    if (IsVotingOpen(status))
        VotePopup::Open(charaId, voteStatus_->mVoteId);
    else
        VoteWidgets::LeaveClosedVote(status);
}

void VoteOfficeSceneController::OnHowToButton() {
    WebPages::Open(
        fmt::format(CairnConfig::WEBVIEW_COMMON_VOTE, voteStatus_->mVoteId, CairnConfig::VOTE_HOWTO));
}

// The list and the pull-down are registered as fields, and the two methods are reached by these
// names.
static const auto type = ComponentType<VoteOfficeSceneController>("VoteOfficeSceneController")
                             .Field("list", &VoteOfficeSceneController::list)
                             .Field("sort", &VoteOfficeSceneController::sort)
                             .Method("OnHowToButton", &VoteOfficeSceneController::OnHowToButton)
                             .Method("OnChooseSort", &VoteOfficeSceneController::OnChooseSort);
