/*
 * Turns two numbers into one notice: the number chooses the words and part of the picture's name,
 * and the kind of unlocking chooses the rest of the name, the button's place and the notice's
 * height. If Show finds nothing to show, the notice stays as it is.
 */
#include "reader/notices/secret_dialog.h"

#include "platform/scene/component_types.h"
#include "reader/texts.h"

namespace {

struct Kind {
    const char* picture;
    const char* words;
};
// The order matters: number 1 is the film at index 0, number 4 the voice at index 3.
constexpr std::array kKinds{Kind{"movie", Message::NoticeMovie}, Kind{"illust", Message::NoticePicture},
                            Kind{"story", Message::NoticeStory}, Kind{"voice", Message::NoticeVoice}};

constexpr Vec3 kOkClear{0, -45, 0}, kOkSecret{0, -80, 0};
constexpr float kPlaceClear = 250, kPlaceSecret = 200;

bool IsKind(int number) { return number >= 1 && number <= static_cast<int>(kKinds.size()); }

}  // namespace

void NSecretDialog::Show(int clear, int secret) {
    const bool isClear = IsKind(clear);
    // An open notice isn't replaced; the new numbers are dropped.
    if (IsShowing() || (!isClear && !IsKind(secret))) return;
    const Kind& kind = kKinds[(isClear ? clear : secret) - 1];
    // clear = 2 gives "pop_clear_illust"; clear = 0 and secret = 4 give "pop_secret_voice".
    const std::string picture = fmt::format("pop_{}_{}", isClear ? "clear" : "secret", kind.picture);
    if (!Sprite::Exists(picture)) return;
    PopSprite->SetPictureName(picture);
    words->SetText(kind.words);
    ButtonOk->SetPosition(isClear ? kOkClear : kOkSecret);
    Open(isClear ? kPlaceClear : kPlaceSecret, DoNothing());
}

static const auto type = ComponentType<NSecretDialog>("NSecretDialog")
                             .Field("picture", &NSecretDialog::PopSprite)
                             .Field("words", &NSecretDialog::words)
                             .Field("ok", &NSecretDialog::ButtonOk)
                             .Method("OnPressOk", &NSecretDialog::Hide);
