/*
 * Leads the reader from a past event to paying points for its release. GachaEventReleasePopup
 * shows the price and makes sure that there are enough points, sending the reader to the shop if
 * not. It then passes the release on to GachaReleaseExchangePopup, which pays on confirmation and
 * turns the server's status into a message and a next scene. Each popup keeps its own copy of the
 * release, set by its Open.
 */
#include "gacha/release/gacha_event_release_popup.h"

#include "core/json/field.h"
#include "gacha/texts.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/tell_and_go.h"
#include "shell/texts/message.h"
#include "shell/widgets/banner_picture.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

void GachaEventReleasePopup::Open(GachaRelease release) {
    const Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/GachaEvent/GachaEventReleasePopup");
    SetText(popup, "CaptionLabel", Message::GachaEventReleaseCaption);
    SetText(popup, "NoteLabel", Message::GachaEventReleaseNote);
    SetText(popup, "NoteLabel2", Message::GachaEventReleaseNote2);
    SetText(popup, "PointLabel", fmt::format(Message::GachaEventReleaseUserPoint, User().TotalPoint()));
    SetText(popup, "ExchangeReleaseButton/Label",
            fmt::format(Message::GachaEventReleaseGachaPoint, release.points));
    if (!release.bannerUrl.empty()) LoadBannerPicture(*popup.Child("Banner"), release.bannerUrl);
    // Moved last, because the lines above still read the release. AskForPoints needs it as soon as
    // the button is tapped.
    popup.Get<GachaEventReleasePopup>()->release_ = std::move(release);
}

Task<> GachaEventReleasePopup::AskForPoints() {
    // Asks again until the points suffice or the reader declines. With a price of 100 and 60
    // points, buying 30 gives 90, so the question returns with the new number.
    while (User().TotalPoint() < release_.points) {
        const std::string question =
            fmt::format(Message::GachaEventReleaseLackPoint, release_.points, User().TotalPoint());
        const bool isWanted = co_await CommonPopupManager::Ask(question, Message::Yes, Message::Close);
        if (!isWanted) co_return;
        co_await Shop::OpenAndWait(Shop::TAB::POINT);
        SetText(Host(), "PointLabel", fmt::format(Message::GachaEventReleaseUserPoint, User().TotalPoint()));
    }
    GachaReleaseExchangePopup::Open(release_);
}

void GachaReleaseExchangePopup::Open(GachaRelease release) {
    const Object& popup =
        *CommonPopupManager::ShowPopup("Prefabs/Popup/GachaEvent/GachaReleaseExchangePopup");
    const int points = User().TotalPoint();
    SetText(popup, "HeaderLabel", Message::GachaReleaseHeader);
    SetText(popup, "MessageLabel", fmt::format(Message::GachaReleaseTitleCaption, release.title));
    // With 150 points and a price of 100, this shows 150 and 50. AskForPoints has checked the
    // points, so the second number isn't negative.
    SetText(popup, "UsePointLabel", fmt::format(Message::GachaReleasePoint, points, points - release.points));
    popup.Get<GachaReleaseExchangePopup>()->release_ = std::move(release);
}

// StartOnce keeps a second tap from spending the points twice.
void GachaReleaseExchangePopup::OnGachaPlayExecute() { StartOnce(Exchange()); }

Task<> GachaReleaseExchangePopup::Exchange() {
    const Payment paid = co_await CommonWebRequest::Spend(CairnConfig::API_GACHA_BACK_NUMBER,
                                                          {{"m_gacha_series_id", release_.eventId}},
                                                          PaymentCheck::ByPoints(release_.points));
    if (!paid) co_return co_await CommonSceneManager::LoadScene(SceneName::GachaEventTopScene);
    // A payment without data counts as released. With data, the status starts as Impossible and
    // stays so if use_status is absent, so a missing field is never taken for success.
    int status = paid.data ? Impossible : Release;
    if (paid.data) Json::Reader(*paid.data, "release").Optional("use_status").Into(status);
    // Failed returns to the event's top scene, Impossible to its item list.
    if (status != Release) {
        TellAndGo(status == Failed ? Message::GachaReleaseFailed : Message::GachaReleaseImpossible,
                  status == Impossible ? SceneName::GachaEventItemListScene : SceneName::GachaEventTopScene);
    } else {
        TellAndGo(fmt::format(Message::GachaReleaseSuccess, release_.title), SceneName::GachaEventTopScene,
                  Message::GachaReleaseGoEventTop);
    }
}

void GachaReleaseExchangePopup::OnCloseButton() {
    // Exchange runs on this popup, so it can't be closed until the payment has been answered.
    if (!IsBusy()) CommonPopupManager::Close(Host());
}

static const auto type =
    ComponentType<GachaEventReleasePopup>("GachaEventReleasePopup")
        .Method("OnExchangeReleaseButton", &GachaEventReleasePopup::OnExchangeReleaseButton);
static const auto questionType =
    ComponentType<GachaReleaseExchangePopup>("GachaReleaseExchangePopup")
        .Method("OnGachaPlayExecute", &GachaReleaseExchangePopup::OnGachaPlayExecute)
        .Method("OnCloseButton", &GachaReleaseExchangePopup::OnCloseButton);
