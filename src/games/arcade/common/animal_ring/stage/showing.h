#pragma once

#include "engine/motion/clips.h"
#include "engine/motion/skeleton.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

// Small words that the stage, the shows and the panels use.
namespace animal_ring {

using lamp_ring::fadeTo, lamp_ring::numbered, lamp_ring::showPicture;

inline Color hueOf(int color) {  // of a SYMBOL_COLOR; white for any other
  constexpr Color kHues[] = {{1, 0, 0, 1}, {0, 1, 0, 1}, {1, 0.9215686f, 0.01568628f, 1}};
  return size_t(color - 1) < std::size(kHues) ? kHues[color - 1] : Color{};
}

inline void showSprite(Image& image, std::string_view nameInAtlas) {  // an empty name hides it
  showPicture(image, nameInAtlas.empty() ? nullptr : image.atlas->find(nameInAtlas));
}

inline void replay(Clips& clips, std::string_view name = {}) {  // shows its object, too
  clips.object().setActive(true);
  clips.stop();
  clips.play(name);
  clips.step(0);
}

inline Routine played(Ref<Clips> clips, std::string name) {
  replay(*clips, name);
  while (clips->playing()) co_await frame();
}

inline void showFigure(Skeleton& figure, Ref<Bones> bones, bool isGold = false) {  // none hides it
  figure.bones = bones;
  figure.skin = isGold ? "gold" : "";
  figure.setEnabled(bool(bones));
  figure.reload();
}

inline Routine acted(Ref<Skeleton> figure, std::string name) { co_await seconds(figure->play(0, name, false).length); }

inline void flash(Object& effect) { effect.setActive(false), effect.setActive(true); }  // its particles begin anew

}  // namespace animal_ring
