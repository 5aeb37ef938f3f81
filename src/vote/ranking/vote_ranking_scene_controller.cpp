// The ranking of a vote, for all characters or for a group. Readers can also vote here.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/tell_and_go.h"
#include "shell/texts/message.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/rank.h"
#include "vote/list/vote_list.h"
#include "vote/popup/vote_popup.h"
#include "vote/popup/vote_widgets.h"
#include "vote/ranking/vote_ranking_dao.h"
#include "vote/texts.h"

namespace {

// Indexed by RANK_TYPE, as is the next array, so both must keep the order of that enum.
constexpr std::array kArrows{"e52a90", "3c3f8f", "9b9b9b"};  // colours of the arrows for UP, DOWN and KEEP
constexpr std::array<float, 3> kTurns{90, -90, 0};           // rotation of these arrows, in degrees

// For 2024-05-01 09:30:00 the middle part is "05/01  09:30". A date that can't be parsed, such as
// an empty one, leaves just the two fixed texts.
std::string UpdateText(const std::string& date) {
    const auto time = Dates::Parse(date);
    std::string text = Message::VoteRankingUpdateLabel;
    if (time) {
        const std::string whole = Dates::Text(*time);  // such as 2024-05-01 09:30:00
        text += fmt::format("{}/{}  {}", whole.substr(5, 2), whole.substr(8, 2), whole.substr(11, 5));
    }
    return text + Message::VoteRankingUpdateDate;
}

// Returns a copy, or a blank record if the key is unknown. Callers recognise an unknown character
// by its empty name.
template <class Record>
Record RecordOf(const std::vector<Record>& records, int key) {
    const auto found = std::ranges::find(records, key, &Record::key);
    return found == records.end() ? Record{} : *found;
}

// Loads the ranking once at the start, then shows the part that fits the tab and group chosen in
// `list`. SetData picks the entries and tells the list how many there are; the list calls back to
// fill each row from `entries_`.
class VoteRankingSceneController : public Component {
public:
    Ref<VoteList> list;

protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::VoteRankingName, SelectedFooterButtonType::VOTEOFFICE);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "VoteRankingScene"));
        // The saved tab and group are restored before any data is shown, as SetData asks the list
        // for its group.
        list->Restore(PrefsDataKey::VOTERANKING_SELECT_TAB, PrefsDataKey::VOTERANKING_SELECT_GROUP_SORT);
        // `place` is an index into `entries_`, so the number given to Show must match its size.
        list->fillEntry = [this](Object& row, std::size_t place) { CreateRankingBase(row, entries_[place]); };
        // Another tab or group needs no call to the server, since all rankings are already in
        // `voteRanking`.
        list->chosen.Add(this, [this] { SetData(); });
    }

    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask() {
        const bool isKnown =
            co_await VoteRankingMasterDao::Using(SessionData::Get<int>(SessionDataKey::VOTE_ID));
        // Happens when the call failed and there is no earlier ranking of this vote to fall back
        // on.
        if (!isKnown) {
            co_await CommonSceneManager::LoadScene(SceneName::VoteHomeScene);
            co_return;
        }
        // Over leads home, and the two states without a ranking lead to the vote's main screen. In
        // any other state the ranking is shown, even if voting is closed; ShowVotePopup checks
        // that on a tap.
        const VoteStatus status = voteRanking->activeStatus;
        if (status == VoteStatus::Over) {
            VoteWidgets::LeaveClosedVote(status);
        } else if (status == VoteStatus::VotingOnly || status == VoteStatus::Closed) {
            TellAndGo(Message::VoteStatusNotRanking, SceneName::VoteHomeScene);
        } else {
            const std::string& date = voteRanking->latestUpdateDate;
            SetText(Host(), "ContentsTable/UpdateDateLabel", UpdateText(date));
            // Stored only once this ranking is on show. The next call to Using sends the date, and
            // the server may then leave out what hasn't changed.
            SessionData::Set(SessionDataKey::VOTE_RANKING_LATEST_UPDATE_DATE, date);
            // Comes before SetData, which reads the chosen group from the list.
            list->SetGroups(voteRanking->groups);
            SetData();
        }
        // Also reached after the branches that send the reader away, but not after the early
        // return above.
        co_await CommonSceneManager::StartScene();
    }

    // Characters without a name aren't listed.
    void SetData() {
        // A copy, so that removing entries leaves the shared ranking complete for the next choice.
        entries_ = voteRanking->RankingOf(list->Group());
        // Catches both a character that is missing from `charas` and one with an empty name. The
        // ranks aren't renumbered: without the second of three entries, ranks 1 and 3 remain.
        std::erase_if(entries_, [](const VoteCharaRankingDto& entry) {
            return RecordOf(voteRanking->charas, entry.mVoteCharaId).name.empty();
        });
        list->Show(entries_.size());
    }

    void CreateRankingBase(Object& row, const VoteCharaRankingDto& entry) {
        const auto chara = RecordOf(voteRanking->charas, entry.mVoteCharaId);
        ShowRank(row, entry.currentRank);
        Object& arrow = *row.Child("Arrow");
        // A move from rank 5 to rank 3 is UP and turns the arrow by 90 degrees. A character
        // without a previous rank also counts as UP.
        arrow.SetRotation({0, 0, kTurns[entry.RankType()]});
        arrow.Get<Widget>()->SetColor(Color::Parse(kArrows[entry.RankType()]).value());
        SetText(row, "Name", chara.name);
        SetText(row, "Title", RecordOf(voteRanking->titles, entry.mVoteTitleId).name);
        SetText(row, "Votes",
                fmt::format(Message::VoteCommonRankingTicket,
                            VoteWidgets::FormatNumber(entry.summaryTotalCount)));
        if (!chara.imageFileName.empty())
            FadeInPicture(
                *row.Child("Picture/Texture"),
                VotePictureUrl(MasterDao::KEY::m_vote_chara, chara.imageFileName, voteRanking->voteId));
        // The group is fixed when the row is filled, so a tap votes in the ranking to which the
        // row belongs.
        const int group = list->Group();
        if (group != 0) row.Child("Button")->Get<Widget>()->SetColor(VoteWidgets::kPurple);
        // Captures the ID rather than a reference to `entry`, because SetData replaces `entries_`
        // while the button may still exist.
        row.Child("Button")->Get<Button>()->tap.Add(
            [this, id = entry.mVoteCharaId, group] { StartOnce(ShowVotePopup(id, group)); });
    }

    // Uses the status that was loaded with the ranking.
    Task<> ShowVotePopup(int charaId, int groupId) {
        if (!IsVotingOpen(voteRanking->activeStatus)) {
            VoteWidgets::LeaveClosedVote(voteRanking->activeStatus);
            co_return;
        }
        // Fills `voteSelection`, from which VotePopup takes the character and the ticket numbers.
        // If that fails, no popup opens.
        const bool isKnown = co_await VoteSelectNumberDao::Using(voteRanking->voteId, charaId, groupId);
        if (isKnown) VotePopup::Open(charaId, voteRanking->voteId);
    }

    // The entries on show, in list order. They change only in SetData, together with the list's
    // count.
    VoteRankingMasterDao::Ranking entries_;
};

const auto type = ComponentType<VoteRankingSceneController>("VoteRankingSceneController")
                      .Field("list", &VoteRankingSceneController::list);

}  // namespace
