// A block of the home by itself, for its tests.
#pragma once

#include "home/screen/layout/home_block.h"
#include "platform/scene/layout.h"

inline Object& PlaceBlock(const char* layout) {
    Object& object = *Layout::Load(fmt::format("Prefabs/Scene/Home/Layout/{}", layout))
                          ->Instantiate(Object::Find("MainCamera"));
    object.SetPosition(0, 300);
    return object;
}

inline HomeBlockContent BlockContent(int type, std::string label, std::string name = "") {
    MHomeLayoutDto record;
    record.homeLayoutId = 120;
    record.homeLayoutType = type;
    record.name = std::move(name);
    record.displayLabel = std::move(label);
    return {.layout = std::make_shared<MHomeLayoutDto>(record)};
}
