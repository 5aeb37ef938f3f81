// Runs a function at each start of the app, before the first screen. Features use it, mostly in their
// bindings.cpp, to set the callbacks with which lower layers call them. `grep -r AtStart src` lists them all:
//
//     const AtStart bindings([] { featureHooks->ResetHome = HomeCommonDao::ReConnect; });
#pragma once

class AtStart {
public:
    explicit AtStart(std::function<void()> action) { All().push_back(std::move(action)); }

    static void Run() {
        for (const auto& action : All()) action();
    }

private:
    static std::vector<std::function<void()>>& All() {
        static std::vector<std::function<void()>> all;
        return all;
    }
};
