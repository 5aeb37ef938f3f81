#include "app/tour/met_layouts.h"

#include <boost/algorithm/string/split.hpp>

#include "app/tour/view.h"
#include "platform/scene/layout_builder.h"
#include "platform/ui/widget.h"

namespace {

std::set<std::string> met;

// A plain one only holds others.
bool HasLooks(const Widget* widget) { return typeid(*widget) != typeid(Widget); }

bool IsInSight(const Widget* widget) {
    if (widget->ShownAlpha() <= 0) return false;
    const auto part = View::Of(widget->Host(), widget->Bounds());
    return part && part->seen.width > 0 && part->seen.height > 0;
}

// Waits beside what has been made from some files until there is something to see of it. What has no looks is
// met as soon as it is there.
class FirstSight : public Component {
public:
    std::set<std::string> files;

private:
    void OnLateUpdate() override {
        auto widgets = Host().All<Widget>(Scope::All);
        std::erase_if(widgets, std::not_fn(HasLooks));
        const bool isKnown = std::ranges::includes(met, files);
        if (!isKnown && !widgets.empty() && std::ranges::none_of(widgets, IsInSight)) return;
        met.merge(files);
        Remove();
    }
};

void Await(Object& top, const std::string& files) {
    std::set<std::string> names;
    boost::split(names, files, [](char letter) { return letter == ' '; });
    if (!std::ranges::includes(met, names)) top.GetOrAdd<FirstSight>()->files.merge(names);
}

}  // namespace

MetLayouts::MetLayouts() {
    met.clear();
    LayoutBuilder::made = Await;
}
MetLayouts::~MetLayouts() { LayoutBuilder::made = nullptr; }

const std::set<std::string>& MetLayouts::All() { return met; }
