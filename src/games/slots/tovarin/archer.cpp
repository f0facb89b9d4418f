#include "games/slots/tovarin/archer.h"

#include <algorithm>
#include <cmath>

#include "games/slots/tovarin/rules/cascade.h"
#include "games/slots/tovarin/show_result.h"

REGISTER_COMPONENT(Tovarin_Archer)

using enum Tovarin_Protocol::Symbol;

constexpr int32_t kMostShots = 3;

void Tovarin_Archer::init() {
  stopAll();
  m_GoldArrowPanel->setActive(false);
  m_goPerch->setActive(true);
  for (const auto* effects : {&m_vecGoldArrowAni, &m_vecShot, &m_WildShow})
    for (const Ref<Object>& effect : *effects) effect->setActive(false);
}

Wait Tovarin_Archer::act(std::string_view state) { return seconds(m_Tovarin->play(0, state, false).length); }

Routine Tovarin_Archer::ShowGoldArrow(slot::Face landed, std::vector<int32_t> shots) {
  constexpr double kUntilHeComes = 0.5;
  SndMgr->Play("ARROW");
  m_GoldArrowPanel->setActive(true);
  m_GoldArrowDarkBg->setActive(true);
  m_Tovarin->object().setActive(false);
  for (int row = 0; row < slot::kRows; ++row)
    m_vecGoldArrowAni.at(size_t(row))
        ->setActive(landed.at(size_t(tovarin::kLastReel * slot::kRows + row)) == MAIN_SYMBOL_GOLD_ARROW);
  co_await seconds(kUntilHeComes);
  m_goPerch->setActive(false);

  SndMgr->Play("TOVROIN");
  m_Tovarin->object().setActive(true);
  co_await act("GetIn");
  for (const Ref<Object>& arrow : m_vecGoldArrowAni) arrow->setActive(false);
  m_GoldArrowDarkBg->setActive(false);

  for (int32_t shot = 1; shot <= kMostShots && (shot == 1 || std::ranges::count(shots, shot) > 0); ++shot) {
    co_await act("Wait");
    co_await act("WaitShoot");
    SndMgr->Play("SHOOTWILD");
    showGoldArrow(shots, shot);
    co_await act("Shoot");
  }
  co_await act("AfterShoot");
  co_await act("Wait");
  co_await act("Out");
  init();
}

void Tovarin_Archer::showGoldArrow(const std::vector<int32_t>& shots, int32_t shot) {
  for (int entry = 0; entry < slot::kCells && entry < int(shots.size()); ++entry)
    if (shots[size_t(entry)] == shot) start(fly(entry));
}

Routine Tovarin_Archer::fly(int entry) {
  constexpr float kFlightTime = 0.28f;
  const Ref<Object> arrow = m_vecShot.at(size_t(entry)), hit = m_WildShow.at(size_t(entry));
  const Vec3 way = hit->pos() - Vec3{m_v2Bow.x, m_v2Bow.y};
  arrow->setPos({m_v2Bow.x, m_v2Bow.y});
  arrow->setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees});
  arrow->setActive(true);
  co_await tween::move(arrow, hit->pos(), kFlightTime).ease(Ease::Linear);
  arrow->setActive(false);
  hit->setActive(false);
  hit->setActive(true);
  m_ShowResultMgr->turn(entry, MAIN_SYMBOL_WILD);
}
