/*
 * Turns a file of written models into named recipes for pictures. ModelPictures expands each model
 * once per level and wraps it in a recipe, and the drawing waits until that recipe's maker runs.
 * The maker loads the emblems from the saved results, builds the mesh and photographs it.
 */
#include "models/ModelPictures.h"

#include "models/Photograph.h"
#include "sprites/EmojiIcon.h"

namespace tarvello::tools {
namespace {

constexpr float MapPixelsPerUnit = 72;
constexpr float IconDraftPixelsPerUnit = 150;

void CollectEmoji(const Statement& statement, Recipes& emoji) {
    if (statement.Verb == "emblem" && !emoji.contains(statement.Word(3))) {
        const Statement row{statement.Place, "emblem", {statement.Word(3)}, {{"size", "64"}}};
        emoji.emplace(statement.Word(3), EmojiIcon(row));
    }
    for (const Statement& inner : statement.Body) CollectEmoji(inner, emoji);
}

Picture Draw(const Statement& model, const Emblems& emblems) {
    const Mesh mesh = BuildMesh(model.Body, emblems);
    if (mesh.Triangles.empty()) model.Fail("this model is empty");
    if (model.Verb == "icon") {
        return {.Pixels = Photograph(mesh, IconDraftPixelsPerUnit, {}).Pixels.Squared(IconSize),
                .PixelsPerUnit = IconPixelsPerUnit};
    }
    const std::vector<float> cells = model.EvaluateList(model.Option("size", "0"));
    // One number makes a square, as it is both front and back.
    const glm::vec2 size{cells.front(), cells.back()};
    // With `size=2` and `pivot=0.5` the view runs from -1 to 1 on both axes.
    const glm::vec2 corner = -size * model.Number("pivot", 0);
    Picture picture = Photograph(mesh, model.Number("detail", MapPixelsPerUnit), {corner, corner + size});
    picture.Pixels = picture.Pixels.Sharpened();
    return picture;
}

Recipe ModelPicture(Statement model) {
    Recipes emoji;
    // Has to come before the model is moved away below.
    CollectEmoji(model, emoji);
    const auto shared = std::make_shared<const Statement>(std::move(model));
    return {shared->Text(), std::move(emoji), [shared](const Results& saved) {
                Emblems emblems;
                // Results bear the names of their ingredients, here the emoji, by which the
                // sculptor looks emblems up.
                for (const auto& [name, bytes] : saved) emblems[name] = Picture::Load(bytes).Pixels;
                return Draw(*shared, emblems).Save();
            }};
}

}  // namespace

std::vector<std::pair<std::string, Recipe>> ModelPictures(const Path& file, PartLibrary library) {
    std::vector<std::pair<std::string, Recipe>> pictures;
    // Learn sees the whole file first, so a model may use a part written further down. `library`
    // is a copy, and what it learns here stays out of the caller's.
    for (const Statement& written : library.Learn(ReadScript(file))) {
        if (written.Verb != "model" && written.Verb != "icon") written.Fail("expected a model, an icon or a part");
        written.AllowOnly("size pivot levels detail");
        for (int level = 0; level < written.Number("levels", 1); ++level) {
            Statement model = library.Expand(written, {{"level", std::to_string(level)}});
            // Read after Expand, so `mill_$level` with `levels=2` gives mill_0 and mill_1.
            const std::string name = model.Word(0);
            pictures.emplace_back(name, ModelPicture(std::move(model)));
        }
    }
    return pictures;
}

}  // namespace tarvello::tools
