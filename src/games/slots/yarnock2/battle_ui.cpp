#include "games/slots/yarnock2/battle_ui.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/yarnock2/image_ghost.h"

namespace YK2 {

REGISTER_COMPONENT(YK2_BattleUI)

constexpr Vec3 kOddsScale{0.35f, 0.35f, 1}, kCopyScale{0.8f, 0.76f, 1};
constexpr float kStepTime = 0.5f;

// --- the board

void YK2_BattleUI::setUp(const Kinds& board, const Kinds& odds) {
  _Clear();
  for (int kind = 0; kind < kKinds; ++kind) {
    for (int32_t i = 0; i < board[size_t(kind)]; ++i) makeEnemy(kind, int(m_vecAllEnemy.size()));
    Label& label = *m_vecOddsTxt[size_t(kind)];
    label.text = text::number(odds[size_t(kind)]);
    label.setEnabled(board[size_t(kind)] > 0);
    label.object().setPos({middleOf(board, kind), label.object().pos().y});
  }
  m_goPlayer->setPos({xOf(float(m_vecAllEnemy.size())), 0});
}

void YK2_BattleUI::_Init() {
  stopAll();
  _FireFrame(false);
  for (const Copy& copy : std::exchange(m_goSymolGroup, {})) copy.object->destroy();
  for (const Ref<Object>& coin : m_goCoinParrent->children()) coin->destroy();
  m_imgMonkeyWeapon->setEnabled(false);
  m_goMonkeyParticel->setActive(false);
}

void YK2_BattleUI::_Clear() {
  _Init();
  hideWin();
  for (const Ref<Object>& enemy : std::exchange(m_vecAllEnemy, {})) enemy->destroy();
  for (const Ref<Label>& label : m_vecOddsTxt) {
    tween::killOn(label);
    tween::killOn(label->object());
    label->setEnabled(false);
    label->color.a = 1;
    label->object().setScale(kOddsScale);
  }
  tween::killOn(m_goPlayer);
  m_goPlayer->setAngles({});
  m_sklMonkey->play(0, "idle", true);
}

Ref<Object> YK2_BattleUI::makeEnemy(int kind, int slot) {
  Object& enemy = m_vecEnemyOri[size_t(kind)]->clone(m_goRow);
  enemy.setPos({xOf(float(slot)), 0});
  enemy.setActive(true);
  enemy.first<Skeleton>()->speed = 0.85f + 0.1f * float(m_vecAllEnemy.size() % 4);  // so that they are out of step
  m_vecAllEnemy.insert(m_vecAllEnemy.begin() + slot, enemy);
  return enemy;
}

float YK2_BattleUI::middleOf(const Kinds& board, int kind) const {
  return xOf(float(board.firstSlot(kind)) + float(std::max(board[size_t(kind)] - 1, 0)) / 2);
}

void YK2_BattleUI::showWin(int32_t win, float secs) {
  Object& words = m_goEnemyWinShow->object();
  m_goEnemyWinShow->text = "+" + text::number(inCents(win));
  words.setActive(true);
  words.setScale({0.3f, 0.3f, 1});
  tween::scale(words, {1, 1, 1}, 0.3f).ease(Ease::OutBack);
  cancelInvoke({this, &YK2_BattleUI::hideWin});
  invoke({this, &YK2_BattleUI::hideWin}, secs);
}

void YK2_BattleUI::splash(float x) {
  constexpr float kMagmaY = -410, kSplashTime = 2;
  Object& drops = m_goSplash->clone(m_goRow);
  drops.setPos({x, kMagmaY});
  drops.setActive(true);
  drops.destroy(kSplashTime);
}

// --- from the reels to the board

void YK2_BattleUI::_CreatReelEnemy(Slot_SymbolCtrl& place, uint8_t symbol) {
  Object& copy = (symbol == YK2_Protocol::Yarnock ? m_goReelMonkey : m_goReelSymbol)->clone(m_goReelSymbolMoving);
  for (const Ref<Object>& part : {Ref<Object>(copy), copy.find("Shine")})
    part->get<Image>()->picture = place.image().picture;
  copy.setWorldPos(place.object().worldPos());
  copy.setScale(kCopyScale);
  copy.setActive(true);
  m_goSymolGroup.push_back({copy, symbol});
}

Ref<Object> YK2_BattleUI::useCopy(uint8_t symbol) {
  for (Copy& copy : m_goSymolGroup) {
    if (copy.symbol != symbol || std::exchange(copy.isUsed, true)) continue;
    copy.object->find("Shine")->setActive(false);
    return copy.object;
  }
  return {};
}

Routine YK2_BattleUI::_AddEnemy(int kind, Kinds board, int32_t odds) {
  constexpr float kPopTime = 0.3f;
  const int slot = board.firstSlot(kind);
  const Ref<Label> label = m_vecOddsTxt[size_t(kind)];
  co_await seconds(kStepTime);

  const Ref<Object> copy = _GhostPlay(kind, slot), enemy = makeEnemy(kind, slot);
  enemy->setActive(false);
  _ResetSymbolPos(kStepTime);
  _ResetOddsPos(board);
  co_await seconds(0.95);

  enemy->setActive(true);
  if (copy) copy->setActive(false);
  if (!label->enabled()) label->text = "";
  label->setEnabled(true);
  label->color.a = 1;
  tween::scale(label->object(), {0, 0, 1}, kPopTime);
  SndMgr->Play({"SE_FREE_ENEMY_ODDS", (odds > 9) + (odds > 99) + (odds > 999)});
  co_await seconds(kPopTime);
  label->text = text::number(odds);
  tween::scale(label->object(), kOddsScale, kPopTime);
  co_await seconds(kPopTime);
}

Ref<Object> YK2_BattleUI::_GhostPlay(int kind, int slot) {
  constexpr Vec3 kFirstSlot{468, 5.2f};  // as the copies' parent sees it
  const Ref<Object> copy = useCopy(symbolOfKind(kind));
  if (!copy) return {};
  copy->setIndex(-1);
  copy->find("Trail")->setActive(true);
  m_ImageGhost->_GhostSet(copy);
  tween::move(copy, kFirstSlot + Vec3{xOf(float(slot)), 0}, kStepTime);
  tween::scale(copy, {0.51f, 0.54f, 1}, kStepTime);
  SndMgr->Play("SE_FREE_SYMBOL_MOVE");
  return copy;
}

void YK2_BattleUI::_ResetSymbolPos(float secs) {
  float slot = 0;
  for (const Ref<Object>& enemy : m_vecAllEnemy) tween::move(enemy, {xOf(slot++), 0}, secs);
  tween::killOn(m_goPlayer);
  tween::move(m_goPlayer, {xOf(slot), 0}, secs);
}

void YK2_BattleUI::_ResetOddsPos(const Kinds& board) {
  for (int kind = 0; kind < kKinds; ++kind)
    tween::move(m_vecOddsTxt[size_t(kind)]->object(), {middleOf(board, kind), 0}, kStepTime).only('x');
}

// --- the attack

Routine YK2_BattleUI::_PlayerAttackAnim(int32_t groupSize) {
  constexpr float kTurnTime = 0.25f;
  co_await seconds(1);
  const Ref<Object> copy = useCopy(YK2_Protocol::Yarnock);
  if (!copy) co_return;
  SndMgr->Play({"VOICE_FIGHT", Random::global().range(0, 2)}, 0.5f);
  copy->find("Fight")->setActive(true);
  tween::turn(copy->find("Fight"), {0, 0, -360}, kTurnTime);
  tween::scale(copy, {0.9f, 0.9f, 1}, kTurnTime);
  co_await seconds(kTurnTime);
  start(swing(copy, groupSize));
  co_await seconds(kStepTime);
}

// The staff shoots out over the group at the strike, and goes in again a quarter of a second later.
Routine YK2_BattleUI::swing(Ref<Object> copy, int32_t groupSize) {
  constexpr float kStaffPerEnemy = 130, kStaffHeight = 38, kOutTime = 0.25f;
  Object& staff = m_imgMonkeyWeapon->object();
  SndMgr->Play("SE_FREE_MONKEY_ATTACK");
  m_sklMonkey->play(0, "attack", false);
  m_sklMonkey->queue(0, "idle", true);
  m_goMonkeyParticel->setActive(true);
  co_await seconds(kStepTime);
  staff.setSize({float(groupSize) * kStaffPerEnemy, kStaffHeight});
  m_imgMonkeyWeapon->setEnabled(true);
  co_await seconds(kOutTime);
  m_imgMonkeyWeapon->setEnabled(false);
  co_await seconds(kOutTime);
  copy->find("Fight")->setActive(false);
  tween::scale(copy, kCopyScale, kOutTime);
  co_await seconds(kOutTime);
  m_goMonkeyParticel->setActive(false);
}

Routine YK2_BattleUI::_EnemyDead(int kind, int32_t groupSize, int32_t win, Callback<void()> pays) {
  constexpr Vec3 kWinField{200, -285};
  constexpr float kCoinSpeed = 125, kDropTime = 0.7f;
  const std::vector<Ref<Object>> group(m_vecAllEnemy.end() - groupSize, m_vecAllEnemy.end());
  const Ref<Label> label = m_vecOddsTxt[size_t(kind)];
  for (const Ref<Object>& enemy : group) {
    enemy->first<Skeleton>()->play(0, "hit", false);
    tween::fade(enemy->first<Skeleton>(), 0, 1);
    enemy->find("Dead")->setActive(true);
  }
  tween::fade(label, 0, kStepTime).onDone({label.get(), [label] { label->setEnabled(false); }});
  tween::scale(label->object(), {0.55f, 0.55f, 1}, kStepTime);
  co_await seconds(1);

  tween::move(m_goPlayer, {xOf(float(m_vecAllEnemy.size() - group.size())), 0}, 1);
  for (const Ref<Object>& enemy : group) {
    tween::killOn(enemy->first<Skeleton>());
    enemy->first<Skeleton>()->color.a = 1;
    tween::move(enemy, {0, -480}, kDropTime).only('y').ease(Ease::InCubic);
  }
  co_await seconds(kDropTime);

  SndMgr->Play("SE_FREE_FALL_MAGMA");
  std::vector<Ref<Object>> coins;
  for (const Ref<Object>& enemy : group) {
    Object& coin = m_goCoin->clone(m_goCoinParrent);
    coin.setWorldPos(enemy->worldPos());
    coin.setActive(true);
    tween::move(coin, {0, -50}, 0.75f).only('y').ease(Ease::OutQuint);
    coins.emplace_back(coin);
    splash(enemy->pos().x);
    enemy->setActive(false);
  }
  co_await seconds(0.6);

  for (const Ref<Object>& coin : coins) {
    tween::killOn(coin);
    tween::move(coin, kWinField, std::clamp((kWinField.x - coin->pos().x) / kCoinSpeed, 0.5f, 1.0f));
  }
  co_await seconds(kStepTime);

  SndMgr->Play("SE_FREE_ENEMY_COIN");
  for (const Ref<Object>& coin : coins) coin->find("Sparks")->setActive(true);
  pays();
  showWin(win, kStepTime + 1);
  co_await seconds(kStepTime);

  for (const Ref<Object>& coin : coins) coin->destroy();
  for (const Ref<Object>& enemy : group) enemy->destroy();
  m_vecAllEnemy.resize(m_vecAllEnemy.size() - group.size());
}

Routine YK2_BattleUI::_MonkeyFall() {
  const float x = m_goPlayer->pos().x;
  const auto tilt = [this](float degrees, float secs) {
    return tween::turn(m_goPlayer, {0, 0, degrees}, secs).relative();
  };
  m_sklMonkey->play(0, "fall", true);
  Sequence()
      .then(tilt(-5, 0.15f))
      .then(tilt(10, 0.3f))
      .then(tilt(-15, 0.3f))
      .then(tilt(20, 0.3f))
      .then(tilt(125, 1))
      .with(tween::move(m_goPlayer, {x, -550}, 1).ease(Ease::InCubic));
  co_await seconds(2);
  SndMgr->Play("SE_FREE_FALL_MAGMA");
  for (const float beside : {-30.0f, 0.0f, 30.0f}) splash(x + beside);
}

}  // namespace YK2
