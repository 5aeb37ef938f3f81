// A popup with a character's card. A tap turns the card over if it has a back.

#include "catalogue/popups/card_picture.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/downloads.h"
#include "shell/popups/common_popup_manager.h"
#include "state/master/master_dao.h"

namespace {

constexpr float kTurn = 0.75f, kFadeIn = 0.3f;  // seconds
// The side with the higher depth covers the other one.
constexpr int frontDepth = 2, backDepth = 1;

// Puts a loaded picture on one side of the card. The picture must be set before FitCard, which
// reads its size: 784 x 1000 becomes 392 x 500.
void Show(Object& side, PictureRef picture) {
    side.Get<Texture>()->SetPicture(std::move(picture));
    FitCard(*side.Get<Texture>());
    TweenAlpha::Begin(side, 0, 1, {.duration = kFadeIn});
}

class CharaIntroductionPopup : public Component {
public:
    void SetUrl(const std::string& front, const std::string& back) {
        // A back address that contains "UNKNOWN" counts as no back, so Load stops after the front
        // and the card can't be turned.
        Start(Load(front, back.find("UNKNOWN") == back.npos ? back : ""));
    }

    void OnAction() {
        if (!isRotationEnable_) return;
        // exchange returns the old value: from the front, it gives true, the card turns to 180
        // degrees and the flag becomes false.
        const bool isToBack = std::exchange(isRotationFront_, !isRotationFront_);
        TweenRotation::Begin(Card(), Vec3(0, isToBack ? 180 : 0, 0), {.duration = kTurn});
    }

protected:
    // Draws the visible side of the card over the other side.
    void OnUpdate() override {
        // At 90 degrees the card is edge-on, so the sides change places there unnoticed. This is
        // checked in each update because the turn takes several frames.
        const bool isFront = Card().Rotation().y <= 90;
        Card().Child("Img1")->Get<Texture>()->SetDepth(isFront ? frontDepth : backDepth);
        Card().Child("Img2")->Get<Texture>()->SetDepth(isFront ? backDepth : frontDepth);
    }

private:
    // Takes copies of the addresses, because the task goes on after SetUrl has returned. If the
    // front fails to load, "Loading" stays and the back isn't requested.
    Task<> Load(std::string front, std::string back) {
        PictureRef picture = co_await CommonWebRequest::Texture(front);
        if (!picture) co_return;
        Card().Child("Loading")->SetShown(false);
        Show(*Card().Child("Img1"), std::move(picture));
        if (back.empty()) co_return;
        picture = co_await CommonWebRequest::Texture(back);
        if (!picture) co_return;
        Show(*Card().Child("Img2"), std::move(picture));
        // Set last, so that OnAction ignores taps until there is a back to see.
        isRotationEnable_ = true;
    }

    Object& Card() const { return *Host().Child("ImgContainer"); }

    bool isRotationEnable_ = false;
    bool isRotationFront_ = true;  // the next turn shows the back
};

const auto type = ComponentType<CharaIntroductionPopup>("CharaIntroductionPopup")
                      .Method("OnAction", &CharaIntroductionPopup::OnAction);

}  // namespace

void Titles::ShowCharacterCard(const MCharaDto& character) {
    const std::string front = character.IntroductionImgUrl1();
    if (front.empty()) return;
    CommonPopupManager::ShowPopup<CharaIntroductionPopup>("Prefabs/Popup/CharaIntroductionPopup")
        ->SetUrl(front, character.IntroductionImgUrl2());
}
