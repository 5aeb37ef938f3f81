#include "story/engine/views/selector/gestures/gesture_selectors.h"

#include "core/sound/built_in_sounds.h"
#include "platform/run_state.h"
#include "platform/scene/types.h"
#include "platform/sound/audio_source.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine::Selector {
namespace {

constexpr char TIMEUP[] = "TimeUp";
constexpr char COMPLETEALL[] = "CompleteAll";
constexpr int SELECTED = 1, NOT_SELECTED = 2;

struct Events {
    std::array<Event<int>, 3> OnSelected;  // by the way of choosing
    Event<> OnTimeUp;
};
RunState<Events> events;

void OnAnySelection(const Component& owner, const std::function<void(int)>& act) {
    for (Event<int>& selected : events->OnSelected) selected.Add(&owner, act);
}

Animator& AnimatorOf(const Component& component) { return *component.Get<Animator>(); }

}  // namespace

void Selectorbase::OnCreate() {
    if (!_animator) _animator = Get<Animator>();
    const auto tell = [this](const char* name, int value) {
        if (_animator) _animator->Set(name, value);
    };
    events->OnSelected[static_cast<std::size_t>(GetWay())].Add(this, [this, tell](int number) {
        isDecided_ = true;
        tell("Selected", number == _Number ? SELECTED : NOT_SELECTED);
    });
    events->OnTimeUp.Add(this, [this, tell] {
        isDecided_ = true;
        tell(TIMEUP, 1);
    });
}

void Selectorbase::Choose() const {
    if (!isDecided_) events->OnSelected[static_cast<std::size_t>(GetWay())].Fire(_Number);
}

void DraggableSelector::OnCreate() {
    Selectorbase::OnCreate();
    if (!_DragObject) return;
    const auto tell = [this](int isDragged) {
        if (_animator) _animator->Set("Dragging", isDragged);
    };
    _DragObject->OnDragging.Add(this, [tell] { tell(1); });
    _DragObject->OnDragEnd.Add(this, [tell] { tell(0); });
    _DragObject->OnBackComplete.Add(this, [this] { Choose(); });
}

void TimerAnimation::OnCreate() {
    OnAnySelection(*this, [this](int number) { AnimatorOf(*this).Set("SelectNumber", number); });
}

void TimerAnimation::OnUpdate() {
    if (_isNotify || AnimatorOf(*this).State() != TIMEUP) return;
    _isNotify = true;
    events->OnTimeUp.Fire();
}

void ResultAnimController::OnCreate() {
    OnAnySelection(*this, [this](int number) {
        _selectedNumber = number;
        AnimatorOf(*this).Set("SelectNumber", number);
    });
    events->OnTimeUp.Add(this, [this] { AnimatorOf(*this).Set(TIMEUP, 1); });
}

void ResultAnimController::OnUpdate() {
    if (_isNotify || AnimatorOf(*this).State() != COMPLETEALL) return;
    _isNotify = true;
    auto* selector = NSelectorController::Singleton();
    if (!selector) return;
    selector->Hide();  // first: the answer may lead to the next question at once
    selector->SelectChoice(_selectedNumber);
}

void AudioData::OnEnable() { GetOrAdd<AudioSource>()->PlayOnce(BuiltInSounds::Load(_clip)); }

static const auto sound = ComponentType<AudioData>("Selector.AudioData").Field("clip", &AudioData::_clip);
static const auto draggable = ComponentType<DraggableSelector>("Selector.DraggableSelector")
                                  .Field("number", &DraggableSelector::_Number)
                                  .Field("animator", &DraggableSelector::_animator)
                                  .Field("dragObject", &DraggableSelector::_DragObject);
static const auto flickable =
    ComponentType<FlickableSelector>("Selector.FlickableSelector").BasedOn<DraggableSelector>();
static const auto tappable = ComponentType<TappableSelector>("Selector.TappableSelector")
                                 .Field("number", &TappableSelector::_Number)
                                 .Field("animator", &TappableSelector::_animator)
                                 .Method("OnSelect", &TappableSelector::OnSelect);
static const auto timer = ComponentType<TimerAnimation>("Selector.TimerAnimation");
static const auto result = ComponentType<ResultAnimController>("Selector.ResultAnimController");

}  // namespace ScriptEngine::Selector
