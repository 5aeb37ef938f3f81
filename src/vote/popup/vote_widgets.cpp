/*
 * Fills the parts that the vote popups share, and sends the reader away when voting is closed. The
 * display functions read the shared `voteSelection`, so it must be loaded before they are called.
 * They find their widgets by name, so each popup's prefab needs the same child names.
 */
#include "vote/popup/vote_widgets.h"

#include "platform/ui/lists/arrangement.h"
#include "shared/home/vote_event_texts.h"
#include "shell/scenes/tell_and_go.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "vote/texts.h"

namespace {
constexpr float kOneRow = 15, kTwoRows = 33;  // layout units: y position of the rows
}

std::string VoteWidgets::FormatNumber(int count) { return fmt::format("{}", fmt::group_digits(count)); }

void VoteWidgets::ShowRankingName(const Object& popup, const Object& button) {
    // Group 0 stands for the ranking of all characters.
    const bool isGroup = voteSelection->groupId != 0;
    const Color& color = isGroup ? kPurple : kPink;
    popup.Child("TitleBackground")->Get<Widget>()->SetColor(color);
    SetText(popup, "TitleBackground/Label",
            isGroup ? voteSelection->groupName : Message::VoteCommonMultiRanking);
    button.Get<Button>()->SetColor(ButtonState::Normal, color);
}

void VoteWidgets::ShowVotes(const Object& popup, int tickets) {
    const Object& votes = *popup.Child("Votes");
    const auto& selection = *voteSelection;
    const bool isGroup = selection.groupId != 0;
    // In a group this is the count for the group's ranking. The ranking of all characters gets
    // half, rounded down: 5 votes in the group show as 2 there.
    const int count = selection.VotesFor(tickets);
    const auto text = [](int number) {
        return fmt::format(Message::VoteCommonRankingTicket, FormatNumber(number));
    };
    SetShown(votes, "Rows/Group", isGroup);
    SetText(votes, "Rows/Group/Title", selection.groupName);
    SetText(votes, "Rows/Group/Label", text(count));
    SetText(votes, "Rows/Multi/Title", Message::VoteCommonMultiRanking);
    // In the ranking of all characters, votes in a group are worth only half.
    SetText(votes, "Rows/Multi/Label", text(isGroup ? count / 2 : count));
    // With the group's row hidden, one row is left, which sits at another height.
    votes.Child("Rows")->SetPosition(0, isGroup ? kTwoRows : kOneRow);
    votes.Child("Rows")->Get<Table>()->Reposition();
    if (!selection.imageFileName.empty())
        FadeInPicture(*votes.Child("Picture"), MasterDao::SetPathUrl(selection.imageFileName));
    // The fever sign appears as soon as a ticket isn't worth exactly one vote.
    const bool isFever = VotesPerTicket(selection.feverOdds) != 1;
    SetShown(votes, "Fever", isFever);
    // A fever without a picture name still shows its sign; just the loading is skipped.
    if (!isFever || selection.feverImageFileName.empty()) return;
    FadeInPicture(*votes.Child("Fever/Texture"),
                  selection.PictureUrl(MasterDao::KEY::m_vote_fever, selection.feverImageFileName),
                  votes.Child("Fever/Own"));
}

void VoteWidgets::LeaveClosedVote(VoteStatus status) {
    // Relies on the order of VoteStatus: any value after Closed returns without a message. Of the
    // rest, Over leads to the home screen and the others to the vote's main screen.
    if (status > VoteStatus::Closed) return;
    if (status == VoteStatus::Over) return TellAndGo(Message::VoteStatusNotVote, SceneName::HomeScene);
    TellAndGo(fmt::format(Message::VoteStatusNotPost, voteEventTexts->vote), SceneName::VoteHomeScene);
}
