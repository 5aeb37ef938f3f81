// What the engine tells the app and asks it. Each entry can be replaced at any time; one that nobody sets
// does nothing, so that a story also runs by itself.
#pragma once

#include "story/engine/site/config.h"
#include "story/engine/site/finish_setting.h"
#include "story/engine/site/text_progress.h"
#include "story/model/units/block_data.h"

namespace ScriptEngine {

using ConfigHandler = std::function<void(const std::shared_ptr<Config>&)>;
using ShowDialogHandler = std::function<void(bool show)>;
using TextProgressHandler = std::function<void(const std::shared_ptr<TextProgress>&)>;
using ShowSelectorHandler =
    std::function<void(const std::shared_ptr<ArticleSelector>&, const SelectChoiceHandler& choose)>;
using SetTextOptionHandler = std::function<void(float speed, float wait, const Color& board)>;
using PlayMovieHandler =
    std::function<void(const std::shared_ptr<ArticleMovie>&, const std::function<void()>& done)>;
using ScriptMilestoneHandler =
    std::function<void(const OptionalText& script, int sheetNumber, const OptionalText& label)>;
using AlarmHandler = std::function<void(const std::shared_ptr<ArticleAlarm>&)>;
using ShowTextHandler = std::function<void(const std::shared_ptr<ArticleText>&)>;

struct DelegateEngine2Site {
    template <class... Args>
    static void Nothing(Args...) {}

    // The script that GotoScenarioId names isn't on the device: fetch it into TempDir. Called in each frame
    // until it is there.
    ConfigHandler OnBeforeLoadScript = Nothing<const std::shared_ptr<Config>&>;
    ConfigHandler OnAfterLoadScript = Nothing<const std::shared_ptr<Config>&>;
    // The script that ScenarioId names was there, but it can't be read. It has been deleted, and the engine
    // waits for another one or for the end of the run.
    ConfigHandler OnFailedLoadScript = Nothing<const std::shared_ptr<Config>&>;
    // The story is over: name the next script in GotoScenarioId, or finish.
    ConfigHandler OnEndScript = Nothing<const std::shared_ptr<Config>&>;
    std::function<void(const FinishSetting&)> OnDispatchFinishSetting = Nothing<const FinishSetting&>;
    ConfigHandler OnGotoAnotherScene = Nothing<const std::shared_ptr<Config>&>;  // once per run: leave

    ShowDialogHandler OnShowLoading = Nothing<bool>;
    TextProgressHandler OnShowForward = Nothing<const std::shared_ptr<TextProgress>&>;  // null: hide it
    ShowDialogHandler OnShowBackward = Nothing<bool>;
    ShowDialogHandler OnShowSkip = Nothing<bool>;
    // The story stands still until `choose` gets the index of the choice.
    ShowSelectorHandler OnShowSelector =
        Nothing<const std::shared_ptr<ArticleSelector>&, const SelectChoiceHandler&>;
    SetTextOptionHandler OnSetTextOption = Nothing<float, float, const Color&>;
    // With each step; null when it has no movie. `done` goes on with the story.
    PlayMovieHandler OnPlayMovie =
        Nothing<const std::shared_ptr<ArticleMovie>&, const std::function<void()>&>;
    ScriptMilestoneHandler OnMarkScriptMilestone = Nothing<const OptionalText&, int, const OptionalText&>;
    AlarmHandler OnCheckScriptAlarm = Nothing<const std::shared_ptr<ArticleAlarm>&>;

    ShowTextHandler OnShowText = Nothing<const std::shared_ptr<ArticleText>&>;  // null: hide the text box
    // Completes the text. True when it was complete before: the story goes on.
    std::function<bool()> OnShowFullText = [] { return true; };
    std::function<bool()> IsFullTextShown = [] { return true; };
    std::function<void()> OnHideText = Nothing<>;
    // The reader has tapped. True when the tap was for the app.
    std::function<bool()> OnPressAnywhere = [] { return false; };

    std::function<void(const NovelBlockData&)> OnShowNovelBlock = Nothing<const NovelBlockData&>;
    std::function<void(const ChatBlockData&)> OnShowChatBlock = Nothing<const ChatBlockData&>;
    std::function<bool()> NeedsWaitPlayScript = [] { return false; };  // true: start no story yet
};

}  // namespace ScriptEngine
