// Lets the footer switch the tabs of the new home screen, among them the rankings and the search. The home
// screen's controller implements this interface.
#pragma once

#include "platform/enum_names.h"
#include "platform/run_state.h"

class HomeTabs {
public:
    // VIP: the reader's room. FEATURE: the main tab.
    enum class TAB { DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE };
    BOOST_DESCRIBE_NESTED_ENUM(TAB, DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE)
    // The tab that is open, or was open when the reader left the home. DEFAULT on the older home screen,
    // which has no such tabs.
    static inline RunState<TAB> nowSelectTab;

    virtual ~HomeTabs() = default;
    virtual void SelectTab(TAB tab) = 0;  // opens the tab without loading the scene again
};
