// The blocks of the vote's main screen. A block without contents is hidden; only the list of the reader's
// votes then shows a text.
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/carousel.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "vote/home/vote_banner.h"
#include "vote/home/vote_chara_list.h"
#include "vote/home/vote_home_scene_controller.h"
#include "vote/texts.h"

#include "shared/home/vote_event_texts.h"
using MasterDao::KEY;

namespace {

constexpr std::size_t kShown = 2;  // news and characters shown at first; the "more" button shows all
constexpr float kPale = 0.4f;      // alpha of disabled buttons

// Replaces the button's own look by the event's picture, which is paler if the button is disabled.
void ShowPicture(const Object& block, std::string_view name, const std::string& file) {
    // Without a picture for the event, the button keeps its own look.
    if (file.empty()) return;
    const Object& button = *block.Child(name);
    button.Get<Button>()->SetColor(ButtonState::Disabled, kWhite.WithAlpha(kPale));
    // Receives the texture, so the own look stays until there is something to replace it. The
    // captured reference is to the button in the scene, not to a local object, so it may be used
    // after this function has returned.
    const auto hideOwnLook = [&button](Texture&) {
        for (const ButtonState state : {ButtonState::Normal, ButtonState::Disabled})
            button.Get<Button>()->SetSprite(state, "");
        button.Get<Sprite>()->SetShadow(Shadow::None);
    };
    FadeInPicture(*button.Child("Picture"), voteHome->PictureUrl(KEY::m_vote_image, file),
                  button.Child("Label"), hideOwnLook);
}

void Allow(const Object& block, std::string_view button, bool isAllowed) {
    block.Child(button)->Get<Button>()->SetEnabled(isAllowed);
}

// Cuts month and day out of a date that starts with year, month and day: "2031-04-09 10:00" gives
// "04" and "09". Shorter texts are returned unchanged, which also keeps both substr calls inside
// the string.
std::string DateOf(const std::string& date) {
    if (date.size() < 10) return date;
    return fmt::format(Message::VoteTopicsDate, date.substr(5, 2), date.substr(8, 2));
}

}  // namespace

void VoteHomeSceneController::CreateAnnounce() {
    const auto& banners = voteHome->banners;
    Block("Announce").SetShown(!banners.empty());
    Block("Announce").First<Carousel>()->Fill(banners.size(), [&](Object& cell, std::size_t entry) {
        const std::string url =
            voteHome->PictureUrl(KEY::m_vote_announce_banner, banners[entry].imageFileName);
        LoadBannerPicture(cell, url);
        // The tap gets its own copies, because the URL is a local variable of this cell and the
        // record belongs to voteHome.
        cell.Get<Button>()->tap.Add(
            [this, banner = banners[entry], url] { OnTapVoteBanner(*this, banner, url); });
    });
}

void VoteHomeSceneController::CreateNews() {
    const auto& news = voteHome->news;
    Object& block = Block("News");
    block.SetShown(!news.empty());
    SetText(block, "ContentHeader/Label", Message::VoteNewsLabel);
    SetText(block, "ContentHeader/MoreView", Message::VoteMoreViewLabel);
    // The link appears from the third topic on, as the block has room for two.
    SetShown(block, "ContentHeader/MoreView", news.size() > kShown);
    // The smaller number is the limit, so a single topic gives one row and an empty list gives
    // none.
    for (std::size_t i = 0; i < std::min(kShown, news.size()); ++i) {
        const MVoteNewsTopicDto& topic = news[i];
        Object& row = *block.First<Template>()->Make(&block);
        SetText(row, "MonthDays", DateOf(topic.displayDate));
        SetText(row, "NewsName", topic.voteTopicsTitle);
        WebPages::OpenOnTap(row, topic.linkUrl);
    }
    block.Get<Table>()->Reposition();
}

