// Popup that gives a story to another reader. It asks for their ID, then for confirmation. Other features
// open it with Gifts::OpenGiftPopup.

#include "bonuses/gifts/texts.h"
#include "core/json/field.h"
#include "core/json/record.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/bonuses.h"
#include "interfaces/shop.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/ui.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/escape_tags.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

// Compares with ASCII ranges instead of calling std::isalnum, which depends on the locale and is
// undefined for negative char values. Bytes of full-width digits or Japanese letters are refused.
bool IsLetterOrDigit(char sign) {
    return (sign >= '0' && sign <= '9') || (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z');
}

// An ID is a digit, followed by letters and digits.
bool CanBeId(std::string_view text) {
    // "7a" passes; "7" is too short and "a7" starts with a letter. The size is tested first,
    // because front() needs a text that isn't empty.
    return text.size() > 1 && text.front() >= '0' && text.front() <= '9' &&
           std::ranges::all_of(text, IsLetterOrDigit);
}

// Also compares the decoded IDs, because the same ID can be encoded in several ways.
bool IsOwnId(const std::string& id) {
    const std::string own = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
    return id == own || EncryptUtility::Decode(id) == EncryptUtility::Decode(own);
}

// Returns the message to show, or null if the ID can be sent to the server. The order matters: an
// empty field gets its own message, and IsOwnId only has to decode text that has the form of an
// ID.
const char* FaultOf(const std::string& id) {
    if (id.empty()) return Message::SupportIdNotInputMessage;
    if (!CanBeId(id)) return Message::SupportIdErrorMessage;
    return IsOwnId(id) ? Message::OwnSupportIdErrorMessage : nullptr;
}

// Has two views, of which one is shown at a time: "Input" for the friend's ID and "Confirm" for
// the details. OnTapConfirm checks the ID locally, GetGiftUserInfo asks the server and fills
// `receiver_`, and ShowConfirmPopup switches the view. From there OnTapSendButton either sends the
// gift or offers the shop.
class GiftPopup : public Component {
public:
    // Also leads back to the input view after a payment that failed. SendGift then passes `story_`
    // itself; this works because the parameter is a copy, so the move below doesn't move the field
    // into itself. The text in the input field isn't touched.
    void ShowPopup(Gifts::Story story) {
        story_ = std::move(story);
        const Object& view = Part("Input");
        SetText(Host(), "TopLabel", Message::TopLabelGift);
        SetText(view, "MessageLabel", Message::MessageLabelGift);
        SetText(view, "IdTitle", Message::TitleSupportId);
        SetText(view, "IdNote", Message::SupportIdAnnotation);
        SetText(view, "ConfirmButton/Label", Message::ConfirmButtonLabel);
        SetText(view, "Rules/Subject", Message::NoticeSubjectLabel);
        SetText(view, "Rules/Detail", Message::NoticeDetailLabel);
        SetShown(Host(), "Input", true);
        SetShown(Host(), "Confirm", false);
    }

    void OnTapConfirm() {
        // The ID must not change while a task is running, because the request and the confirmation
        // both read `receiveUserId_`.
        if (IsBusy()) return;
        receiveUserId_ = Host().First<InputField>()->Text();
        if (const char* fault = FaultOf(receiveUserId_)) {
            CommonPopupManager::ShowSmallPopupMessage(fault);
            return;
        }
        StartOnce(GetGiftUserInfo());
    }

    void OnTapSendButton() {
        // Having exactly the price is enough: with a price of 120, a reader with 120 points sends
        // the gift and one with 119 is asked about the shop. Only the chosen coroutine is created.
        StartOnce(User().TotalPoint() < receiver_.exchangePoint ? VisitShop() : SendGift());
    }

    void OnGiftHelp() { WebPages::Open(CairnConfig::WEBVIEW_GIFT_HELP_URL); }

    void OnCloseButton() {
        // Running tasks still use the host after their waits, so the popup stays open until they
        // are done.
        if (!IsBusy()) CommonPopupManager::Close(Host());
    }

private:
    // The server's answer about the friend and the terms of the gift. Only the nickname may be
    // missing; it has a replacement text.
    struct Receiver : Json::Record {
        bool isPrivate = Needed("private_flag");
        std::string nickname = Optional("nickname");
        int exchangePoint = Needed("exchange_point");
        std::string expiredDate = Needed("expired_date");
        bool checkResult = Needed("check_result");  // a reader with this ID exists
        bool checkSale = Needed("attention_flag");  // the story is on sale, but gifts cost the full price

        // Privacy comes first, so a private reader's nickname isn't shown even if the server sends
        // it. Other names are escaped, because labels would read something like "[ff0000]" in a
        // name as a colour.
        std::string Nickname() const {
            if (isPrivate) return Message::FProfilePlivate;
            return nickname.empty() ? Message::FProfileNoName : EscapeTags(nickname);
        }
    };

    Task<> GetGiftUserInfo() {
        const Json::Tree data = co_await CommonWebRequest::Api(
            CairnConfig::API_GET_GIFT_USER_INFO,
            {{"receive_user_id", receiveUserId_}, {"exchange_item_id", story_.exchangeItemId}});
        if (!data) co_return;
        const auto receiver = Json::To<std::optional<Receiver>>(*data);
        if (!receiver) {
            Log::Error("the receiver of a gift can't be read");
            CommonPopupManager::ShowSmallPopupMessage(Message::ApiErrorUnknown);
            co_return;
        }
        // Replaced only by an answer that could be read completely, so the price and the date in
        // it belong together.
        receiver_ = *receiver;
        // An ID can have the right form and still belong to nobody; the reader then sees the same
        // message as for a malformed one.
        if (receiver_.checkResult)
            ShowConfirmPopup();
        else
            CommonPopupManager::ShowSmallPopupMessage(Message::SupportIdErrorMessage);
    }

    // Runs again after a visit to the shop and after a new lookup, so it sets each text anew,
    // including the price and the balance.
    void ShowConfirmPopup() {
        SetText(Host(), "TopLabel", Message::TopLabelConfirm);
        const Object& view = Part("Confirm");
        SetText(view, "MessageLabel", Message::MessageLabelConfirm);
        SetText(view, "Note", Message::ConfirmAnnotation);
        SetText(view, "Friend/Subject", Message::FProfileSubjectLabel);
        SetText(view, "Friend/Detail",
                fmt::format(Message::FProfileDetailLabel, receiveUserId_, receiver_.Nickname()));
        SetText(view, "Story/Subject", Message::GiftStorySubjectLabel);
        SetText(view, "Story/Detail",
                fmt::format(Message::GiftStoryDetailLabel, story_.titleName, story_.storyName));
        SetText(view, "Cost/Subject", Message::UseCoinsSubjectLabel);
        SetText(view, "Cost/Detail",
                fmt::format(Message::UseCoinsDetailLabel, receiver_.exchangePoint, User().TotalPoint()));
        SetText(view, "CostNote", Message::UseCoinsAnnotation);
        SetText(view, "SaleNote", receiver_.checkSale ? Message::UseCoinsSaleDetailLabel : "");
        SetText(view, "Date/Subject", Message::ExpiredDateSubjectLabel);
        SetText(view, "Date/Detail", receiver_.expiredDate);
        SetText(view, "SendButton/Label", Message::SendButtonLabel);
        SetShown(Host(), "Input", false);
        SetShown(Host(), "Confirm", true);
    }

    // If only the reply is lost, the payment went through, so the friend has received the story.
    Task<> SendGift() {
        // Sends the ID that was looked up, not the current text of the input field, and uses the
        // price that the confirmation showed.
        const Payment sent = co_await CommonWebRequest::Spend(
            CairnConfig::API_POST_GIFT,
            {{"receive_user_id", receiveUserId_}, {"m_exchange_item_id", story_.exchangeItemId}},
            PaymentCheck::ByPoints(receiver_.exchangePoint));
        if (!sent) {  // the price may have changed
            // Goes back to the input view first, then looks up the same ID again. If that
            // succeeds, the confirmation reappears with the current price; if not, the reader is
            // left at the input view and can try again.
            ShowPopup(story_);
            co_return co_await GetGiftUserInfo();
        }
        // A payment without data means that the reply was lost, which counts as success. With data
        // this starts as false, and the server's `exchange_result` decides.
        bool isTaken = !sent.data;
        if (sent.data) Json::Reader(*sent.data, "gift").Optional("exchange_result").Into(isTaken);
        Finish(isTaken);
    }

    Task<> VisitShop() {
        const bool isWanted =
            co_await CommonPopupManager::Ask(Message::ExchangeShort, Message::Yes, Message::Close);
        if (!isWanted) co_return;
        // Waits until the shop is closed, since the balance is only worth showing after that.
        // Nothing is sent automatically: the reader has to tap the button again.
        co_await Shop::OpenAndWait(Shop::TAB::POINT);
        ShowConfirmPopup();  // shows the new balance
    }

    // Closes this popup before the result appears, so the reader doesn't return to a confirmation
    // that was already used. Nothing after the closing reads the host or the fields.
    void Finish(bool isTaken) {
        CommonPopupManager::Close(Host());
        if (isTaken)
            CommonPopupManager::ShowPopup("Prefabs/Popup/GiftCompletePopup");
        else
            CommonPopupManager::ShowSmallPopupMessage(Message::PossessionErrorMessage);
    }

    Object& Part(std::string_view path) const { return *Host().Child(path); }

    Gifts::Story story_;
    // The ID as it was when the reader tapped to confirm. It has passed FaultOf once a request
    // uses it.
    std::string receiveUserId_;
    // Holds real values only after a successful lookup; the send button relies on this, as it is
    // on the view that the lookup opens.
    Receiver receiver_;
};

// The names are plain strings that the compiler doesn't compare with the prefab, so renaming a
// method here means changing the prefab too.
const auto type = ComponentType<GiftPopup>("GiftPopup")
                      .Method("OnTapConfirm", &GiftPopup::OnTapConfirm)
                      .Method("OnTapSendButton", &GiftPopup::OnTapSendButton)
                      .Method("OnGiftHelp", &GiftPopup::OnGiftHelp)
                      .Method("OnCloseButton", &GiftPopup::OnCloseButton);

}  // namespace

// The first call creates the popup from its prefab; the second is GiftPopup's own method, which
// stores the story and fills the input view.
void Gifts::OpenGiftPopup(Story story) {
    CommonPopupManager::ShowPopup<GiftPopup>("Prefabs/Popup/GiftPopup")->ShowPopup(std::move(story));
}
