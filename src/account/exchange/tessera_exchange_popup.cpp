/*
 * Fills a popup from the result of an exchange kept in the user state, then resets that result.
 * OnStart passes the stored status to Fill, which chooses the texts and, unless the exchange
 * failed, lets ShowAmounts add points and hearts. ShowAmounts reads the amounts from the user
 * state itself, so the reset to 0 must come after Fill, or the labels would show 0.
 */
#include "account/exchange/outcome.h"
#include "account/exchange/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

// Popup that shows what the reader has received for purchases with their passport account, if that is only
// points and hearts. Its frame (LAYOUT_TYPE::simpleA) contains the button that closes it.
class TesseraExchangePopup : public Component {
protected:
    void OnStart() override;  // not OnCreate(), which runs before the popup has its frame

private:
    const Object& Parts() const { return *Host().Child("Parts"); }
    void Fill(int status);
    void ShowAmounts(bool isAll);
    void Show(const char* label, const std::string& text) {
        SetText(Parts(), label, text);
        SetShown(Parts(), label, !text.empty());
    }
    // Sets x to 0 as well, so a part with a horizontal offset in the layout would lose it.
    void MoveTo(const char* part, float y) { Parts().Child(part)->SetPosition(0, y); }
};

void TesseraExchangePopup::OnStart() {
    Host().Child("Template/Button")->Get<Button>()->tap.Set([this] { CommonPopupManager::Close(Host()); });
    PassportOutcome::ReportPurchases();
    Fill(User().tesseraExchangeStatus);
    UserDao& user = EditUser();
    user.tesseraExchangeStatus = user.tesseraExchangePoint = user.tesseraExchangeHeart = 0;
}

void TesseraExchangePopup::Fill(int status) {
    const PassportOutcome::Texts* texts = PassportOutcome::FindTexts(status);
    // Without texts for the status the labels stay as they are, but OnStart still resets the
    // stored result.
    if (!texts) return;
    Show("StatusLabel", texts->status);
    Show("MessageLabel", texts->message);
    Show("CautionLabel", texts->caution);
    using enum PassportOutcome::STATUS;
    if (status != static_cast<int>(Failed)) return ShowAmounts(status == static_cast<int>(Success));
    MoveTo("MessageLabel", 120);
    MoveTo("CautionLabel", 40);
}

void TesseraExchangePopup::ShowAmounts(bool isAll) {
    Show("PointLabel", fmt::format(Message::TesseraExchangePoint, User().tesseraExchangePoint));
    Show("HeartLabel", fmt::format(Message::TesseraExchangeHeart, User().tesseraExchangeHeart));
    for (const char* part : {"InfoLabel", "LineTop", "LineBottom"}) SetShown(Parts(), part, true);
    // The bonus decides first: with the flag set, `isAll` has no effect and of these parts only
    // LineBottom moves.
    if (User().tesseraBonusFlag) {
        for (const char* part : {"BonusLabel", "BonusNoticeLabel"}) SetShown(Parts(), part, true);
        MoveTo("LineBottom", 25);
    } else if (isAll) {
        MoveTo("LineTop", 135);
        MoveTo("PointLabel", 110);
        MoveTo("HeartLabel", 75);
        MoveTo("LineBottom", 50);
    }
}

const auto type = ComponentType<TesseraExchangePopup>("TesseraExchangePopup");

}  // namespace
