// Popup that recommends a title to a new reader. It asks questions, whose answers are pictures.

#include "account/tutorial/first_steps.h"
#include "account/tutorial/offered_title.h"
#include "account/tutorial/recommend/title_recommend_dao.h"
#include "account/tutorial/recommend/title_recommend_question.h"
#include "account/tutorial/texts.h"
#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

// Two answers fit in full size. If there are more, all are made smaller.
constexpr float kRoom = 530, kAnswer = 241, kGap = 16;  // heights in layout units

float ScaleOf(std::size_t answers) {
    return std::min(1.0f, ((kRoom + kGap) / static_cast<float>(answers) - kGap) / kAnswer);
}

// StartTask turns a question into answer buttons. A tapped answer comes back through the base
// class, either to TitleRecommendPop for another round or to PopupResult, which ends the questions
// and offers a title.
class TitleRecommendPopup : public TitleRecommendPopupBase {
public:
    // Question 0 is the first one. The old question stays until the new one has loaded.
    void TitleRecommendPop(int questionId) override { StartOnce(StartTask(questionId)); }

    void PopupResult(int titleId, const std::string& titleCaption) override {
        // A title that the master data doesn't have can't be offered, so the reader gets the list
        // of titles instead.
        if (!MasterDao::MTitleDao()->GetDto(titleId)) return ShowTutorialInfo();
        SetShown(Host(), "Question", false);
        SetShown(Host(), "Result", true);
        OfferedTitle::Show(
            *Host().Child("Result/OfferedTitle"), titleId, titleCaption, *this,
            [this, titleId] { OnTapTitleGuide(titleId); },
            [this, titleId] { Start(BeginPrologue(titleId)); });
    }

    // Returns to the list of titles.
    void ShowTutorialInfo() {
        // Takes back the mark that OnTapTitleGuide may have set. BeginPrologue does the same, so
        // neither way out leaves it behind.
        SessionData::Delete(TUTORIAL_TITLE_RECOMMEND);
        CommonPopupManager::Close(Host());
        CommonPopupManager::ShowPopup(CairnConfig::PANEL_TUTORIAL_STORY);
    }

protected:
    void OnCreate() override { TitleRecommendPop(0); }

private:
    Task<> StartTask(int questionId) {
        TitleRecommendDao::Reset();
        co_await TitleRecommendDao::Using(questionId);
        // Using returns nothing that is kept here; the loaded question is read from the DAO. No
        // wait follows, so the reference is used up before another question can be loaded.
        const TitleRecommendInfoDao& question = TitleRecommendDao::Question();
        SetText(Host(), "Question/Label", question.displayMessage);
        auto& table = *Host().First<Table>();
        // Without this, the new answers would be added to those of the previous question.
        table.Host().DestroyChildren();
        const auto* cell = Host().Child("Question/ImageBase")->Get<Template>();
        for (const auto& answer : question.questionList) {
            Object& button = *cell->Make(&table.Host());
            button.SetScale(Vec3(ScaleOf(question.questionList.size())));
            FadeInPicture(*button.Child("Texture"), MasterDao::SRC_DOMAIN() + answer.answerImageName,
                          button.Child("Loading"));
            auto& choice = *button.Get<TitleRecommendQuestion>();
            // The button carries its answer's data itself, so a later tap doesn't need the
            // question any more.
            choice.nextQuestionId = answer.nextQuestionId;
            choice.titleId = answer.titleId;
            choice.titleCaption = answer.titleCaption;
        }
        table.Reposition();
    }

    void OnTapTitleGuide(int titleId) {
        // Set before the guide opens, so that the mark is already there when the guide starts.
        SessionData::Set(TUTORIAL_TITLE_RECOMMEND, true);
        OfferedTitle::OpenGuide(titleId);
    }

    Task<> BeginPrologue(int titleId) {
        if (std::exchange(isLeaving_, true)) co_return;
        SessionData::Delete(TUTORIAL_TITLE_RECOMMEND);
        // Not waited for, so the story isn't delayed. Title 12 is logged as "TITLE_RECOMMEND :
        // title_id=12".
        Start(LogCallDao::DoLogCallPostAPI(fmt::format(Message::TapTitleRecommend, titleId),
                                           LogCallDao::LOG_TYPE::TAPLOG));
        co_await FirstSteps::BeginPrologue(titleId);
    }

    // Guards only the start of the prologue; the guide can be opened more than once.
    bool isLeaving_ = false;
};

const auto type = ComponentType<TitleRecommendPopup>("TitleRecommendPopup")
                      .Method("ShowTutorialInfo", &TitleRecommendPopup::ShowTutorialInfo);

}  // namespace
