/*
 * Lists characters as rows made from a template, with rank, name, comment balloon, picture and two
 * vote buttons. Fill takes its records from the caller, while ShowAll starts Load, which fetches
 * them first; both pass through CreateVoteChara and then arrange the table once. A tap runs
 * OpenVotePopup, which loads the selection for that character and group and either opens the popup
 * with the stored callback or leaves for the home screen. voteHome must hold a vote before Fill or
 * ShowAll is called, because the rows depend on its status.
 */
#include "vote/home/vote_chara_list.h"

#include <boost/algorithm/string/replace.hpp>

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/scenes/tell_and_go.h"
#include "shell/texts/escape_tags.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/fit_card.h"
#include "state/user/user_dao.h"
#include "vote/popup/vote_popup.h"
#include "vote/popup/vote_widgets.h"
#include "vote/texts.h"

namespace {

// Layout units.
constexpr float kMargin = 12;                           // between a card's edges and its contents
constexpr float kLeastBalloon = 56, kAroundWords = 12;  // a comment's balloon: minimum height, and padding

// The text is set first, because the height is measured from it. A text 30 high gives max(56, 30 +
// 12) = 56 with the label at -28; a text 80 high gives 92 and -46.
void SetWords(const Object& balloon, const std::string& words) {
    Object& label = *balloon.Child("CommentLabel");
    label.Get<Label>()->SetText(words);
    const float height = std::max(kLeastBalloon, label.Get<Label>()->TextSize().y + kAroundWords);
    label.SetPosition(label.Position().x, -height / 2);
    balloon.Get<Widget>()->SetHeight(height);
}

// Works on a copy, so the record keeps its placeholder. If the reader has no first name, a label
// from the messages takes its place.
std::string InsertReadersName(const std::string& comment) {
    const std::string name = EscapeTags(User().firstName);
    return boost::algorithm::replace_all_copy(comment, "【ヒロイン】",
                                              name.empty() ? Message::VoteCharaCommentLabel : name);
}

}  // namespace

void VoteCharaList::Fill(const std::vector<MVoteInfoDto>& charas, std::function<void()> changed) {
    getTicketCallBack_ = std::move(changed);
    for (const MVoteInfoDto& info : charas)
        CreateVoteChara(info, voteHome->PictureUrl(MasterDao::KEY::m_vote_chara, info.imageFileName));
    Get<Table>()->Reposition();
}

void VoteCharaList::CreateVoteChara(const MVoteInfoDto& info, std::string picture) {
    const VoteStatus status = voteHome->vote->activeStatusId;
    Object& row = *Host().First<Template>()->Make(&Host());
    // Rank 0 means that there is no rank. The row then shows "-", as it also does while the
    // ranking is closed.
    const bool hasRank = info.currentRank != 0 && IsRankingOpen(status);
    const Object& blocks = *row.Child("Blocks");
    SetText(blocks, "Head/RankSprite/RankLabel",
            hasRank ? fmt::format(Message::VoteRankLabel, info.currentRank) : "-");
    SetText(blocks, "Head/CharaNameLabel", info.name);
    SetWords(*blocks.Child("CommentBalloon"), InsertReadersName(info.comment));
    FadeInPicture(*row.Child("Picture/Texture"), std::move(picture));
    const auto prepare = [&](const char* name, const char* caption, int group) {
        const Object& object = *blocks.Child("Buttons")->Child(name);
        SetText(object, "Label", caption);
        auto* button = object.Get<Button>();
        button->SetEnabled(IsVotingOpen(status));
        // ID and group are copied, since the records given to Fill may be a temporary list that is
        // gone by the time of the tap.
        button->tap.Add([this, id = info.charaId, group] { StartOnce(OpenVotePopup(id, group)); });
    };
    prepare("VoteTotalButton", Message::TotalVoteLabel, 0);
    prepare("VoteGroupButton", Message::GroupVoteLabel, info.lastVoteGroupId);
    SetShown(blocks, "Buttons/VoteGroupButton", info.lastVoteGroupId != 0);
    // Must come after SetWords, which decides the height of the balloon.
    FitCard(row, kMargin);
}

Task<> VoteCharaList::OpenVotePopup(int charaId, int groupId) {
    const int voteId = voteHome->vote->mVoteId;
    const bool isKnown = co_await VoteSelectNumberDao::Using(voteId, charaId, groupId);
    if (!isKnown) co_return;
    // voteSelection is read only after Using has succeeded. Its status decides here, not the one
    // that enabled the buttons when the row was made.
    const VoteStatus status = voteSelection->voteStatus->activeStatus;
    if (status == VoteStatus::Over || status == VoteStatus::RankingOnly)
        TellAndGo(Message::VoteStatusNotVote, SceneName::HomeScene);
    else
        VotePopup::Open(charaId, voteId, getTicketCallBack_);
}

void VoteCharaList::ShowAll(std::function<void()> changed) {
    getTicketCallBack_ = std::move(changed);
    Start(Load());
}

// In this list, the file names may also be complete paths.
Task<> VoteCharaList::Load() {
    co_await VoteHomeDao::LoadComments();
    for (const MVoteInfoDto& info : voteHome->comments)
        CreateVoteChara(
            info, MasterDao::SetPathUrl(info.imageFileName, MasterDao::KEY::m_vote_chara,
                                        MasterDao::SUB_KEY::image_file_name, 0, 0, voteHome->vote->mVoteId));
    Get<Table>()->Reposition();
}

static const auto type = ComponentType<VoteCharaList>("VoteCharaList");
