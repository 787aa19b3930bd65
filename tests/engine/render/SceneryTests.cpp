// A battle as it may look, put together from the game's sprites.
#include "tests/engine/render/PictureTest.h"

#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/SpriteRenderer.h"

#include <glm/gtc/matrix_transform.hpp>

using namespace engine;

namespace {

// Places count from the top left of the picture, or from a figure's foot, with y down; turns go clockwise.
struct Part {
    // The name under which the assets know the sprite.
    const char* sprite;
    float x, y, degrees = 0;
};
using Parts = std::initializer_list<Part>;

// Lays a scene out in picture coordinates. Everything hangs below corner, and AddObject turns
// pixels counted downwards into local places of the world. Sprites of the same sorting order cover
// those added before them, so the order of the calls and of the entries in a list is the order
// from back to front.
class SceneryTest : public PictureTest {
protected:
    // The picture is 10.8 by 19.2 world units around the origin, so half of each leads to its top
    // left corner. The members of this class exist by the time this body runs.
    SceneryTest() : PictureTest({1080, 1920}) { corner.GetTransform().SetLocalPosition({-5.4f, 9.6f, 0}); }

    SceneObject& AddObject(SceneObject& parent, float x, float y, float degrees = 0) {
        SceneObject& object = scene.Create("", &parent);
        // The world counts y upwards and turns counterclockwise, so both y and the angle change
        // their sign. A place of 184, 1212 becomes 1.84, -12.12.
        object.GetTransform().SetLocalPosition(glm::vec3(x, -y, 0) * referenceUnit);
        object.GetTransform().SetLocalEulerAngles({0, 0, -degrees});
        return object;
    }
    SceneObject& Add(const Part& part, SceneObject& parent) {
        SceneObject& object = AddObject(parent, part.x, part.y, part.degrees);
        object.Add<SpriteRenderer>().SetSprite(&assets.Load<Sprite>(part.sprite));
        return object;
    }
    SceneObject& AddFigure(float x, float y, Parts parts) {
        SceneObject& figure = AddObject(corner, x, y);
        // The shadow lies behind the parts of all figures, which have the order 0, and not just
        // behind its own. It is still in front of the background at -2.
        Add({"fx-shadow", 0, 0}, figure).Get<SpriteRenderer>()->SetSortingOrder(-1);
        for (const Part& part : parts) Add(part, figure);
        return figure;
    }
    void AddBeam(glm::vec2 from, glm::vec2 to) {
        auto& beam = AddObject(corner, 0, 0).Add<LineRenderer>();
        beam.sprite = &assets.Load<Sprite>("fx-laser-beam");
        beam.width = 0.44f;
        // A line takes points of the world, not local ones. For 398, 556 the local point is 3.98,
        // -5.56, and the corner moves it to -1.42, 4.04.
        beam.from = corner.GetTransform().ToWorld(glm::vec3(from.x, -from.y, 0) * referenceUnit);
        beam.to = corner.GetTransform().ToWorld(glm::vec3(to.x, -to.y, 0) * referenceUnit);
        // Added after the beam, so that the glow covers its end.
        Add({"fx-laser-hit", to.x, to.y, 10}, corner);
    }

    void AddTower(float x, float y) {
        SceneObject& tower = AddFigure(x, y, {{"chassis", 0, -140}});
        for (const float wheel : {-98.0f, 0.0f, 98.0f}) Add({"wheel", wheel, -46}, tower);
        static constexpr std::pair<const char*, const char*> blocks[] = {{"block-metal", "saw-arm"},
                                                                         {"block-wood", "laser-gun"},
                                                                         {"block-metal", "plasma-gun"},
                                                                         {"block-wood", nullptr},
                                                                         {"block-wood", "laser-gun"}};
        // How high the stack is so far, negative because y goes down. Each block adds 110: the
        // five stand at -138, -248, -358, -468 and -578, and the hero at -688.
        float top = -138;
        for (const auto& [block, weapon] : blocks) {
            // From the third block on, at -358, the stack is set off by 3 pixels, so it does not
            // look perfectly straight.
            SceneObject& object = Add({block, top / 110 < -3 ? 3.0f : 0.0f, top}, tower);
            // The weapon is a child of its block, so its place counts from there. The gun on the
            // topmost block, at -578, is tilted upwards by 6 degrees, while the others point down
            // by 2.
            if (weapon) Add({weapon, 74, -55, top < -500 ? -6.0f : 2.0f}, object);
            // The blade is a part of its own, 98 further out than the start of the arm and drawn
            // over it.
            if (weapon && std::string_view(weapon) == "saw-arm") Add({"saw-blade", 74 + 98, -55}, object);
            top -= 110;
        }
        // These places count from the hero's foot, so the height of the stack is added to each.
        // The arm at the back comes first and the one in front last, with legs, torso and head
        // between them.
        for (const Part& part : Parts{{"hero-arm", 20, -76, -40},
                                      {"hero-leg", -17, -40},
                                      {"hero-leg", 12, -40},
                                      {"hero-torso", 0, -37},
                                      {"hero-head", 4, -90},
                                      {"hero-arm", -18, -76, 20}})
            Add({part.sprite, part.x, top + part.y, part.degrees}, tower);
    }
    // The head is chosen by the caller; the other parts are the same for each satyr.
    void AddSatyr(float x, float y, const char* head) {
        AddFigure(x, y,
                  {{"satyr-arm", -16, -74, 30},
                   {"satyr-leg", 13, -40},
                   {"satyr-leg", -9, -40},
                   {"satyr-torso", 0, -31},
                   {"satyr-arm", 20, -66, 60},
                   {head, -2, -72}});
    }
    // It is put together without AddFigure because something in the air gets no shadow at its
    // foot. The far wing comes first, smaller and turned, so that the body covers it.
    void AddFlyingEye(float x, float y) {
        SceneObject& eye = AddObject(corner, x, y);
        Add({"eye-wing", 20, -29, -40}, eye).GetTransform().SetLocalScale(glm::vec3(0.86f));
        Add({"eye-body", 0, 0}, eye);
        Add({"eye-wing", 29, -10}, eye);
    }

