#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/fennow_plus/bonus_stage.h"
#include "games/slots/fennow_plus/main_game.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::Bonus3Stage)

const Vec3 kGrip{0, 26};  // from the point of a dart to its middle

void Bonus3Stage::Recv_SpinAck(const Cmd_Bonus3DartAck& ack) {
  m_ack = ack;
  m_win = ack.m_win;
  Main->answered();
}

int32_t Bonus3Stage::winAt(int turn) const {
  return turn < 0 ? 0 : Main->m_cmdOddsListAck.m_bonus3Odds.at(size_t(itemOf(turn))) * totalBet();
}

// Levels that are reached are lit; the odds of the next three can be read, those above only later.
void Bonus3Stage::setReadyView() {
  m_oddsTable->ReadyState();
  for (int item = 0; item < kDartLevels; ++item) {
    m_oddsTable->SetMode(item, item >= 6 - m_turnIndex / 3 * 3);
    m_oddsTable->SetDark(item, item <= itemOf(m_turnIndex));
  }
  light(-1);
  for (size_t i = 0; i < m_selectBtns.size(); ++i) {
    m_selectBtns[i]->color = {};
    place(int32_t(i)).setActive(!m_beDarted[i]);
    m_dartSprite[i]->setActive(m_beDarted[i]);
    m_dartSprite[i]->setPos(place(int32_t(i)).pos() + kGrip);
  }
  m_boardDark->setActive(true);
  m_winNumber->object().setActive(false);
  m_boxWin->setActive(false);
}

void Bonus3Stage::light(int32_t chosen) {
  for (int32_t i = 0; i < int32_t(m_selectBtns.size()); ++i) place(i).find("Lit")->setActive(i == chosen);
}

void Bonus3Stage::focus(int32_t place) {
  light(place);
  sounds().Play("SD_27Move_01");
}

Routine Bonus3Stage::Play(bool isResumed) {
  m_beDarted = isResumed ? Main->m_cmdJoinLobbyComplete.m_bonus3SwordPosition : std::vector<uint8_t>();
  m_beDarted.resize(m_selectBtns.size());
  m_turnIndex = std::min(int(std::ranges::count(m_beDarted, 1)), kDartLevels - 1);
  m_btnFocusList.clear();
  for (int32_t place = 0; place < int32_t(m_beDarted.size()); ++place)
    if (!m_beDarted[size_t(place)]) m_btnFocusList.push_back(place);
  m_srcPanel->setActive(true);  // for routines start only there
  const Run entering = start(enter("SD_57Bonus_01", 0.5f, 1.5f));
  setReadyView();
  co_await entering;
  if (m_btnFocusList.empty()) co_return;  // all places are hit

  for (bool isOver = false; !isOver; ++m_turnIndex) {
    setReadyView();
    m_oddsTable->FlashOdds(itemOf(m_turnIndex), 0.7f);
    co_await choose(0.7f);
    m_oddsTable->FlashOdds(itemOf(m_turnIndex), 0, 0);
    m_oddsTable->SetDark(itemOf(m_turnIndex), true);
    std::erase(m_btnFocusList, m_userSelectIndex);
    Main->ask(FNW_U2G_BONUS_DARTING_REQ, FNW_G2U_BONUS_DARTING_ACK, Cmd_Bonus3DartReq{m_userSelectIndex});
    start(flashChosen());
    co_await Main->answer();
    co_await seconds(1);
    const bool isHit = m_ack.m_result == 1;
    co_await flyDart(isHit);
    if (!isHit) {
      sounds().Play("SD_29Lose_01");
      co_return;
    }
    const bool isLast = m_turnIndex == kDartLevels - 1;
    Object& number = m_winNumber->object();
    number.setPos(m_dartSprite[size_t(m_userSelectIndex)]->pos());
    m_winNumber->text = text::number(inCents(winAt(m_turnIndex)));
    co_await riseIn(number, 40, 0.25f);
    sounds().Play(isLast ? "SD_51finish_01" : "SD_40Win_01");
    co_await flashLevel();
    bars().bottom().AddWinMoney(winAt(m_turnIndex) - winAt(m_turnIndex - 1));
    co_await seconds(1.2);
    number.setActive(false);
    if (isLast) {
      co_await seconds(0.8);
      for (const Ref<Object>& dart : m_dartSprite) dart->setActive(false);
      m_boxWin->setActive(true);
      co_await seconds(1.4);
    }
    co_await showNewLevels();
    m_beDarted[size_t(m_userSelectIndex)] = 1;
    isOver = isLast;
  }
}

// The others are grey meanwhile.
Routine Bonus3Stage::flashChosen() {
  constexpr Color kGrey{0.5f, 0.5f, 0.5f};
  const int32_t chosen = m_userSelectIndex;
  light(chosen);
  for (int32_t i = 0; i < int32_t(m_selectBtns.size()); ++i)
    m_selectBtns[size_t(i)]->color = i == chosen ? Color{} : kGrey;
  sounds().Play("SD_46Start_01");
  for (int step = 0; step < 6; ++step) {
    place(chosen).setActive(step % 2 == 0);
    co_await seconds(0.09);
  }
}

Routine Bonus3Stage::flashLevel() {
  constexpr int kSteps = 15;
  for (int step = 0; step < kSteps; ++step) {
    const bool isDark = step % 2 != 0;
    m_oddsTable->SetDark(itemOf(m_turnIndex), isDark);
    m_boardDark->setActive(isDark);
    co_await seconds(0.12);
  }
}

// Out of the player's hand into the wood, or off it.
Routine Bonus3Stage::flyDart(bool isHit) {
  constexpr float kNear = 3.4f, kFlight = 0.35f;
  const Ref<Object> dart = m_dartSprite[size_t(m_userSelectIndex)];
  const Vec3 place = this->place(m_userSelectIndex).pos() + kGrip;
  sounds().Play("SD_37EFX_01");
  sounds().Play("SD_59Sword1_01");
  dart->setPos(place + Vec3{60, -330});
  dart->setAngles({});
  dart->setScale({kNear, kNear, 1});
  dart->setActive(true);
  tween::scale(dart, {1, 1, 1}, kFlight);
  co_await tween::move(dart, place, kFlight).ease(Ease::OutQuad);
  if (isHit) {
    sounds().Play("SD_59Sword2_01");
    co_await tween::punch(dart, {0.25f, 0.25f, 0}, 0.2f, 3, 0.5f);
    co_return;
  }
  sounds().Play("SD_59Sword3_01");
  tween::turn(dart, {0, 0, -290}, 0.8f).ease(Ease::Linear);
  co_await tween::jump(dart, place + Vec3{120, -420}, 90, 1, 0.8f);
  dart->setActive(false);
}

// After the third and the sixth hit three more levels can be read.
Routine Bonus3Stage::showNewLevels() {
  static constexpr const char* kSounds[] = {"SD_02JPup1_01", "SD_02JPup2_01", "SD_02JPup3_01"};
  if (m_turnIndex != 2 && m_turnIndex != 5) co_return;
  const int first = itemOf(m_turnIndex) - 1;
  for (int i = 0; i < 3; ++i) {
    for (int other = 0; other < 3; ++other) m_oddsTable->SetDark(first - other, other != i);
    m_oddsTable->SetMode(first - i, true);
    sounds().Play(kSounds[i]);
    co_await seconds(0.35);
  }
  m_oddsTable->SetDark(first - 2, true);
}

}  // namespace FennowPlus
