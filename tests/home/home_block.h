// Creates single blocks of the home for tests.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "platform/scene/layout.h"

inline Object& PlaceBlock(const char* layout) {
    Object& object = *Layout::Load(fmt::format("Prefabs/Scene/Home/Layout/{}", layout))
                          ->Instantiate(Object::Find("MainCamera"));
    object.SetPosition(0, 300);
    return object;
}

inline Object& PlaceBlock(const char* layout, const HomeBlockContent& content) {
    Object& object = PlaceBlock(layout);
    auto* block = object.Get<IHomeBanner>();
    block->SetLayoutData(content.layout);
    block->Start(block->Fill(content));
    return object;
}

inline MHomeLayoutBannerDao::List Entries(const std::vector<int>& stories, int titleId = 1) {
    MHomeLayoutBannerDao::List entries;
    for (const int story : stories) {
        MHomeLayoutBannerDto entry;
        entry.gstoryId = story;
        entry.titleId = titleId;
        entries.push_back(std::make_shared<const MHomeLayoutBannerDto>(std::move(entry)));
    }
    return entries;
}

inline HomeBlockContent BlockContent(E_HomeLayoutType type, std::string label, std::string name = "") {
    MHomeLayoutDto record;
    record.homeLayoutId = 120;
    record.homeLayoutType = type;
    record.name = std::move(name);
    record.displayLabel = std::move(label);
    return {.layout = std::make_shared<MHomeLayoutDto>(record)};
}
