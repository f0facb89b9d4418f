#pragma once

#include "engine/motion/skeleton.h"
#include "games/fish/common/sea/fish_parts.h"
#include "games/fish/common/stage/camera_manager.h"

// For the large figures, which are cut out of parts instead of being one picture that bends.

namespace fish {

void takeLooks(Widget& figure, const Widget& from);  // what fades, colours and orders a fish

// Makes the Skeleton beside it stand in for the image that it is a child of, a fish's or its shadow's: it takes that
// one's layer and looks, and shows the state that is named like the fish's clip, as far as the clip has come.
class Puppet : public Component {
 protected:
  void onCreate() override;
  void onLate() override;

 private:
  Ref<Skeleton> m_skeleton;
  Ref<Image> m_image;
  Ref<BD2Plus_FishSpriteAnimation> m_clip;
};

// The body of a fish that rides a cloud, drawn from the side and looking to the right. However the fish and the camera
// are turned it stays upright, leans into its climb, and swings round when its way changes sides.
class CloudRider : public Component {
 public:
  FIELDS(m_Camera, lean)

 protected:
  void onEnable() override { m_isNew = true; }
  void onLate() override;

 private:
  Ref<BD2Plus_CameraManager> m_Camera;
  float lean = 16;                 // degrees, when it swims straight up
  float m_side = 1, m_facing = 1;  // 1: to the right; the second follows the first
  bool m_isNew = true;
};

}  // namespace fish
