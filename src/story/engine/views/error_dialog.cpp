/*
 * Shows one error at a time by moving the dialog into view. Show takes an error at once, while
 * ShowAsync leaves it for the next OnUpdate; error_ is set for as long as the dialog is in use,
 * and blocks further errors until Hide or a retry clears it.
 */
#include "story/engine/views/error_dialog.h"

#include "platform/scene/component_types.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {
namespace {

const Vec3 AWAY{0, 5000, 0};  // off the screen: the dialog is moved there, not hidden, so that OnUpdate runs

}  // namespace

void NErrorDialog::OnCreate() { Hide(); }

void NErrorDialog::OnUpdate() {
    // The cache is emptied first, so the error is shown once.
    if (errorCache_) Show(*std::exchange(errorCache_, std::nullopt));
}

void NErrorDialog::ShowAsync(const Error::Item& item) {
    if (!error_) errorCache_ = item;
}

void NErrorDialog::Show(const Error::Item& item) {
    if (error_) return;
    error_ = item;
    Start(Showing());
}

Task<> NErrorDialog::Showing() {
    const bool isEnglish = Site::SystemConfig::Instance().Language == Site::Language::ENGLISH;
    LabelMessage->SetText(isEnglish ? error_->ForEnglish : error_->ForJapanese);
    LabelMessage->SetColor(Site::ErrorConfig::Instance().TextColor);
    // The text is set a frame before the dialog comes into view. Hide may be called in between,
    // hence the check afterwards.
    co_await NextFrame{};
    if (error_) Host().SetPosition(Vec3(0));
}

void NErrorDialog::Hide() {
    Host().SetPosition(AWAY);
    error_.reset();
}

void NErrorDialog::OnPressRetry() {
    // Taken out before Hide, which would discard it together with its retry.
    auto error = std::exchange(error_, std::nullopt);
    Hide();
    if (error) error->InvokeRetry();  // last, because it may cause the same error again
}

static const auto type = ComponentType<NErrorDialog>("ScriptEngine.NErrorDialog")
                             .Field("LabelMessage", &NErrorDialog::LabelMessage)
                             .Method("OnPressRetry", &NErrorDialog::OnPressRetry);

}  // namespace ScriptEngine
