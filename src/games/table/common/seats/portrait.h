#pragma once

#include "engine/engine.h"

namespace table {

// An avatar in its frame.
class Portrait : public Component {
 public:
  std::vector<Ref<Picture>> AvatarId;
  Ref<Image> m_SpecialAvatarIcon, m_SpecialAvatarFrame;

  void show(int32_t id) { m_SpecialAvatarIcon->picture = AvatarId[known(id)]; }
  FIELDS(AvatarId, m_SpecialAvatarIcon, m_SpecialAvatarFrame)

 protected:
  size_t known(int32_t id) const { return size_t(id) < AvatarId.size() ? size_t(id) : 0; }  // any other is the first
};

}  // namespace table
