// Lets the footer switch the tabs of the renewed home, which has ranking and search as tabs. The home's
// controller implements it.
#pragma once

#include "platform/enum_names.h"
#include "platform/run_state.h"

class HomeTabs {
public:
    enum class TAB { DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE };
    BOOST_DESCRIBE_NESTED_ENUM(TAB, DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE)
    static inline RunState<TAB> nowSelectTab;  // kept when the scene changes; DEFAULT in the older home

    virtual ~HomeTabs() = default;
    virtual void SelectTab(TAB tab) = 0;  // doesn't load the scene again
};
