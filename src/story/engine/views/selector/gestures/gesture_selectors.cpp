/*
 * Connects the parts of a question that is answered by a gesture, through events that they share.
 * Choose() fires a selector's number, and the selectors of that gesture, the timer and the result
 * pass it to their animators. When the timer's animation reaches its TimeUp clip, the selectors
 * and the result are told in the same way. The result's own animation then leads to the clip
 * CompleteAll, at which the answer goes to NSelectorController.
 */
#include "story/engine/views/selector/gestures/gesture_selectors.h"

#include "core/sound/built_in_sounds.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "platform/sound/audio_source.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine::Selector {
namespace {

// Both the name of the timer's clip and the name of an animator parameter, so the animators must
// use the same text.
constexpr char TIMEUP[] = "TimeUp";
constexpr char COMPLETEALL[] = "CompleteAll";
constexpr int SELECTED = 1, NOT_SELECTED = 2;

struct Events {
    std::array<Event<int>, 3> OnSelected;  // indexed by gesture
    Event<> OnTimeUp;
};
RunState<Events> events;

// Listens to all gestures, so that the caller needn't know which one the question uses.
void OnAnySelection(const Component& owner, const std::function<void(int)>& act) {
    for (Event<int>& selected : events->OnSelected) selected.Add(&owner, act);
}

Animator& AnimatorOf(const Component& component) { return *component.Get<Animator>(); }

}  // namespace

void Selectorbase::OnCreate() {
    // An animator that was set through the field is kept.
    if (!animator_) animator_ = Get<Animator>();
    const auto tell = [this](const char* name, int value) {
        if (animator_) animator_->Set(name, value);
    };
    // The selector that fired hears this too. If number 1 is chosen, selector 1 gets SELECTED and
    // selector 0 gets NOT_SELECTED. All of them are then decided, so the first choice wins.
    events->OnSelected[static_cast<std::size_t>(GetGesture())].Add(this, [this, tell](int number) {
        isDecided_ = true;
        tell("Selected", number == _Number ? SELECTED : NOT_SELECTED);
    });
    events->OnTimeUp.Add(this, [this, tell] {
        isDecided_ = true;
        tell(TIMEUP, 1);
    });
}

void Selectorbase::Choose() const {
    if (!isDecided_) events->OnSelected[static_cast<std::size_t>(GetGesture())].Fire(_Number);
}

void DraggableSelector::OnCreate() {
    // Comes first, because the animator and the events are needed even without an object to drag.
    Selectorbase::OnCreate();
    if (!_DragObject) return;
    const auto tell = [this](int isDragged) {
        if (animator_) animator_->Set("Dragging", isDragged);
    };
    _DragObject->OnDragging.Add(this, [tell] { tell(1); });
    _DragObject->OnDragEnd.Add(this, [tell] { tell(0); });
    // The choice waits until the object has sprung back, so a canceled drag chooses nothing.
    _DragObject->OnBackComplete.Add(this, [this] { Choose(); });
}

void TimerAnimation::OnCreate() {
    OnAnySelection(*this, [this](int number) { AnimatorOf(*this).Set("SelectNumber", number); });
}

void TimerAnimation::OnUpdate() {
    // The clip can last for many frames, but the event must fire once.
    if (isNotify_ || AnimatorOf(*this).ClipName() != TIMEUP) return;
    isNotify_ = true;
    events->OnTimeUp.Fire();
}

void AnswerReporter::ReportAnswer(int number) {
    auto* selector = NSelectorController::Singleton();
    // ResultAnimController calls this in each frame while its last clip plays, so only the first
    // call may pass.
    if (std::exchange(isAnswered_, true) || !selector) return;
    selector->Hide();  // first, because the answer may show the next question immediately
    selector->SelectChoice(number);
}

void ResultAnimController::OnCreate() {
    OnAnySelection(*this, [this](int number) {
        selectedNumber_ = number;
        AnimatorOf(*this).Set("SelectNumber", number);
    });
    events->OnTimeUp.Add(this, [this] { AnimatorOf(*this).Set(TIMEUP, 1); });
}

void ResultAnimController::OnUpdate() {
    // If time runs out before a selection, the initial value of `selectedNumber_` is reported.
    if (AnimatorOf(*this).ClipName() == COMPLETEALL) ReportAnswer(selectedNumber_);
}

// Enabling the component is the trigger, so the sound plays again whenever it is switched on.
void AudioData::OnEnable() { GetOrAdd<AudioSource>()->PlayOnce(BuiltInSounds::Load(clip_)); }

static const auto sound = ComponentType<AudioData>("Selector.AudioData").Field("clip", &AudioData::clip_);
static const auto draggable = ComponentType<DraggableSelector>("Selector.DraggableSelector")
                                  .Field("number", &DraggableSelector::_Number)
                                  .Field("animator", &DraggableSelector::animator_)
                                  .Field("dragObject", &DraggableSelector::_DragObject);
static const auto flickable =
    ComponentType<FlickableSelector>("Selector.FlickableSelector").BasedOn<DraggableSelector>();
static const auto tappable = ComponentType<TappableSelector>("Selector.TappableSelector")
                                 .Field("number", &TappableSelector::_Number)
                                 .Field("animator", &TappableSelector::animator_)
                                 .Method("OnSelect", &TappableSelector::OnSelect);
static const auto timer = ComponentType<TimerAnimation>("Selector.TimerAnimation");
static const auto result = ComponentType<ResultAnimController>("Selector.ResultAnimController");

}  // namespace ScriptEngine::Selector
