// Panel that introduces a part of the app, with a picture on each page. Account::ShowIntroduction opens it.

#include "core/json/record.h"
#include "core/net/api_paths.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/carousel.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/downloads.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/master/config.h"

namespace {

// One page of the introduction, read from the server's answer. The server sends only a file name,
// to which ImgUrl adds the domain.
struct TutorialInfoListDto : Json::Record {
    std::string itemFileName = Needed("item_file_name");

    std::string ImgUrl() const { return MasterDao::SRC_DOMAIN() + itemFileName; }
};

// Called once a page's loading has ended, with or without a picture. The loading sign goes in both
// cases, and an empty picture brings up "NoPicture" instead.
void ShowPicture(const Object& page, PictureRef picture) {
    constexpr float kFadeIn = 0.3f;  // seconds
    SetShown(page, "Loading", false);
    SetShown(page, "NoPicture", !picture);
    // Moves the picture away, so the test for an empty one has to come before this line.
    page.Child("Texture")->Get<Texture>()->SetPicture(std::move(picture));
    TweenAlpha::Begin(*page.Child("Texture"), 0, 1, {.duration = kFadeIn});
}

// ShowPopup hands over the part and the answer, then Load fetches the pages. The panel changes
// isQuiet_ while Account::ShowIntroduction waits on its own Choice, so the two must share one
// state.
class TutorialIntroPanel : public Component {
public:
    void ShowPopup(Account::Introduction part, Choice<bool> isQuiet) {
        // Both members are set before Load starts, because Load chooses the request and the
        // buttons by part_.
        part_ = part;
        isQuiet_ = std::move(isQuiet);
        Start(Load());
    }

    void OnNextButton() { Host().First<Carousel>()->ShowNext(); }
    void OnSkipButton() { CommonPopupManager::Close(Host()); }
    void OnStartTitleButton() { CommonPopupManager::Close(Host()); }

    void OnBgmCheckButton() {
        isQuiet_.Set(!isQuiet_.Get());
        // Finds the check mark through the button being tapped, because each page has a button of
        // its own. So this works only when called from a tap.
        const Object& check = *Button::Current()->Host().Child("Check");
        check.Get<Sprite>()->SetPictureName(isQuiet_.Get() ? "btn_check_on" : "btn_check_off");
    }

private:
    Task<> Load() {
        const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_TUTORIAL_INTRODUCTION,
                                                               {{"tutorial_type", static_cast<int>(part_)}});
        std::vector<TutorialInfoListDto> pages;
        // If the call brings no data, the list stays empty, and the panel closes just as it does
        // when the server has no pages.
        if (data) Json::Reader(*data, "introduction").Nullable("tutorial_info_list").Into(pages);
        if (pages.empty()) co_return CommonPopupManager::Close(Host());
        // Keeps the page objects for the pictures that arrive later. The code below takes
        // sheets[i] for pages[i], so both need the same order.
        std::vector<Ref<Object>> sheets;
        Host().First<Carousel>()->Fill(pages.size(), [&](Object& page, std::size_t i) {
            // Of three pages, the first two show the labels and the third shows ButtonTitle. A
            // single page counts as the last one.
            const bool isLast = i + 1 == pages.size();
            SetShown(page, "LabelSkip", !isLast);
            SetShown(page, "LabelNext", !isLast);
            SetShown(page, "ButtonTitle", isLast);
            // The question about music is asked only at the end of the introduction to the room.
            SetShown(page, "ButtonBgmCheck", isLast && part_ == Account::Introduction::Room);
            sheets.emplace_back(&page);
        });
        const PictureRef cover = co_await LoadCover(pages.front().ImgUrl());
        ShowPicture(*sheets.front(), cover);
        for (std::size_t i = 1; i < pages.size(); ++i) {  // in the order in which the reader sees them
            // Loads one picture at a time. Unlike the first, a picture that fails is not asked
            // about: its page shows "NoPicture" and the loop goes on.
            const PictureRef picture = co_await CommonWebRequest::Texture(pages[i].ImgUrl());
            ShowPicture(*sheets[i], picture);
        }
    }

    // Loads the first picture before the others, so that it appears soon. The pictures contain all texts, so
    // if the connection fails, the reader is asked whether to try again.
    Task<PictureRef> LoadCover(std::string url) {
        while (true) {
            const auto cover = co_await CommonWebRequest::Texture(url);
            // The reader is asked only if a new try is possible. The loop ends when it isn't or
            // when they decline, so the result can be an empty picture, which ShowPicture can
            // handle.
            const bool isAgain = cover.canRetry && co_await CommonPopupManager::AskToRetry();
            if (!isAgain) co_return cover;
        }
    }

    Account::Introduction part_ = Account::Introduction::App;
    Choice<bool> isQuiet_;  // the reader wants no music in their room
};

const auto type = ComponentType<TutorialIntroPanel>("TutorialIntroPanel")
                      .Method("OnNextButton", &TutorialIntroPanel::OnNextButton)
                      .Method("OnSkipButton", &TutorialIntroPanel::OnSkipButton)
                      .Method("OnStartTitleButton", &TutorialIntroPanel::OnStartTitleButton)
                      .Method("OnBgmCheckButton", &TutorialIntroPanel::OnBgmCheckButton);

}  // namespace

Task<bool> Account::ShowIntroduction(Introduction part) {
    // The panel gets this Choice twice: as the popup's callback and as the value that the check
    // button changes.
    const Choice<bool> isQuiet;
    CommonPopupManager::ShowPopup<TutorialIntroPanel>("Prefabs/Panel/Tutorial/TutorialIntroPanel",
                                                      isQuiet.AsCallback())
        ->ShowPopup(part, isQuiet);
    // This function is no coroutine: the panel is already open when it returns, and the caller
    // waits on the task for the answer.
    return isQuiet.Wait();
}
