#include <regex>

#include "platform/files/files.h"
#include "platform/scene/layout.h"
#include "platform/scene/layout_builder.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

// Finds the layouts that other layouts include. They may be incomplete, because the layout around them
// defines texts such as "{caption}" and methods.
std::set<std::string> FindParts() {
    static const std::regex include("layout=\"([^\"{]+)\"");
    std::set<std::string> parts;
    for (const auto& file : std::filesystem::recursive_directory_iterator(SourceFolder() / "assets")) {
        if (file.path().extension() != ".xml") continue;
        const std::string text = Files::Read(file.path()).value_or("");
        for (std::sregex_iterator found(text.begin(), text.end(), include), end; found != end; ++found)
            parts.insert((*found)[1]);
    }
    return parts;
}

// Builds layouts inside a hidden object: everything is created and set, but no callbacks run.
class LayoutsTest : public Screen {
protected:
    LayoutsTest() {
        hidden_->SetShown(false);
        hidden_->Add<PopupPanel>();  // popups need it to close
    }

    void Build(const std::filesystem::path& file) {
        pugi::xml_document document;
        ASSERT_TRUE(document.load_file(file.c_str())) << file;
        const std::string name = file.filename();
        LayoutBuilder::ExpandIncludes(document, name);
        const pugi::xml_node top = document.document_element();
        if (std::string_view(top.name()) != "scene") {
            LayoutBuilder(name).Instantiate(top, hidden_);
        } else {
            for (const pugi::xml_node& element : top.children()) {
                if (element.type() == pugi::node_element) LayoutBuilder(name).Instantiate(element, hidden_);
            }
        }
        MakeTemplates();
        hidden_->DestroyChildren();
    }

private:
    void MakeTemplates() {
        std::set<const Template*> made;  // a template may contain other templates
        for (bool isNew = true; std::exchange(isNew, false);) {
            for (const Template* each : hidden_->All<Template>(SearchScope::All)) {
                if (!made.insert(each).second) continue;
                each->Make();
                isNew = true;
            }
        }
    }
    Object* hidden_ = Object::Create("Hidden", Root());
};

// Checks types, fields, methods and pictures. A missing one is logged, which fails the test.
TEST_F(LayoutsTest, ReferOnlyToExistingTypesMethodsAndPictures) {
    int count = 0;
    const std::set<std::string> parts = FindParts();
    for (const char* folder : {"assets/scenes", "assets/prefabs"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(SourceFolder() / folder)) {
            const auto name = file.path().lexically_relative(SourceFolder() / folder).replace_extension();
            if (file.path().extension() != ".xml" || parts.contains(name.generic_string())) continue;
            Build(file);
            ++count;
        }
    }
    EXPECT_GT(count, 10);
}

}  // namespace
