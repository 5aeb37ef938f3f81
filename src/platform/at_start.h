// What a feature does at each start of the app, before the first screen: it binds what lower floors ask of
// it. It stands in the feature's own bindings.cpp, and `grep -r AtStart src` shows who binds what:
//
//     const AtStart bindings([] { upperFloors->ReconnectHome = HomeCommonDao::ReConnect; });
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
