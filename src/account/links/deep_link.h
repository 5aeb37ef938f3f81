// A link that opens a part of the app, such as "pirou://title/12/gstory/34". Any scheme is accepted, and any
// text after the known part.
#pragma once

struct DeepLink {
    // The link's target, with an example of the link.
    enum class Target {
        None,
        Reward,   // "reward/code"
        Story,    // "title/12/gstory/34": a story on its title's page
        Title,    // "title/12"
        SeeMore,  // "home/4/layout/9": all stories of a list on the home screen
        Home,     // "home/4": a tab of the home screen
    };

    Target target = Target::None;
    std::string rewardCode;
    // The link's numbers, such as 12 and 34 above. If the link has only one, both are equal. 0 if they are
    // missing or invalid.
    int firstId = 0, secondId = 0;

    static DeepLink Parse(std::string_view text);
};
