// Base class for tests with a stage on the screen, built as in the app.
#pragma once

#include "story/engine/loop/stage.h"
#include "tests/story/engine/stage/units.h"
#include "tests/support/screen.h"

namespace ScriptEngine {

class StageRun : public Screen {
protected:
    // The story has the pictures "bookshop", "ren", "ren-laugh" and "mio".
    explicit StageRun(PixelSize size = {800, 450});

    void Show(const std::map<FarType, std::shared_ptr<ArticleImage>>& images) const;

    Stage& GetStage() const { return *stage_; }
    std::shared_ptr<Config> config_ = std::make_shared<Config>();

private:
    Ref<Stage> stage_;
};

}  // namespace ScriptEngine
