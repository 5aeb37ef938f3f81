/*
 * Builds the row of round buttons from the home's data and keeps it centred above the footer.
 * SetIconButton empties the grid and lets each Add method decide whether its button applies.
 * RepositionIconGroup then centres what is shown, counting the notices as one more place, and
 * MoveAbove sets the height and has HomeScrolling adapt the list's margin. A button's tap runs a
 * member function, which opens a popup, a story or a scene.
 */
#include "home/screen/controls/home_icon_buttons.h"

#include "core/net/home_layout_type.h"
#include "core/storage/session_data.h"
#include "home/opening/opening.h"
#include "home/screen/controls/home_scrolling.h"
#include "home/screen/controls/notification_container.h"
#include "home/screen/home_screen.h"
#include "home/texts.h"
#include "interfaces/dailyfree.h"
#include "interfaces/storydetail.h"
#include "interfaces/webpages.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/skin.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

constexpr char kSaleButton[] = "SaleButton";
constexpr float kFeverDrop = -8;  // units; moves the vote's icon down if there is a badge above it

const std::optional<NewDailyFreeInfoDto>& NewCharacter() {
    // Gives callers one optional to test, whether the whole daily data or just the new character
    // is absent. It is static because the function returns a reference, which must outlive the
    // call.
    static const std::optional<NewDailyFreeInfoDto> none;
    return HomeData().dailyFree ? HomeData().dailyFree->newDailyFreeInfo : none;
}

}  // namespace

void HomeIconButtons::SetIconButton() {
    grid->Host().DestroyChildren();
    AddDailyFree();
    AddVote();
    AddSale();
    RepositionIconGroup();
    // Passes the row's present height, so a row that was raised above a panel stays there, while
    // its colour and the list's margin are brought up to date.
    MoveAbove(rowAnchor->offset.y);
}

void HomeIconButtons::RepositionIconGroup() {
    grid->Reposition();
    const auto* notices = Get<NotificationContainer>();
    // Counts only shown buttons, because HideSaleButton hides its button but leaves it in the
    // grid.
    const auto buttons = std::ranges::count_if(grid->Host().Children(), &Object::IsShown);
    const auto places = buttons + (notices->HasNotices() ? 1 : 0);
    background->SetShown(places > 0);
    // The places are centred around 0. With a width of 100 and two buttons plus notices, `first`
    // is 100 * (1 - 3) / 2 = -100, so the buttons are at -100 and 0 and the notices at 100.
    // However many notices there are, they take one place.
    const float width = grid->CellSize().x, first = width * (1 - places) / 2,
                height = grid->Host().Position().y;
    grid->Host().SetPosition(first, height);
    notices->popupButtons->SetPosition(first + width * buttons, height);
}

Object* HomeIconButtons::AddButton(const char* name, const std::string& picture, const char* own,
                                   Handler tap) {
    Object* button = Layout::Load("Prefabs/Scene/Home/IconButton")->Instantiate(&grid->Host());
    button->SetName(name);
    button->Get<Button>()->tap.Add([this, tap] { (this->*tap)(); });
    // Registered before SetUrl starts the loading, so that a failure can't come before its
    // handler. The button fades in when either picture has been set.
    SetFallbackPicture(*button, own);
    button->GetOrAdd<LazyLoadTexture>()->SetUrl(picture, [button = Ref<Object>(button)](PictureRef loaded) {
        auto* icon = button->Child("Icon")->Get<Texture>();
        const Vec2 own = loaded->Size(), place = icon->Size();
        // Scales both sides by the same factor to keep the proportions. A picture of 200 x 100 in
        // a place of 100 x 100 gets the factor 0.5 and becomes 100 x 50. The sizes are read first,
        // as `loaded` is moved away below.
        icon->SetSize(own * std::min({1.0f, place.x / own.x, place.y / own.y}));  // never enlarged
        icon->SetPicture(std::move(loaded));
        button->Get<TweenAlpha>()->PlayForward();
    });
    return button;
}

// The handler keeps the pointer `picture`, not a copy of the text, so the text must last as long
// as the button may still load. String literals do.
void HomeIconButtons::SetFallbackPicture(Object& button, const char* picture) {
    button.GetOrAdd<LazyLoadTexture>()->loadFailed.Add([&button, picture](bool) {
        button.Child("Icon")->Get<Texture>()->SetPictureName(picture);
        button.Get<TweenAlpha>()->PlayForward();
    });
}

