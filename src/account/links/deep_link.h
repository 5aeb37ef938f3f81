// A link into the app: "pirou://title/12/gstory/34". Any scheme will do, and anything may follow.
#pragma once

struct DeepLink {
    enum class Target {
        None,
        Reward,   // "reward/code"
        Story,    // "title/12/gstory/34": a story on its title's page
        Title,    // "title/12"
        SeeMore,  // "home/4/layout/9": a whole list of the home
        Home,     // "home/4": one of its tabs
    };

    Target target = Target::None;
    std::string code;            // of a reward
    int number = 0, detail = 0;  // below 1: it leads nowhere

    static DeepLink Read(std::string_view text);
};
