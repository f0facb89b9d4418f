#pragma once

#include "app/text/localization_system.h"
#include "engine/engine.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// The pictures of a game's results, each list in the order of the protocol's numbers.
class Emblems : public Component {
 public:
  std::vector<Ref<Picture>> m_vecPeople, m_vecColor, m_vecBaccarat, m_vecSpecial;
  std::vector<std::string> m_vecSpecialName;

  std::string nameOf(int kind) const {
    return size_t(kind - 1) < m_vecSpecialName.size()
               ? LocalizationSystem::GetLocalizedValue(m_vecSpecialName[size_t(kind - 1)])
               : "";
  }
  FIELDS(sized(m_vecPeople, kFigures), sized(m_vecColor, kColours), sized(m_vecBaccarat, 3),
         sized(m_vecSpecial, MAIN_PRIZE_BONUS), m_vecSpecialName)
};

// One past round: its lamp or its special prize, and the side that won.
class HistoryHnd : public Component {
 public:
  Ref<Emblems> emblems;
  Ref<Image> m_sptBg, m_sptPeople, m_sptSpecial, m_sptBaccarat;

  void show(const HistoryItem&);
  FIELDS(emblems, m_sptBg, m_sptPeople, m_sptSpecial, m_sptBaccarat)

 protected:
  void onCreate() override { m_sideAtLamp = m_sptBaccarat->object().pos(); }

 private:
  Vec3 m_sideAtLamp;
};

// The row of past rounds, the newest first.
class HistoryAllHnd : public Component {
 public:
  std::vector<Ref<HistoryHnd>> m_vecHistoryHnd;
  int m_iSpecialCells = 2;  // that a special prize takes

  void updShow(const History&);
  void clear() { updShow({}); }
  FIELDS(m_vecHistoryHnd, m_iSpecialCells)
};

}  // namespace lamp_ring
