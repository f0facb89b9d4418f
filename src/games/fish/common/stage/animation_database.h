#pragma once

#include "engine/engine.h"

namespace fish {

// A clip is a row of pictures, or a number of poses for a picture that bends (SwimmingImage), which it may bring.
struct BD2Plus_AnimationClipData {
  std::string ClipName;
  int32_t FPS = 30;
  std::vector<Ref<Picture>> Sprites;
  int32_t Poses = 0;
  bool Loop = true, HideWhenEnd = false, Inverse = false;
  bool CatchesUp = false;  // the database's
  FIELDS(ClipName, FPS, Sprites, Poses, Loop, HideWhenEnd, Inverse)
};

struct BD2Plus_AnimationData {
  std::string AnimationTag;
  std::vector<BD2Plus_AnimationClipData> ClipList;
  FIELDS(AnimationTag, ClipList)
};

// All clips of a shooter, by tag and name. Where a part of the screen has several faces, they are a clip's pictures.
class BD2Plus_AnimationDatabase : public Component {
 public:
  const BD2Plus_AnimationClipData* GetAnimationClip(std::string_view tagName, std::string_view clipName) const;
  Ref<Picture> Sprite(std::string_view tagName, std::string_view clipName, int frame = 0) const;  // or none

  FIELDS(animationDataList, m_CatchesUp)

 protected:
  void onCreate() override;

 private:
  std::vector<BD2Plus_AnimationData> animationDataList;
  bool m_CatchesUp = false;  // after a long frame its clips take several steps
};

std::string lowerCase(std::string_view);  // clips and sounds are named after enumerators so

}  // namespace fish