    // These are the assets in the source folder, so a changed drawing can change the colours that
    // the test expects.
    Assets assets{SOURCE_FOLDER "/assets"};
    SceneObject& corner = scene.Create("Corner");
};

TEST_F(SceneryTest, ABattleSceneShowsItsSpritesInTheirPlaces) {
    // The background goes behind the shadows at -1 and the figures at 0. Among themselves these
    // sprites keep the order of the list, with the sky at the very back.
    for (const Part& part : Parts{{"bg-sky", 0, 0},
                                  {"bg-hills", 0, 1144},
                                  {"bg-trees", 0, 1144},
                                  {"road", 0, 1144},
                                  {"fort-greek-body", 890, 1180}})
        Add(part, corner).Get<SpriteRenderer>()->SetSortingOrder(-2);
    AddSatyr(450, 1182, "satyr-head");
    AddSatyr(540, 1182, "satyr-head-2");
    AddTower(184, 1212);
    AddFigure(700, 1182,
              {{"minotaur-axe", 22, -98, 40},
               {"minotaur-arm", -50, -152, 20},
               {"minotaur-leg", 36, -68},
               {"minotaur-leg", -28, -68},
               {"minotaur-torso", 0, -58},
               {"minotaur-arm", 66, -150},
               {"minotaur-head", -14, -150}});
    AddFigure(820, 1246,
              {{"medusa-arm", -14, -82, 40}, {"medusa-body", 0, 0}, {"medusa-arm", 20, -80}, {"medusa-head", 0, -86}});
    AddSatyr(410, 1246, "satyr-head-3");
    AddSatyr(540, 1212, "satyr-head");
    AddSatyr(665, 1246, "satyr-head-2");
    AddFlyingEye(660, 520);
    AddFlyingEye(870, 390);
    AddBeam({398, 556}, {590, 530});
    AddBeam({385, 928}, {606, 956});
    Add({"fx-plasma-ball", 590, 780, -10}, corner);
    Add({"fx-explosion", 964, 1158}, corner);

    // The world and the display over it must go into one picture, since each Draw replaces the one
    // before. The display is painted last and so lies on top.
    Draw([this](Painter& painter) {
        renderers.Draw(painter);
        // The painter works in units from the bottom left, not in places below the corner, so y is
        // turned over here once more.
        const auto at = [](float x, float y) { return glm::translate(glm::mat4(1), {x, 1920 - y, 0}); };
        painter.DrawSprite(assets.Load<Sprite>("gold-frame"), at(24, 108), {});
        painter.DrawSprite(assets.Load<Sprite>("coin"), at(62, 108), {});
        painter.DrawText("1 240", {.size = 48, .outlineWidth = 5}, at(112, 124));
        const Colour strong = *Colour::Parse("#FFE14D"), critical = *Colour::Parse("#FF8A3A");
        painter.DrawText("48", {.size = 60, .colour = strong, .outlineWidth = 6}, at(524, 421));
        painter.DrawText("96!", {.size = 88, .colour = critical, .outlineWidth = 6}, at(834, 1046));
    });
    // A beam's core, a block's stripes, the chassis, the explosion's heart, a number.
    for (const auto& [x, y, colour] : {std::tuple(494, 543, "#FFFFFF"),
                                       {180, 850, "#FFC83A"},
                                       {200, 1100, "#EE5A3A"},
                                       {960, 1155, "#FFF9DC"},
                                       {900, 1010, "#FF8A3A"}})
        EXPECT_TRUE(Shows(x, y, colour));
}

}   // namespace
