#include "games/slots/salvenor/bonus_duel.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/salvenor/rules/hunt.h"

REGISTER_COMPONENT(Salvenor_BonusScene4Crl)

void Salvenor_BonusScene4Crl::Init() {
  Salvenor_BounsSceneBase::Init();
  setLife(salvenor::kLives, salvenor::kLives);
  m_treasure->play("Closed");
  m_gift->object().setActive(false);
  prepare();
  setButtonActive(false);
}

void Salvenor_BonusScene4Crl::setLife(int32_t captain, int32_t enemy) {
  for (int32_t i = 0; i < salvenor::kLives; ++i) {
    m_vecHeart_C.at(size_t(i))->color.a = i < captain ? 1 : 0;
    m_vecHeart_E.at(size_t(i))->color.a = i < enemy ? 1 : 0;
  }
}

void Salvenor_BonusScene4Crl::setButtonActive(bool isActive) {
  for (const Ref<Button>& weapon : m_vecTarget) weapon->object().setActive(isActive);
}

void Salvenor_BonusScene4Crl::prepare() {
  setButtonActive(true);
  for (const Ref<Button>& weapon : m_vecTarget) weapon->interactable = true;
  for (const Ref<Image>& icon : m_vecBtnState) icon->object().setActive(false);
  m_labScore->object().setActive(false);
  for (const Ref<Skeleton>& fighter : {m_captain, m_enemy}) fighter->play(0, "Idle", true);
}

void Salvenor_BonusScene4Crl::showAtkStateIcon(bool hasWon) {
  constexpr Color kGrey{0.55f, 0.55f, 0.55f, 1};
  const auto fates = salvenor::fatesOf(picked(), hasWon, Random::global());
  for (int i = 0; i < salvenor::kWeapons; ++i) {
    const Ref<Image> icon = m_vecBtnState.at(size_t(i));
    icon->picture = fates[size_t(i)] ? m_won : m_failed;
    icon->color = i == picked() ? Color{} : kGrey;
    icon->object().setActive(true);
    m_vecTarget[size_t(i)]->interactable = i == picked();
  }
}

Routine Salvenor_BonusScene4Crl::act(int32_t win) {
  constexpr double kIconTime = 0.4, kUntilItHits = 0.5;
  const bool hasWon = win > 0;
  const Ref<Skeleton> winner = hasWon ? m_captain : m_enemy, loser = hasWon ? m_enemy : m_captain;
  showAtkStateIcon(hasWon);
  co_await seconds(kIconTime + 1);
  setButtonActive(false);
  co_await seconds(1);

  SndMgr->Play({hasWon ? "SE_SCEN_WIN" : "SE_SCEN_LOSE", 3});
  winner->object().setIndex(-1);
  winner->play(0, "Atk", false);
  winner->queue(0, "Win", true);
  co_await seconds(kUntilItHits);
  loser->play(0, "BeHit", false);
  loser->queue(0, "Lose", true);
  co_await seconds(kUntilItHits);
  m_labScore->text = text::number(inCents(win));
  m_labScore->object().setActive(hasWon);
  co_await liveLose(hasWon ? m_vecHeart_E : m_vecHeart_C);
}

Wait Salvenor_BonusScene4Crl::liveLose(const std::vector<Ref<Image>>& hearts) {
  constexpr float kFadeTime = 0.6f;
  const auto last =
      std::ranges::find_if(hearts.rbegin(), hearts.rend(), [](const Ref<Image>& h) { return h->color.a > 0; });
  if (last == hearts.rend()) return seconds(0);
  tween::punch((*last)->object(), {0.6f, 0.6f, 0}, kFadeTime, 2, 0.5f);
  return tween::fade(*last, 0, kFadeTime);
}

Routine Salvenor_BonusScene4Crl::showTreasure(int32_t giftID, int32_t winType, int32_t GiftWin) {
  static constexpr struct {
    double at;
    const char* clip;
  } kSounds[] = {{0, "SE_BONUS_KEY_SHOW"},
                 {0.3, "SE_BONUS_KEY_DROP"},
                 {1, "SE_BONUS_KEY_SHINE"},
                 {1.5, "SE_BONUS_KEY_OPEN"},
                 {1.7, "SE_BONUS_SHOW_TREASURE"}};
  constexpr double kFlight = 2;
  m_labScore->object().setActive(false);
  m_treasure->play("Open");
  double now = 0;
  for (const auto& [at, clip] : kSounds) {
    co_await seconds(at - std::exchange(now, at));
    SndMgr->Play(clip);
  }
  m_giftItem->picture = m_vecGiftItem.at(size_t(std::clamp(giftID, 0, int32_t(m_vecGiftItem.size()) - 1)));
  m_labGiftValue->text = winType == Salvenor_Protocol::ALLWINX3   ? "X3"
                         : winType == Salvenor_Protocol::ALLWINX4 ? "X4"
                                                                  : text::number(inCents(GiftWin));
  m_gift->object().setActive(true);
  m_gift->play("Fly");
  co_await seconds(kFlight);
  m_gift->object().setActive(false);
}