void VoteHomeSceneController::CreateVoteButton() {
    const Object& block = Block("Buttons");
    // The ticket history is not among the buttons set here, so its state does not depend on the
    // vote's status.
    const bool isOpen = IsVotingOpen(Status());
    Allow(block, "VotePopupButton", isOpen);
    Allow(block, "TicketExchangeButton", isOpen);
    Allow(block, "VoteRankingButton", IsRankingOpen(Status()));
    const auto& fever = voteHome->fever;
    // The tests run from left to right, so feverOdds is read only if there is a fever record. Odds
    // that yield one vote per ticket count as no fever. Once isFever is true, the code below may
    // dereference fever without another test.
    const bool isFever = isOpen && fever && VotesPerTicket(fever->feverOdds) != 1;
    SetShown(block, "FeverTexture", isFever);
    if (isFever && !fever->imageFileName.empty())
        FadeInPicture(*block.Child("FeverTexture/Texture"),
                      voteHome->PictureUrl(KEY::m_vote_fever, fever->imageFileName),
                      block.Child("FeverTexture/Own"));
    // The pictures are optional one by one, as ShowPicture ignores an empty file name. Without an
    // images record, the four buttons keep their own look.
    if (const auto& images = voteHome->images) {
        ShowPicture(block, "VotePopupButton", images->voteButtonImage);
        ShowPicture(block, "TicketExchangeButton", images->exchangeButtonImage);
        ShowPicture(block, "VoteRankingButton", images->rankingButtonImage);
        ShowPicture(block, "TicketHistoryButton", images->ticketButtonImage);
    }
    const std::string icon = voteHome->vote->TicketIconUrl();
    if (!icon.empty())
        FadeInPicture(*block.Child("TicketHistoryButton/TicketIcon"), icon,
                      block.Child("TicketHistoryButton/Label/Ticket"));
    // The first number is written by the same method as later updates, so the text keeps one
    // format.
    ShowTicketNumber();
}

void VoteHomeSceneController::CreateHelpButton() {
    Object& block = Block("Help");
    block.SetShown(!voteHome->help.empty());
    for (const auto& topic : voteHome->help) {
        Object& row = *block.First<Template>()->Make(&block);
        FadeInPicture(*row.Child("Texture"), voteHome->PictureUrl(KEY::m_vote_help, topic.imageFileName));
        WebPages::OpenOnTap(row, topic.linkUrl);
    }
    // Arranged once after the last row, so that the grid places the complete set.
    block.Get<Grid>()->Reposition();
}

void VoteHomeSceneController::CreateVoteHistory() {
    const auto& votes = voteHome->recentVotes;
    const VoteEventTexts& texts = *voteEventTexts;
    Object& block = Block("VoteHistory");
    SetText(block, "ContentHeader/Label", fmt::format(Message::VoteHistoryLabel, texts.history));
    SetText(block, "ContentHeader/MoreView", Message::VoteMoreViewLabel);
    SetShown(block, "ContentHeader/MoreView", votes.size() > kShown);
    SetText(block, "VoteHistoryButton/Label", fmt::format(Message::VoteHistoryButtonLabel, texts.history));
    // An empty text hides the hint, so it is visible only if the reader has no votes yet.
    SetTextOrHide(block, "NoCharaBase", votes.empty() ? texts.message : "");
    // Keeps the end within the list: five votes give two characters, one vote gives one, and no
    // votes give an empty range.
    const auto first = votes.begin(),
               last = first + static_cast<std::ptrdiff_t>(std::min(kShown, votes.size()));
    // The range becomes a short-lived list of its own, which Fill reads before it returns. The
    // callback rewrites the ticket count in the "Buttons" block after a vote from one of these
    // rows.
    block.Child("VoteCharaGrid")->Get<VoteCharaList>()->Fill({first, last}, [this] { ShowTicketNumber(); });
    // Fill has already arranged the inner grid, so the block around it is arranged second.
    block.Get<Table>()->Reposition();
}
