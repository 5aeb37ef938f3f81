/*
 * Spends a key to unlock a character, or leads to the offer of a key when there is none. Open
 * stores the character and the callback, ShowPopup fills the layout, and OnTapUseButton chooses
 * the way by the key count in `roomCharas`. UnlockCharacter changes that shared count and the
 * character's state only once the server's answer, or the check after a lost reply, confirms the
 * unlocking. The callback comes last, when the popup about the success has closed.
 */
#include "myroom/keys/my_room_chara_release_popup.h"

#include "core/json/lenient_reader.h"
#include "myroom/keys/my_room_chara_exchange_popup.h"
#include "platform/scene/component_types.h"
#include "shell/calls/spend.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

namespace {

// If the reply was lost, the list of characters tells whether the key was used.
PaymentCheck IsReleased(int getItemId) {
    // The item must be in the list and also be released, since the list may hold locked characters
    // too.
    const auto isThis = [getItemId](const MyRoomCharaDto& chara) {
        return chara.getItemId == getItemId && chara.releaseFlag == 1;
    };
    // `isThis` is captured by value because the check runs after this function has returned.
    return {.path = CairnConfig::API_MYROOM_CHARA_LIST, .judgeReply = [isThis](const Json::Value& data) {
                const auto list = Json::ValidRecords<MyRoomCharaDto>(data, "chara_list");
                return PaymentCheck::PaidIf(std::ranges::any_of(list, isThis));
            }};
}

}  // namespace

void MyRoomCharaReleasePopup::Open(const MyRoomCharaDto& chara, const std::string& name,
                                   std::function<void()> changed) {
    auto* popup = CommonPopupManager::ShowPopup<MyRoomCharaReleasePopup>(
        "Prefabs/Popup/MyRoom/MyRoomCharaReleasePopup");
    popup->chara_ = chara;
    popup->releaseItemName_ = name;
    popup->changed_ = std::move(changed);
    popup->ShowPopup();
}

void MyRoomCharaReleasePopup::ShowPopup() {
    SetText(Host(), "CharaName", releaseItemName_);
    const int keys = std::max(0, roomCharas->myroomKeyCount);
    SetText(Host(), "MyRoomKeyNumber/BeforeLabel", std::to_string(keys));
    // 3 keys show as 3 and 2. With no key both numbers are 0, as the clamp keeps -1 off the
    // screen.
    SetText(Host(), "MyRoomKeyNumber/AfterLabel", std::to_string(std::max(0, keys - 1)));
    // Without a title there is no jacket, but the name and the key counts are still shown.
    if (const auto title = MasterDao::MTitleDao()->GetDto(chara_.titleId))
        ShowJacket(*Host().Child("CharaIcon"), chara_.ImageFilePath(), title->ImgUrl(), title->bgColor1);
}

void MyRoomCharaReleasePopup::OnTapUseButton() {
    if (roomCharas->myroomKeyCount >= 1) return StartOnce(UnlockCharacter());
    CommonPopupManager::Close(Host());
    // `changed_` goes along, so the opener is called when the purchase popup closes.
    MyRoomCharaExchangePopup::Open(chara_, releaseItemName_, changed_);
}

Task<> MyRoomCharaReleasePopup::UnlockCharacter() {
    const Payment paid =
        co_await CommonWebRequest::Spend(CairnConfig::API_MYROOM_CHARA_RELEASE,
                                         {{"m_get_item_id", chara_.getItemId}}, IsReleased(chara_.getItemId));
    // This popup stays open and the key count is untouched, so the reader can try again.
    if (!paid) co_return;
    // Paid without data means that only the list has confirmed it: the result counts as 1, and 3
    // keys become 2. With data the result starts at 0, so a reply that doesn't report success is
    // treated as a failure.
    int useResult = paid.data ? 0 : 1, keysLeft = roomCharas->myroomKeyCount - 1;
    if (paid.data) {
        Json::Reader reply(*paid.data, "room key");
        reply.Nullable("use_result").Into(useResult);
        reply.Nullable("myroom_key_count").Into(keysLeft);
    }
    if (useResult != 1) {
        co_await CommonPopupManager::Tell(Message::ApiErrorUnknown);
        // Nothing in `roomCharas` has been changed at this point; the scene is loaded again
        // instead of guessing the state.
        co_await CommonSceneManager::LoadScene(SceneName::MyRoomScene);
        co_return;
    }
    roomCharas->MarkUnlocked(chara_.charaId);
    roomCharas->myroomKeyCount = keysLeft;
    // Belongs to this coroutine, which waits for it below, so it outlasts the popup that signals
    // it.
    const CloseSignal closing;
    const Object* success = CommonPopupManager::ShowPopup(
        "Prefabs/Popup/MyRoom/MyRoomCharaReleaseSuccessPopup", closing.AsCallback());
    SetText(*success, "MyRoomKeyNumber/AfterLabel", std::to_string(keysLeft));
    success->Child("CloseButton")->Get<Button>()->tap.Set(CommonPopupManager::ClosePopup);
    co_await closing.Wait();
    // A local copy, so that the call after Close doesn't need this popup's member.
    const auto changed = changed_;
    CommonPopupManager::Close(Host());
    changed();
}

void MyRoomCharaReleasePopup::OnCloseButton() {
    // Ignored while busy, so that the popup isn't closed under a running UnlockCharacter.
    if (!IsBusy()) CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<MyRoomCharaReleasePopup>("MyRoomCharaReleasePopup")
                             .Method("OnTapUseButton", &MyRoomCharaReleasePopup::OnTapUseButton)
                             .Method("OnCloseButton", &MyRoomCharaReleasePopup::OnCloseButton);