void HomeIconButtons::AddDailyFree() {
    const auto& layouts = HomeData().mHomeLayoutDao;
    const bool hasBlock = layouts && layouts->GetDtoListLayoutType(E_HomeLayoutType::dailyFreeLayoutType);
    // The order matters: NewCharacter has a value only if `dailyFree` is set, which makes the
    // access after it valid.
    if (!hasBlock || !NewCharacter() || HomeData().dailyFree->dailyFreeList.empty()) return;
    if (!SessionData::Get<bool>(DAILY_FREE_ICON_FLAG)) return;
    AddButton("DailyFreeButton", HomeData().DailyfreeButtonImage(), "bird-book",
              &HomeIconButtons::TapNewDailyFreeButton);
}

void HomeIconButtons::AddVote() {
    const auto& vote = HomeData().mVoteEventDto;
    if (!vote || vote->activeStatusId == 0 || vote->homeButtonFlag != 1) return;
    const Object* button =
        AddButton("VoteButton", vote->ImgUrl(), "bird-letter", &HomeIconButtons::TapVoteHomeButton);
    if (vote->FeverOdds() <= 1) return;  // 1: votes count normally; 0: the server sent no factor
    SetShown(*button, "Fever", true);
    button->Child("Icon")->SetPosition(0, kFeverDrop);
}

void HomeIconButtons::AddSale() {
    if (User().timeSaleGstoryList.empty()) return;
    const Object* button = AddButton(kSaleButton, HomeData().TimeSaleButtonImage(), "bird-plain",
                                     &HomeIconButtons::TapTimeSaleButton);
    const auto end = Dates::Parse(HomeData().timeSaleLimit);
    // Without a readable end, or on the older home screen, the button stays but shows no time.
    if (!end || !HomeScreen::IsRenewed()) return;
    // Subtracting the start of the end's own day leaves the time of day: an end at 18:30 gives 18
    // hours and 30 minutes, whatever its date.
    const std::chrono::hh_mm_ss time(*end - std::chrono::floor<std::chrono::days>(*end));
    SetText(*button, "Icon/Label",
            fmt::format(Message::StoryTimeSaleEndTime, time.hours().count(), time.minutes().count()));
    SetText(*button, "Icon/Label2", Message::StoryTimeSaleEndTimepublic);
}

// Hides the button without rebuilding the row, then centres the others again. If there was no sale
// button, this only repeats the layout.
void HomeIconButtons::HideSaleButton() {
    if (Object* sale = grid->Host().Child(kSaleButton)) sale->SetShown(false);
    RepositionIconGroup();
}

void HomeIconButtons::MoveAbove(float height) {
    // The row never goes below the gap above the footer. With a gap of 50, a height of 0 gives 50
    // and a height of 120 gives 120; only the second counts as a panel for the colour.
    const float lowest = HomeScreen::Singleton()->GapAboveFooter();
    rowAnchor->offset.y = std::max(height, lowest);
    // The row's background has the colour of what is below it: the footer, or a panel that offers a story.
    background->Get<Widget>()->SetColor(height > lowest ? kWhite : Skin::Chosen().ColorAboveFooter());
    // Comes after the new offset is set, because HomeScrolling works out the list's bottom margin
    // from its anchor's offset.
    Get<HomeScrolling>()->UpdateBottomMargin();
}

void HomeIconButtons::TapNewDailyFreeButton() {
    const auto& character = NewCharacter();
    // Tests again at the time of the tap, as the home's data can have changed since the button was
    // created.
    if (!character) return;
    if (character->isConfirmFlag) {
        Start(AskToMeetNextCharacter(character->dailyFreeId));
        return;
    }
    DailyFree::Show(character->dailyFreeId, true);
}

// Takes the id by value, because the task waits for the answer and the home's data may be replaced
// meanwhile. Any answer but yes ends it without using hearts.
Task<> HomeIconButtons::AskToMeetNextCharacter(int dailyFreeId) {
    const bool isSure = co_await CommonPopupManager::Ask(Message::NextCharaMessage, Message::Yes, Message::No,
                                                         MessagePopup::DelayedButton::Left);
    if (isSure) Get<HomeOpening>()->UseExchangeHeartInfo(dailyFreeId);
}

void HomeIconButtons::TapVoteHomeButton() { SceneLinks::Open("VoteHomeScene"); }
void HomeIconButtons::TapTimeSaleButton() { StoryDetail::ShowTimeSale(); }

// The registered names differ from the members: "ground" stands for `background` and "shelf" for
// `rowAnchor`.
static const auto type = ComponentType<HomeIconButtons>("HomeIconButtons")
                             .Field("grid", &HomeIconButtons::grid)
                             .Field("ground", &HomeIconButtons::background)
                             .Field("shelf", &HomeIconButtons::rowAnchor);
