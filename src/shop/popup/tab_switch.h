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
    void AddTab(Tab tab);
    // `scroll` contains the lists. It fades when the tab changes.
    void SetScroll(Ref<ScrollView> scroll) { scroll_ = scroll; }
    void SetBar(Ref<Object> bar) { bar_ = bar; }

    // Opens the tab with this ID; an unknown ID opens the first tab. Does nothing while the tabs are
    // changing.
    void Choose(int id);
    std::optional<int> Chosen() const;  // ID of the open tab; nothing before the first choice

protected:
    void OnDisable() override;

private:
    Task<> Change(const Tab* next);
    void Highlight(const Tab& tab, bool isChosen) const;
    void ShowList(const Tab& next);

    std::vector<std::unique_ptr<Tab>> tabs_;
    const Tab *chosen_ = nullptr, *next_ = nullptr;  // next_: null unless the tab is changing
    Ref<Object> bar_;
    Ref<ScrollView> scroll_;
};
