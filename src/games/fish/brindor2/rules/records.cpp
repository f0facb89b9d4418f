#include "games/fish/brindor2/rules/records.h"

#include <algorithm>

namespace BD2 {

bool pX06_HitFishInfo::isValid() const {
  return m_iMainScriptID >= -1 && m_iGroupIndexID >= 0 && m_iLineID >= 0 && m_vIredNowHitIndexID >= 0 &&
         m_vIredAliveNum >= 0 && m_vIredIndexID >= 0 && m_vIredIndexID < Total && m_cFishKind >= 0 &&
         m_cFishKind <= int8_t(FishFeatureType::LIGHTING) && m_cFishSpecialID >= 0;
}

bool BlastRequest::isValid() const {
  return m_vecHitFishInfo.size() <= MAX_FISH_CAST_HIT && m_iBulletID >= 0 && uint8_t(m_cBulletType) <= BOMB &&
         std::ranges::all_of(m_vecHitFishInfo, &pX06_HitFishInfo::isValid);
}

}  // namespace BD2
