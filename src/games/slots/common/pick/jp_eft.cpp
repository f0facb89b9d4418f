#include "games/slots/common/pick/jp_eft.h"

#include <algorithm>

void PickJpEgg::EggInit() {
  stopAll();
  m_bEggIsOpen = m_wasPicked = false;
  m_iNowEggChicken = kClosed;
  close();
}

void PickJpEgg::OpenEgg(int32_t content) {
  m_iNowEggChicken = content;
  m_wasPicked = true;
  start(open(reveal()));
}

void PickJpEgg::OpenRemainEgg(int32_t content) {
  m_iNowEggChicken = content;
  start(open(revealRemaining()));
}

Routine PickJpEgg::open(Routine show) {
  co_await std::move(show);
  m_bEggIsOpen = true;
}

void PickJpEft::onCreate() {
  for (int32_t i = 0; const Ref<PickJpEgg>& egg : m_vecJpEgg) {
    egg->m_btnEgg->click.add({this, [this, i] { EggClickMethod(i); }});
    egg->EggOpenOkCB = {this, [this, egg] {
      ++m_vecCount.at(size_t(egg->GetChickenNum()));
      showCounts();
      CheckBackLightParticleAndListen();
    }};
    ++i;
  }
}

void PickJpEft::InitEgg() {
  m_vecCount = {};
  showCounts();
  m_bEggClick = true;
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) egg->EggInit();
  SetEggBtnCanUse(false);
}

void PickJpEft::showCounts() {
  for (size_t content = 0; content < m_vecTally.size(); ++content) m_vecTally[content]->show(m_vecCount.at(content));
}

void PickJpEft::SetEggBtnCanUse(bool bUse) {
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) egg->m_btnEgg->interactable = bUse && !egg->wasPicked();
}

void PickJpEft::beginChoice() {
  m_bEggClick = false;
  SetEggBtnCanUse(true);
}

void PickJpEft::EggClickMethod(int32_t egg) {
  if (std::exchange(m_bEggClick, true)) return log::write(log::Debug, "Other Egg has be Selected");
  m_iNowEgg = egg;
  m_vecJpEgg[size_t(egg)]->Choose();
}

// When none is left the server has gone on for too long: the last egg is opened again, and the game can end.
void PickJpEft::chooseAny() {
  std::vector<int32_t> closed;
  for (size_t i = 0; i < m_vecJpEgg.size(); ++i)
    if (!m_vecJpEgg[i]->wasPicked()) closed.push_back(int32_t(i));
  EggClickMethod(closed.empty() ? m_iNowEgg : closed[size_t(Random::global().range(0, int32_t(closed.size())))]);
}

void PickJpEft::OpenEgg(int32_t content) { m_vecJpEgg.at(size_t(m_iNowEgg))->OpenEgg(content); }

bool PickJpEft::GetEggOpenOk() const { return m_vecJpEgg.at(size_t(m_iNowEgg))->GetEggIsOpen(); }

int32_t PickJpEft::pickedLike(const PickJpEgg& egg) const { return m_vecCount.at(size_t(egg.GetChickenNum())); }

void PickJpEft::OpenRemainEgg(const std::array<int32_t, kEggContents>& left) {
  std::vector<int32_t> rest;
  for (int32_t content = 0; content < kEggContents; ++content)
    rest.insert(rest.end(), size_t(std::clamp(left[size_t(content)], 0, int32_t(m_vecJpEgg.size()))), content);
  for (int32_t& content : rest) std::swap(content, rest[size_t(Random::global().range(0, int32_t(rest.size())))]);
  SetEggBtnCanUse(false);
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) {
    if (egg->wasPicked() || rest.empty()) continue;
    egg->OpenRemainEgg(rest.back());
    rest.pop_back();
  }
}

bool PickJpEft::GetEggAllOpen() const {
  return std::ranges::all_of(m_vecJpEgg, [](const Ref<PickJpEgg>& egg) {
    return egg->GetEggIsOpen() || egg->GetChickenNum() == PickJpEgg::kClosed;
  });
}
