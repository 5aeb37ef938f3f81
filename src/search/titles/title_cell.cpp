/*
 * Shows one title as a cell that grows while its description is open. Fill has to run first: it
 * stores the title that the tap handlers use, and the closed height from which the open one is
 * calculated. The description and its tags are filled only when it opens. `resized` then tells the
 * list to arrange its cells again.
 */
#include "search/titles/title_cell.h"

#include "core/net/cairn_config.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "search/screen/tag_list_container.h"
#include "search/screen/ui_controller.h"
#include "search/texts.h"
#include "shared/story/favorite_star.h"
#include "shell/language/translations.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/title_picture.h"
#include "state/user/user_dao.h"

namespace {
constexpr float kMargin = 12;  // units; space below each part of the open description
}  // namespace

void TitleCell::Fill(const Json::Shared<MTitleDto>& title) {
    title_ = title;
    // The description must be closed here, as the current height is kept as the closed one.
    closedHeight_ = Get<Widget>()->Size().y;
    Host().SetName(std::to_string(title->titleId));
    SetText(Host(), "TitleLabel", title->name);
    SetText(Host(), "MiniCaption", MTranslateDao::TitleCaption(*title));
    SetText(Host(), "CaptionButton/Label", Message::IntroductionLabel);
    SetText(Host(), "PrologueButton/Label", Message::PrologueLabel);
    SetShown(Host(), "PrologueButton", Titles::PrologueIdOf(title->titleId) != 0);
    ShowTitlePicture(Host(), *title);
    Host().First<FavoriteStar>()->Init(CairnConfig::API_TITLE_FAVORITE, title->titleId,
                                       User().GetFavoriteFlag(title->titleId));
}

void TitleCell::OnTapTitle() { Titles::OpenPage(title_->titleId); }

void TitleCell::OnTapPrologue() { Titles::StartPrologue(title_->titleId); }

void TitleCell::OnTapCaptionButton() {
    Object& caption = *Host().Child("CaptionBg");
    const bool isOpen = !caption.IsShown();
    caption.SetShown(isOpen);
    // Has to come before the height is set below, because FillCaption changes the size that is
    // read there.
    if (isOpen) FillCaption();
    Host().Child("CaptionButton/Arrow")->SetRotation({0, 0, isOpen ? 90 : -90});
    // With a closed height of 100 and a description of 150, the cell becomes 100 + 150 + 12 = 262
    // high, and 100 again when it closes.
    Get<Widget>()->SetHeight(closedHeight_ + (isOpen ? caption.Get<Widget>()->Size().y + kMargin : 0));
    resized.Fire();
}

void TitleCell::FillCaption() {
    Object& caption = *Host().Child("CaptionBg");
    Label& text = *caption.Child("CaptionLabel")->Get<Label>();
    text.SetText(MTranslateDao::TitleCaption(*title_));
    auto& tags = *caption.First<SearchTop::TagListContainer>();
    // Down is negative. For a text at -10 that is 40 high, the tags start at -10 - 40 - 12 = -62.
    // If they are 30 high, the description gets 62 + 30 + 12 = 104, and without tags 62.
    tags.Host().SetPosition(tags.Host().Position().x, text.Host().Position().y - text.Size().y - kMargin);
    tags.LineUp(SearchTagDao::GetTitleTagList(title_->titleId));
    // FillCaption runs at each opening, so handlers that add up would answer one tap several
    // times.
    tags.tapped.Set([](const auto& tag) {
        SearchTop::UIController::Singleton()->Tab_SwithToSearchTitle(tag.m_search_tag_id);
    });
    const float tagsHeight = tags.Height() > 0 ? tags.Height() + kMargin : 0;
    caption.Get<Widget>()->SetHeight(-tags.Host().Position().y + tagsHeight);
}

static const auto type = ComponentType<TitleCell>("TitleCell")
                             .Method("OnTapTitle", &TitleCell::OnTapTitle)
                             .Method("OnTapPrologue", &TitleCell::OnTapPrologue)
                             .Method("OnTapCaptionButton", &TitleCell::OnTapCaptionButton);
