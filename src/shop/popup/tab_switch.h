// Tabs that show one list at a time. A bar slides to the chosen tab, and the lists fade.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

class TabSwitch : public Component {
public:
    struct Tab {
        int id;  // passed to Choose()
        Ref<Object> button, list;
        std::function<Task<>()> load;  // fills the list before it is shown; may be empty
    };
    void Add(Tab tab);
    // `scroll` contains the lists. It fades when the tab changes.
    void SetScroll(Ref<ScrollView> scroll) { scroll_ = scroll; }
    void SetBar(Ref<Object> bar) { bar_ = bar; }  // `bar` slides to the chosen tab

    // Does nothing while the tabs are changing. An unknown ID chooses the first tab.
    void Choose(int id);
    std::optional<int> Chosen() const;  // nothing before the first choice

protected:
    void OnDisable() override;

private:
    Task<> Change(const Tab* next);                  // fades from the current list to the next
    void Mark(const Tab& tab, bool isChosen) const;  // highlights the tab's button, or not
    void Show(const Tab& next);                      // shows this tab's list

    std::vector<std::unique_ptr<Tab>> tabs_;
    const Tab *chosen_ = nullptr, *next_ = nullptr;  // next_: set while the tabs are changing
    Ref<Object> bar_;                                // slides to the chosen tab
    Ref<ScrollView> scroll_;                         // contains the lists
};
