#pragma once

#include "engine/motion/bones.h"

namespace eng {

class Canvas;

// How a figure's bones stand at one moment: first what the animations say of each, then, once it is solved, where that
// puts them. A skeleton keeps one; only this folder includes it.
class Pose {
 public:
  struct Placed {  // in the figure
    Vec2 at, x{1, 0}, y{0, 1};
  };

  void rest(const Bones&);
  void apply(const Bones::Clip&, float second);  // over what it moves
  void blendFrom(const Pose&, float share);      // 0: all as the other one
  void solve(const Bones&, size_t skin);         // skin: 0 is none
  bool empty() const { return m_values.empty(); }

  const Placed& placed(size_t bone) const { return m_solved[bone].placed; }
  void draw(const Bones&, Canvas&) const;

 private:
  using Values = std::array<float, Bones::Channels>;
  struct Solved {
    Placed placed;
    const Ref<Picture>* picture = nullptr;  // one of the figure's
    Color color;
  };
  Placed bent(const Bones::Bone&, size_t bone, Vec2 at) const;
  void drawStrip(const Bones::Bone&, size_t bone, Canvas&) const;

  std::vector<Values> m_values;
  std::vector<Solved> m_solved;
};

}  // namespace eng
