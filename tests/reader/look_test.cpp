/*
 * Leads the reader's views through their states and calls Look with a name for each, from text,
 * menu and balloons to the windows and three styles of questions. The views are singletons on one
 * shared screen, so each window is hidden before the next is shown. Tick lets frames pass between
 * a change and its Look. The only value checked is the answer chosen in each question.
 */
#include "platform/scene/layout.h"
#include "reader/menu/menu_dialog.h"
#include "reader/options/option_dialog.h"
#include "story/engine/views/error_dialog.h"
#include "story/engine/views/finish_dialog.h"
#include "story/engine/views/history_dialog.h"
#include "story/engine/views/indicators.h"
#include "story/engine/views/ready_dialog.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/text_dialog.h"
#include "story/model/units/acts.h"
#include "tests/reader/play_views.h"
using namespace ScriptEngine;
TEST_F(PlayViews, Look) {
    auto* bg = Object::Create("bg", Root())->Add<Texture>();
    bg->SetPictureName("bookshop"); bg->SetSize({800,450}); bg->SetCover(true);
    auto* ren = Object::Create("ren", Root())->Add<Sprite>();
    // Scales the sprite to a height of 470 and keeps its proportions: a size of 300 by 600 becomes
    // 235 by 470.
    ren->SetName("ren"); ren->SetSize({470*ren->Size().x/ren->Size().y,470}); ren->Host().SetPosition(0, -32);
    Layout::Load("Prefabs/Reader/Views")->Instantiate(Root());
    Tick(3);
    handler_->OnReceivePlaySetting(std::make_shared<PlaySetting>());
    auto text = std::make_shared<ArticleText>();
    text->Speaker = "蓮";
    text->Message = "閉店の時間は、とっくに過ぎているんですけどね。あなたが来る気がして、灯りを消せずにいました。";
    handler_->Engine2Site.OnShowText(text);
    Tick(90); Look("text");
    NMenuDialog::Singleton()->ShowSoon(); Tick(5); Look("menu");
    NMenuDialog::Singleton()->HideSoon(); Tick(5);
    for (auto o : {BalloonOrientationType::LEFT, BalloonOrientationType::CENTER, BalloonOrientationType::RIGHT, BalloonOrientationType::SELF}) {
        auto act = std::make_shared<ActTextBalloon>(); act->Orientation = o;
        // Each balloon works on a copy of the text, and the copy's units are cleared so that the
        // orientation act is the only one.
        auto t = std::make_shared<ArticleText>(*text); t->Units.clear(); t->UnitsAdd(act);
        handler_->Engine2Site.OnShowText(t); Tick(20); Look("balloon_" + std::to_string(int(o)));
    }
    auto p = std::make_shared<TextProgress>(); p->CurrentSpeed = TextSpeed::AUTO_NORMAL;
    NAutoPlayDialog::Singleton()->Show(p); Tick(2); Look("auto");
    NAutoPlayDialog::Singleton()->Hide();
    NSkipDialog::Singleton()->Show(true); Tick(2); Look("skip");
    NSkipDialog::Singleton()->Hide();
    NHistoryDialog::Singleton()->Show(handler_->PlayerTextHistory()); Tick(2); Look("history"); NHistoryDialog::Singleton()->Hide();
    NOptionDialog::Singleton()->Show(handler_->Setting()); Tick(2); Look("options"); NOptionDialog::Singleton()->Hide();
    NFinishDialog::Singleton()->Show(); Tick(2); Look("finish"); NFinishDialog::Singleton()->Hide();
    NErrorDialog::Singleton()->ShowAsync(Error::Get(4002)); Tick(4); Look("error"); NErrorDialog::Singleton()->Hide();
    handler_->Engine2Site.OnShowText(nullptr);
    for (auto style : {SelectorStyleType::DEFAULT, SelectorStyleType::WITH_CONFIRM, SelectorStyleType::IMAGE}) {
    auto s = std::make_shared<ArticleSelector>();
    s->Style = style;
    for (const char* c : {"もう少し、ここにいてもいいですか", "おすすめの一冊を、教えてください", "「会いたかった」と、正直に伝える"}) { auto u = std::make_shared<ArticleChoice>(); u->Text = c; u->Image = "jacket-train"; s->UnitsAdd(u); }
    int chosen = -1;
    // The callback refers to chosen, which lives for one round of the loop, so the answer has to
    // arrive within the ticks below.
    NSelectorController::Singleton()->Show(s, [&](int i) { chosen = i; });
    Tick(60); Look("choices" + std::to_string(int(style)));
    Tap(style == SelectorStyleType::IMAGE ? "item_1" : "choice_1");
    Tick(35); Look("choices_after" + std::to_string(int(style)));
    // Only this style needs a second tap; for the others the tap above has already decided.
    if (style == SelectorStyleType::WITH_CONFIRM) Tap("YesButton");
    Tick(60); EXPECT_EQ(chosen, 1);
    }
}
