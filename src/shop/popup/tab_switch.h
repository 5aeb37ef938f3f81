// Tabs whose lists take each other's place: a plate slides to the chosen tab, and the lists fade.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

class TabSwitch : public Component {
public:
    struct Tab {
        int id;
        Ref<Object> button, list;
        std::function<Task<>()> load;  // what the list shows, where that takes time
    };
    void Add(Tab tab);
    void SetScroll(Ref<ScrollView> scroll) { scroll_ = scroll; }
    void SetBar(Ref<Object> bar) { bar_ = bar; }

    // Nothing happens while a change is under way. An unknown id chooses the first tab.
    void Choose(int id);
    std::optional<int> Chosen() const;  // none before the first

protected:
    void OnDisable() override;

private:
    Task<> Change(const Tab* next);
    void Mark(const Tab& tab, bool isChosen) const;
    void Show(const Tab& next);

    std::vector<std::unique_ptr<Tab>> tabs_;
    const Tab *chosen_ = nullptr, *next_ = nullptr;  // next: a change runs
    Ref<Object> bar_;
    Ref<ScrollView> scroll_;
};
