// The screen to choose a skin for the header and the footer.

#include "account/skins/skin_dao.h"
#include "account/skins/texts.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/scenes/skin.h"
#include "shell/scenes/window_margin.h"
#include "shell/texts/message.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

// This version of the app may lack the background of a newer skin.
bool IsThere(const SkinDto& skin) { return Sprite::Exists(Skin{.number = skin.skinId}.Background()); }

// Makes a card for each offered skin whose background the app has, and marks the one in use. A
// card carries its skin's number as its name, so the marks can be worked out again from the cards
// alone, without the list from the server.
class SkinSceneController : public Component {
public:
    Ref<Table> skins;

protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::SkinSceneName);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "SkinScene"));
    }

    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask() {
        const std::vector<SkinDto> offered = co_await SkinDao::Using();
        for (const SkinDto& skin : offered)
            if (IsThere(skin)) CreateSkinButton(skin);
        // Needs the finished cards, as it goes through the children of the table.
        ShowChosen();
        skins->Reposition();
        co_await CommonSceneManager::StartScene();
    }

    void CreateSkinButton(const SkinDto& skin) {
        Object& card = *skins->Host().Child("SkinBase")->Get<Template>()->Make(&skins->Host());
        card.SetName(std::to_string(skin.skinId));
        SetText(card, "ContentHeader", skin.name);
        FadeInPicture(*card.Child("SkinTexture"), skin.ImgUrl(), card.Child("Loading"));
        // Copies the number and the colour: `skin` refers to an element of StartTask's local list,
        // which is gone once that task ends, while the card can still be tapped.
        card.Child("ApplyButton")->Get<Button>()->tap.Add([this, id = skin.skinId, color = skin.menuColor] {
            OnTapApplyButton(id, color);
        });
    }

    void OnTapApplyButton(int skinId, const std::string& color) {
        Skin::Choose(skinId, color);
        Object::FindFirst<HeaderFooterPanel>()->SetColor();
        // Unlike the header, the margin may be missing from the scene.
        if (auto* margin = Object::FindFirst<WindowMargin>()) margin->SetMaskTexture();
        ShowChosen();
    }

    void ShowChosen() const {
        const std::string chosen = std::to_string(Skin::Chosen().number);
        for (const Object* card : skins->Host().Children()) {
            // The template hangs under the same host as the cards but stands for no skin.
            if (card->Get<Template>()) continue;
            const bool isChosen = card->Name() == chosen;
            // If skin 7 is chosen, the button of card "7" is disabled and the others are enabled,
            // including the one that was disabled before.
            card->Child("ApplyButton")->Get<Button>()->SetEnabled(!isChosen);
            SetText(*card, "ApplyButton/Label", isChosen ? Message::SkinChosen : Message::ApplyLabel);
        }
    }
};

const auto type =
    ComponentType<SkinSceneController>("SkinSceneController").Field("skins", &SkinSceneController::skins);

}  // namespace
