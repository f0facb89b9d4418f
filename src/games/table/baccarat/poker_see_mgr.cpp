#include "games/table/baccarat/poker_see_mgr.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(Baccarat_PokerSeeMgr)

using namespace baccarat;

namespace {
constexpr float kSlideTime = 0.3f, kAside = 500;
}

void Baccarat_PokerSeeMgr::onCreate() {
  for (const auto& card : cards)
    card->touched.add({this, [this, card] {
      for (const auto& other : cards) other->depth = other == card;  // it bends over its neighbours
    }});
}

void Baccarat_PokerSeeMgr::ShowPokerCheckUI() {
  slideIn(upper[BetNum_Player], {PL, PR});
  slideIn(upper[BetNum_Banker], {BL, BR});
}

void Baccarat_PokerSeeMgr::slideIn(Ref<Object> panel, std::vector<Place> places) {
  for (const Place place : places) {
    cards[place]->PokeInit();
    cards[place]->m_bInteractable = false;
  }
  tween::killOn(panel);
  panel->setActive(true);
  tween::move(panel, {}, kSlideTime).ease(Ease::Linear).onDone({this, [this, places] {
    for (const Place place : places) cards[place]->m_bInteractable = takesTouches;
  }});
}

void Baccarat_PokerSeeMgr::CloseTotalPoker() {
  m_rtPokerCDGroup->setActive(false);
  for (const auto& card : cards) card->m_bInteractable = false;
  for (const size_t side : {BetNum_Banker, BetNum_Player})
    for (const Ref<Object>& panel : {upper[side], lower[side]}) {
      tween::killOn(panel);
      tween::move(panel, {side == BetNum_Player ? -kAside : kAside, 0, 0}, kSlideTime)
          .ease(Ease::Linear)
          .onDone([panel] { panel->setActive(false); });
    }
}

Routine Baccarat_PokerSeeMgr::countDown(bool deal4, bool hasBet) {
  constexpr float kLastSeconds = 5;
  CountDownBeeps beeps;
  m_rtPokerCDGroup->setActive(true);
  const float secs = deal4 ? m_fWaitSqueeze4 : m_fWaitSqueezeAdd;
  const double end = Clock::now() + (hasBet ? secs : std::min(secs, longestWithoutBet));
  for (double left = 0; left >= 0;) {
    left = end - Clock::now();
    const int count = int(std::ceil(left));
    beeps.hear(count, *audio);
    m_txtPokerCountDown->text = text::number(std::max(count, 0));
    m_txtPokerCountDown->color = left <= kLastSeconds ? Color{1, 0.2f, 0.15f, 1} : Color{};
    co_await fixedStep();
  }
  co_await seconds(0.1);
  m_rtPokerCDGroup->setActive(false);
}
