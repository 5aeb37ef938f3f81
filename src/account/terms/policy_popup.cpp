/*
 * Loads a policy text and shows it in a column of labels. Account::ShowPolicy opens the popup,
 * ShowPopup sets the heading and starts ShowTask, and that passes the text from the reply to
 * ShowText. PolicyDisagreePopup builds on this and adds a button that, once the reader confirms,
 * deletes the local data and goes to the top scene.
 */
#include "account/terms/policy_popup.h"

#include "account/terms/policy_agreement.h"
#include "core/storage/file_utility.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/resident/local_data.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

namespace {

constexpr std::size_t kLinesPerLabel = 10;

// Cuts the text into parts of at most ten lines. Line breaks inside a part stay; the one between
// two parts is dropped, because the next label begins a new line anyway. 23 lines give parts of
// 10, 10 and 3 lines, and an empty text gives one empty part.
std::vector<std::string> SplitText(std::string_view text) {
    std::vector<std::string> parts;
    for (std::size_t line = 0;; ++line) {
        // After the last line break find() returns npos, which min() turns into the end of the
        // text; this ends the loop.
        const std::size_t end = std::min(text.find('\n'), text.size());
        if (line % kLinesPerLabel == 0)
            parts.emplace_back();
        else
            parts.back() += '\n';
        parts.back() += text.substr(0, end);
        if (end == text.size()) return parts;
        text.remove_prefix(end + 1);
    }
}

// Both privacy paths share one key; any other path counts as the terms of use.
const char* KeyOf(std::string_view url) {
    const bool isPrivacy =
        url == CairnConfig::API_GET_PRIVACY_POLICY || url == CairnConfig::API_GET_INITIAL_PRIVACY_POLICY;
    return isPrivacy ? "privacy_policy_text" : "policy_text";
}

void Revoke() {
    // The data and files go first, so the top scene begins without them.
    DeleteLocalData();
    FileUtility::AllDeleteDirectory();
    CommonSceneManager::Go(SceneName::TopScene);
}

}  // namespace

void PolicyPopup::OnCreate() {
    for (const char* name : {"ButtonAgree", "ButtonNotAgree"}) Host().Child(name)->SetShown(false);
}

void Account::ShowPolicy(const std::string& path, const std::string& title) {
    CommonPopupManager::ShowPopup<PolicyPopup>(CairnConfig::POPUP_POLICY)->ShowPopup(path, title);
}

void PolicyPopup::ShowPopup(const std::string& url, const std::string& toptext) {
    Host().Child("TopLabel")->Get<Label>()->SetText(toptext);
    Start(ShowTask(url));
}

// Takes the path by value, because the task goes on after the caller's string may be gone.
Task<> PolicyPopup::ShowTask(std::string url) {
    const Json::Tree reply = co_await CommonWebRequest::Api(url);
    const Json::Object* parts = reply ? reply->if_object() : nullptr;
    const Json::Value* text = parts ? parts->if_contains(KeyOf(url)) : nullptr;
    // If the reply or its text is missing or has another type, the popup stays open with just its
    // heading.
    if (text && text->is_string()) ShowText(text->get_string());
}

// Uses several labels, because the whole text would be too large to draw in one.
void PolicyPopup::ShowText(std::string_view text) {
    Object* panel = Host().Child("Panel");
    const auto* model = panel->Child("LabelPolicyText")->Get<Template>();
    float top = 0;
    for (std::string& part : SplitText(text)) {
        Object* label = model->Make(panel);
        label->Get<Label>()->SetText(std::move(part));
        // Moves each label down by the height of those before it: after heights of 300 and 280,
        // the third is 580 lower. The text has to be set before Size() is read.
        label->SetPosition(label->Position().x, label->Position().y - top);
        top += label->Get<Label>()->Size().y;
    }
    panel->Get<ScrollView>()->ContentChanged();
}

void PolicyPopup::OnAgreeButton() { PolicyAgreement::Agree(); }
void PolicyPopup::OnNotAgreeButton() {
    CommonPopupManager::ClosePopup();
    PolicyAgreement::SayThatConsentIsNeeded();
}

void PolicyDisagreePopup::OnCreate() {
    // Hides the two consent buttons here too.
    PolicyPopup::OnCreate();
    const std::pair<const char*, const char*> texts[] = {{"ButtonClose/Label", Message::Close},
                                                         {"Label", Message::DisagreeLabel},
                                                         {"CautionLabel", Message::DisagreeCautionLavel},
                                                         {"ButtonDisagree/Label", Message::Disagree}};
    for (const auto& [name, text] : texts) Host().Child(name)->Get<Label>()->SetText(text);
}

// Nothing is deleted at this tap: Revoke runs only if the reader answers yes.
void PolicyDisagreePopup::OnDisagreeBotton() {
    CommonPopupManager::ShowSmallPopupMessage(
        Message::DisagreeCautionMessage, {}, MessagePopup::DEFAULT_FONT_SIZE,
        {Message::Yes, Revoke, Message::No, CommonPopupManager::ClosePopup,
         MessagePopup::DelayedButton::Left},
        true);
}

static const auto type = ComponentType<PolicyPopup>("PolicyPopup")
                             .Method("OnAgreeButton", &PolicyPopup::OnAgreeButton)
                             .Method("OnNotAgreeButton", &PolicyPopup::OnNotAgreeButton);
static const auto disagree = ComponentType<PolicyDisagreePopup>("PolicyDisagreePopup")
                                 .BasedOn<PolicyPopup>()
                                 .Method("OnDisagreeBotton", &PolicyDisagreePopup::OnDisagreeBotton);
