/*
 * Fills a card from two sources: the caption comes from the caller, while the colours, the picture
 * and the prologue come from the master data by the title's ID. The card's buttons only run the
 * caller's callbacks, so the panel decides what a tap does; OpenGuide() is there for the details.
 */
#include "account/tutorial/offered_title.h"

#include "account/tutorial/texts.h"
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "platform/ui/ui.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

// The title's banner for beginners or, if there is none, its usual picture.
std::string PictureOf(const MTitleDto& title) {
    std::string picture = title.IntroImgUrl();
    for (const auto& banner : MasterDao::MTitleAnnounceBannerDao()->GetDtoListTitle(title.titleId))
        if (banner->tutorialId == 1) picture = banner->ImgUrl();
    // The loop doesn't stop at a match, so the last banner with tutorialId 1 wins.
    return picture;
}

}  // namespace

void OfferedTitle::Show(const Object& card, int titleId, const std::string& caption, Component& panel,
                        std::function<void()> guide, std::function<void()> prologue) {
    // The ID must be in the master data, because the title is used without a check.
    // TutorialTitleListDao::Using() has already dropped titles that aren't.
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    card.Get<Widget>()->SetColor(title->bgColor1);
    FadeInPicture(*card.Child("TitleTexture1"), PictureOf(*title), card.Child("Loading"));
    SetText(card, "CaptionLabel", caption);
    SetForegroundColor(card, {"CaptionLabel", "GuideButton"}, title->textColor1);
    SetText(card, "GuideButton/Label", Message::TutorialMessage27);
    SetText(card, "PrologueButton/Label", Message::TutorialMessage13);
    // Matches FirstSteps::BeginPrologue(), which starts no story if this ID is 0.
    SetShown(card, "PrologueButton", Titles::PrologueIdOf(titleId) != 0);
    card.Child("GuideButton")->Get<Button>()->tap.Add(&panel, std::move(guide));
    card.Child("PrologueButton")->Get<Button>()->tap.Add(&panel, std::move(prologue));
}

void OfferedTitle::OpenGuide(int titleId) {
    SessionData::Set(SessionDataKey::TUTORIAL_TITLE_TOKEN_ID, titleId);
    WebPages::Open(fmt::format(CairnConfig::WEBVIEW_COMMON_TITLE, titleId));
}
