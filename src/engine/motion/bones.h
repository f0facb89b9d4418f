#pragma once

#include "engine/draw/picture.h"
#include "engine/motion/keys.h"

namespace eng {

// A cut-out figure, with a picture on each bone, and its animations. art/lib/rig.py writes such files.
//
//   <Skeleton skins="level_1 level_2">
//     <bone name="fin" in="body" at="20 -14" picture="koi_fin"/>
//     <bone name="body" picture="koi_body" joints="8"/>
//     <bone name="jaw" in="body" at="70 -6" picture="koi_jaw"/>
//     <state name="SWIM" length="1.2" loops="true">
//       <wave of="body" field="bend" by="14"/> <wave of="fin" field="angles" by="25" lag="0.2" cycles="2"/>
//     </state>
//     <state name="BITE" length="0.6" events="0.3 snap">
//       <track of="jaw" field="angles" keys="0: 0; 0.3: 30 OutBack; 0.6: 0"/>
//     </state>
//   </Skeleton>
//
// Bones are drawn in the order of the file, with their picture's pivot where they stand. They may have `angles`,
// `scale` and `color` too, and `adds="true"` for light. With `joints` the picture is a strip that bends along its
// width, or with `along="y"` its height, and takes the bones in it along. A skin shows "koi_body@level_2" where that
// exists.
//
// Animations count on top of that rest pose: `at`, `angles`, `scale`, `color`, `alpha`, `picture` (a name, or none),
// `bend` (an arc of so many degrees) and `snake` (an S). Keys are written as an animator's. A wave swings by so much
// around what the tracks say, `cycles` times in a run, `lag` of a cycle late.
struct Bones : Asset {
  enum Channel : uint8_t { X, Y, Angle, Wide, High, Red, Green, Blue, Alpha, Bend, Snake, Shown, Channels };
  static constexpr int kNoPicture = -1;

  struct Bone {
    std::string name;
    int parent = -1, picture = kNoPicture, joints = 1;
    Vec2 at, scale{1, 1};
    float angle = 0;
    Color color;
    bool alongY = false, adds = false;
  };
  struct Move {                             // a track, or without keys a wave
    size_t bone = 0, first = 0, count = 0;  // of the channels
    std::vector<MotionKey> keys;
    std::array<float, 4> by{};
    float cycles = 1, lag = 0;
  };
  struct Clip {
    std::string name;
    float length = 0.5f;
    bool loop = false;
    std::vector<std::pair<float, std::string>> keys;  // named events by their second
    std::vector<Move> moves{};                        // the tracks first
  };

  std::vector<std::string> animations, skins;
  std::vector<Clip> clips;
  std::vector<Bone> bones;
  std::vector<size_t> parentsFirst;
  std::vector<std::vector<Ref<Picture>>> pictures;  // each without a skin, then in each skin

  const Clip& clip(std::string_view name) const;  // a still one of half a second where there is none
  int indexOf(std::string_view bone) const;       // -1: there is none
};

}  // namespace eng
