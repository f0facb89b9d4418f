#include "games/arcade/ravelock/board/bet_item.h"

#include "framework/game/ui/number_animation.h"
#include "games/arcade/ravelock/rules/protocol.h"

REGISTER_COMPONENT(ravelock::BetItem)

namespace ravelock {

void BetItem::onCreate() {
  originPosition = object().pos();
  BetBtn->click.add({this, [this] { dgOnClick(myIndex); }});
  BetBtn->down.add({this, [this](const Pointer&) { pressedTime = 0; }});
  ResetToNewRound();
  SymbolSprite->picture = m_Die;
  bIsDead = true;
}

void BetItem::onUpdate() {
  constexpr float kHold = 0.75f, kRepeat = 0.15f;
  if (!BetBtn->interactable || !BetBtn->held()) return;
  pressedTime += Clock::dt();
  if (pressedTime <= kHold) return;
  pressedTime -= kRepeat;
  dgOnClick(myIndex);
}

// --- numbers

void BetItem::showOdds(bool mayRise) {
  OddsLabel->m_numberStrPrefix = "x";
  OddsLabel->m_numberStrPostfix = mayRise ? "+" : "";
  OddsLabel->object().get<Label>()->text = text::format("x{0}{1}", {myOdds, mayRise ? "+" : ""});
}

void BetItem::SetOdds(int32_t value) {
  myOdds = value;
  showOdds(myIndex > int32_t(BET_ID_SHARK_SILVER));
}

void BetItem::SetNewBetValue(int32_t value) {
  if (value == myOdds) return showOdds(false);
  showOdds(true);
  myOdds = value;
  OddsLabel->Init();
  OddsLabel->SetFinishRollingCB({this, [this] { showOdds(false); }});
  OddsLabel->SetTargetNumber(value);
}

void BetItem::SetBetValue(int32_t value) {
  myBetValue = value;
  BetMoneyLabel->text = text::number(value);
  showSymbol();
}

void BetItem::showSymbol() { SymbolSprite->picture = myBetValue < 1 ? m_Usual : m_Bet; }

void BetItem::SetCommonInfo(uint32_t amount, uint32_t playerNum) {
  CommonInfoLabel->text = text::format("{0} ({1})", {amount, playerNum});
}

void BetItem::SetRecordInfo(uint32_t appearCount) {
  const bool isGroup = myIndex == int32_t(BET_ID_TYPEFISH) || myIndex == int32_t(BET_ID_TYPESHELL);
  AppearRecordLabel->text = isGroup ? text::number(appearCount / 100.0, "F2") + "%" : text::number(appearCount);
}

// --- the hunt

void BetItem::Die() {
  bIsDead = true;
  start(ieDie());
}

Routine BetItem::ieDie() {
  const Vec3 place = object().pos();
  DarkMask->alpha = 0;
  DarkMask->object().setActive(true);
  if (myIndex >= kFoods) {
    tween::fade(DarkMask, 0.5f, 0.85f);
    co_await seconds(0.25);
    SymbolSprite->picture = m_Die;
    co_return;
  }
  DieEffectSprite->picture = m_Bite;
  tween::fade(DieEffectSprite, 1, 0.15f);
  co_await seconds(0.15);
  DieEffectSprite->picture = m_Blood;
  co_await seconds(0.15);
  const auto shift = [] { return float(Random::global().range(3, 8)); };
  for (int i = 0; i < 3; ++i)
    for (const Vec3 way : {Vec3{-1, 0}, Vec3{0, 1}, Vec3{1, 0}, Vec3{0, -1}}) {
      object().setPos(place + way * shift());
      co_await seconds(way.x ? 0.02 : 0.01);
    }
  object().setPos(place);
  DieEffectSprite->picture = m_Kill;
  tween::fade(DarkMask, 0.5f, 0.55f);
  tween::fade(DieEffectSprite, 0, 0.15f);
  SymbolSprite->picture = m_Die;
}

void BetItem::Reborn() {
  bIsDead = false;
  tween::killOn(DarkMask);
  tween::fade(DarkMask, 0, 0.5f);
  showSymbol();
  ShowPrizeBoardEffect();
}

void BetItem::SetGateClose() {
  bIsDead = true;
  GateSprite->object().setActive(true);
  GateSprite->picture = m_GateClose;
}

void BetItem::SetGateOpen() {
  bIsDead = false;
  GateSprite->object().setActive(false);
  showSymbol();
  ShowPrizeBoardEffect();
}

void BetItem::SetGateFlash(float duration, bool bIsOpen) { start(ieGateFlash(duration, bIsOpen)); }

Routine BetItem::ieGateFlash(float duration, bool bIsOpen) {
  GateSprite->object().setActive(true);
  for (; duration > 0; duration -= 0.1f)
    for (const auto& picture : {m_GateClose, m_GateTryToOpen}) {
      GateSprite->picture = picture;
      co_await seconds(0.05);
    }
  bIsOpen ? SetGateOpen() : SetGateClose();
}

// --- the prize

void BetItem::ShowPrizeBoardEffect() { start(iePrizeBoardEffect()); }

Routine BetItem::ieBlink(int times, double lit, double dark) {
  for (int i = 0; i < times; ++i)
    for (const bool isLit : {true, false}) {
      PrizeBoardSprite->object().setActive(isLit);
      co_await seconds(isLit ? lit : dark);
    }
}

Routine BetItem::iePrizeBoardEffect() {
  const bool isShark = myIndex >= int32_t(BET_ID_SHARK_SILVER);
  bIsFlash = true;
  while (isShark && bIsFlash) co_await ieBlink(1, 0.25, 0.2);
  co_await ieBlink(isShark ? 7 : 8, 0.2, 0.1);
  PrizeBoardSprite->object().setActive(true);
}

// --- its place

void BetItem::FlyToCorner(Vec2 corner) {
  constexpr float kSmaller = 0.89f, kSecs = 0.5f;
  tween::move(object(), vec3(corner), kSecs);
  tween::scale(object(), {kSmaller, kSmaller, 1}, kSecs);
}

void BetItem::ResetPosition() {
  tween::killOn(&object());
  object().setPos(originPosition);
  object().setScale({1, 1, 1});
}

void BetItem::ResetToNewRound() {
  stopAll();
  tween::killOn(DarkMask);
  tween::killOn(DieEffectSprite);
  SetBetValue(0);
  bIsDead = bIsFlash = false;
  DieEffectSprite->color.a = 0;
  DarkMask->object().setActive(false);
  PrizeBoardSprite->object().setActive(false);
  if (GateSprite) GateSprite->object().setActive(false);
}

}  // namespace ravelock
