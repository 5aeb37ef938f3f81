// Callbacks from the engine to the app ("site"). Each can be replaced at any time. Callbacks that the app
// doesn't set do nothing or use the engine's own views, so that a story can also run without an app.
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
    static void DoNothing(Args...) {}

    // Downloads the script GotoScenarioId to TempDir. Called in each frame until the script is there.
    ConfigHandler OnBeforeLoadScript = DoNothing<const std::shared_ptr<Config>&>;
    // Called when the script has loaded. Its first text isn't shown yet.
    ConfigHandler OnAfterLoadScript = DoNothing<const std::shared_ptr<Config>&>;
    // Called after the script ScenarioId couldn't be read, and was deleted. The engine waits for another
    // script, or for the end of the run.
    ConfigHandler OnFailedLoadScript = DoNothing<const std::shared_ptr<Config>&>;
    // Called at the end of the story: set the next script in GotoScenarioId, or end the run.
    ConfigHandler OnEndScript = DoNothing<const std::shared_ptr<Config>&>;
    // Called when the reader leaves the story.
    std::function<void(const FinishSetting&)> OnDispatchFinishSetting = DoNothing<const FinishSetting&>;
    // Called when the run has ended: leave the scene.
    ConfigHandler OnGotoAnotherScene = DoNothing<const std::shared_ptr<Config>&>;

    ShowDialogHandler OnShowLoading = DoNothing<bool>;  // shows or hides the spinner while a story loads
    // Shows the icon for automatic reading; null hides it.
    TextProgressHandler OnShowForward = DoNothing<const std::shared_ptr<TextProgress>&>;
    ShowDialogHandler OnShowBackward = DoNothing<bool>;  // shows or hides the icon for going back
    ShowDialogHandler OnShowSkip = DoNothing<bool>;      // shows or hides the icon for skipping
    // Shows a question. The story waits until `choose` is called with the index of the choice.
    ShowSelectorHandler OnShowSelector =
        DoNothing<const std::shared_ptr<ArticleSelector>&, const SelectChoiceHandler&>;
    // Sets the reading speed and the text box's colour. `speed` is in letters per second. `wait` is the pause
    // after a text: the time for typing this many letters.
    SetTextOptionHandler OnSetTextOption = DoNothing<float, float, const Color&>;
    // Plays the movie of the current step, then calls `done`, which continues the story. Null: the step has
    // no movie. Not called at questions.
    PlayMovieHandler OnPlayMovie =
        DoNothing<const std::shared_ptr<ArticleMovie>&, const std::function<void()>&>;
    // Called when the reader has gone to the next step of the story. `script` is always none.
    ScriptMilestoneHandler OnMarkScriptMilestone = DoNothing<const OptionalText&, int, const OptionalText&>;
    // Receives the story's message for the app, after the text of the same step and the pause that follows.
    AlarmHandler OnCheckScriptAlarm = DoNothing<const std::shared_ptr<ArticleAlarm>&>;

    ShowTextHandler OnShowText = DoNothing<const std::shared_ptr<ArticleText>&>;  // null hides the text box
    // Shows the rest of the text. Returns true if the text and the pause after it were already over, so that
    // the story continues.
    std::function<bool()> OnShowFullText = [] { return true; };
    std::function<bool()> IsFullTextShown = [] { return true; };  // whether text and pause are over
    std::function<void()> OnHideText = DoNothing<>;               // hides the text box without an animation
    // Called when the reader taps the stage. Return true if the app has handled the tap.
    std::function<bool()> OnPressAnywhere = [] { return false; };

    // Show all steps up to the next question, in stories that are a scrolling list.
    std::function<void(const NovelBlockData&)> OnShowNovelBlock = DoNothing<const NovelBlockData&>;
    std::function<void(const ChatBlockData&)> OnShowChatBlock = DoNothing<const ChatBlockData&>;
    std::function<bool()> NeedsWaitPlayScript = [] { return false; };  // true: the script must not start yet
};

}  // namespace ScriptEngine
