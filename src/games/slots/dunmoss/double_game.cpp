#include "games/slots/dunmoss/double_game.h"

#include "framework/game/bars/bar_host.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/dunmoss/free_game.h"
#include "games/slots/dunmoss/main_game.h"
#include "games/slots/dunmoss/odds_table.h"
#include "games/slots/dunmoss/rules/grid.h"
#include "games/slots/dunmoss/wheel_mgr.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_DoubleView)

void JQ_DoubleView::onCreate() {
  for (const Ref<PX_UNumberAnimation>& number : {m_numAniOri, m_numAniPlay, m_numAniWin, TotalPlayNum})
    number->SetRollingTime(0.3);
  Wheels->lands.add({this, [this](int) { Main->SndMgr->Play("ReelStop"); }});
  m_doubleBtnHome = Main->m_DoubleBtn->object().anchored();
  Clear();
}

void JQ_DoubleView::Clear() {
  stopAll();
  m_isOn = false;
  for (const Slide& each : m_vecMainPart) {
    tween::killOn(each.part);
    each.part->setPos({each.home.x, each.home.y});
  }
  for (const Slide& each : m_vecDoublePart) {
    tween::killOn(each.part);
    each.part->setPos({each.away.x, each.away.y});
  }
  for (const Ref<Panel>& panel : m_vecMainPanel) {
    tween::killOn(panel);
    panel->alpha = 1;
  }
  tween::killOn(m_doublePanel);
  m_doublePanel->alpha = 0;
  m_doublePanel->object().setActive(false);
  TotalPlayNum->object().parent()->setActive(false);
  tween::killOn(this);
  sizeSlotBar(0);
  InitView();
}

// --- the server

void JQ_DoubleView::onDoubleStartAck(int32_t, uint8_t bankerSymbol) {
  if (bankerSymbol >= kFruits) throw Error("the banker has no such symbol");
  m_cDoubleSymbol = bankerSymbol;
  Main->answered();
}

void JQ_DoubleView::onDoubleSpinAck(const DoubleSpinAck& ack) {
  if (ack.m_vecDoubleReelMartix.size() != vec_SelectAReelBtn.size() || ack.m_iDoubleWin < 0)
    throw Error("the double game has no such result");
  for (const uint8_t symbol : ack.m_vecDoubleReelMartix)
    if (symbol >= kFruits) throw Error("the double game has no such symbol");
  if (rowOf(ack.m_strDoubleLineInfo.m_cLineSymbolID, kBanker) >= int(Odds.size()))
    throw Error("the double game has no such line");
  m_doubleSpinAck = ack;
  Main->answered();
}

// --- from one game to the other

void JQ_DoubleView::slide(const std::vector<Slide>& parts, bool isHome) {
  for (const Slide& each : parts) {
    const Vec2 to = isHome ? each.home : each.away;
    tween::move(each.part, {to.x, to.y}, 0.6f).ease(Ease::InOutSine);
  }
}

void JQ_DoubleView::SetSlotToBig(bool is) {
  tween::value(this, is ? 0 : 1, is ? 1 : 0, 0.6f, {this, &JQ_DoubleView::sizeSlotBar}).ease(Ease::InOutSine);
}

// All on it grows, while it stays as wide as the screen.
void JQ_DoubleView::sizeSlotBar(float share) {
  constexpr float kGrowth = 0.1f;
  const float by = 1 + kGrowth * share, half = 0.5f / by;
  m_slotBar->setScale({by, by, 1});
  m_slotBar->setAnchors({0.5f - half, 0}, {0.5f + half, 0});
  m_slotBar->setAnchored({0, m_slotBar->size().y / 2 * by});
  m_autoHint->setActive(share <= 0);
  Main->m_DoubleBtn->object().setAnchored(m_doubleBtnHome + (m_autoHint->anchored() - m_doubleBtnHome) * share);
}

Routine JQ_DoubleView::change(bool isDouble) {
  SetSlotToBig(isDouble);
  m_doublePanel->object().setActive(true);
  TotalPlayNum->object().parent()->setActive(isDouble);
  tween::fade(m_doublePanel, isDouble ? 1 : 0, 1);
  for (const Ref<Panel>& panel : m_vecMainPanel) tween::fade(panel, isDouble ? 0 : 1, 1);
  slide(isDouble ? m_vecMainPart : m_vecDoublePart, false);
  co_await seconds(0.3);
  slide(isDouble ? m_vecDoublePart : m_vecMainPart, true);
  co_await seconds(0.7);
  m_doublePanel->object().setActive(isDouble);
}

// --- the play

Routine JQ_DoubleView::Play() {
  const Ref<SlotBars> bars = Main->Bars;
  const Ref<JQ_SoundMgr> sounds = Main->Sounds;
  m_isOn = true;
  bars->SetBtnState(SlotBars::DISABLE);
  bars->SetAllBtnsDisable(true);
  Main->clearShow();
  m_numAniOri->SetTargetNumberNow(inCents(Main->m_stake));
  const Run sliding = start(change(true));
  co_await begin(Main->m_stake);
  co_await sliding;
  Main->FreeGame->reset();
  sounds->FadeOutByOrder(JQ_SoundMgr::kResultChannel, 0.3f);
  sounds->FadeInMusic("DOUBLE_Bgm", 0.5f);
  for (;;) {
    co_await round();
    Main->m_stake = won();
    if (!won()) break;
    co_await Main->takeOrDouble();
    if (!Main->isDoubled()) break;
    InitView();
    if (won() != m_doubleSpinAck.m_strDoubleLineInfo.m_iLineWin) co_await PlayWinNumAni();
    co_await begin(won());
  }
  Main->m_stake = 0;
  sounds->FadeOut(0.7f);
  InitView();
  bars->bottom().SetWinMoneyNow(0);
  co_await change(false);
  m_isOn = false;
}

// The stake leaves the credit, and all four reels run.
Routine JQ_DoubleView::begin(int32_t stake) {
  Main->Bars->bottom().SetWinMoneyNow(0);
  Main->Bars->stake(stake, Purse::Rolling);
  BarHost::get().countApart(-inCents(stake));
  OddsTable->fill(Odds, m_vecDoubleOdds, stake);
  SetPlay(stake);
  m_numAniWin->SetTargetNumber(inCents(2 * int64_t(stake)));
  Wheels->Spin();
  Main->ask(Dunmoss_U2G_DOUBLE_START_REQ, Dunmoss_G2U_DOUBLE_START_ACK, stake, Main->counter());
  co_await Main->answer();
}

void JQ_DoubleView::SetPlay(double stake) {
  m_numAniPlay->SetTargetNumber(inCents(stake));
  TotalPlayNum->SetTargetNumber(inCents(stake));
}

Routine JQ_DoubleView::round() {
  co_await seconds(1.5);
  Wheels->StopSingle(kBanker, {m_cDoubleSymbol});
  co_await until({this, [this] { return !Wheels->reel(kBanker).isMoving(); }});
  co_await setFrame(m_bankerFrame, kBanker, m_cDoubleSymbol);
  co_await pick();
  Main->ask(Dunmoss_U2G_DOUBLE_SPIN_REQ, Dunmoss_G2U_DOUBLE_SPIN_ACK, m_iPick, Main->counter());
  co_await Main->answer();
  co_await stopReels();
  Main->ask(Dunmoss_U2G_DOUBLE_SETTLE_REQ, Dunmoss_G2U_DOUBLE_SETTLE_ACK, Main->counter());
  co_await Main->answer();
  BarHost::get().countApart(inCents(won()));
  co_await setFrame(m_playerFrame, m_iPick, m_doubleSpinAck.m_vecDoubleReelMartix[size_t(m_iPick)]);
  co_await seconds(0.7);
  co_await showResult();
}

// --- the choice

void JQ_DoubleView::SetSelectBtnActive(bool is) {
  for (const Ref<Button>& button : vec_SelectAReelBtn) button->interactable = is;
}

void JQ_DoubleView::choose(int32_t reel) {
  SetSelectBtnActive(false);
  Main->SndMgr->Play("DOUBLE_SELECT");
  m_iPick = reel;
}

void JQ_DoubleView::showPrompt(int reel) {
  for (int each = 0; each < int(vec_TrsPlayerFrame.size()); ++each)
    vec_TrsPlayerFrame[size_t(each)]->setActive(each == reel);
}

Routine JQ_DoubleView::prompt() {
  for (;;) {
    co_await seconds(0.8);
    showPrompt(m_nowIndex);
    m_nowIndex = (m_nowIndex + 1) % int(vec_TrsPlayerFrame.size());
  }
}

// When the time is over he gets the reel that would have been prompted next.
Routine JQ_DoubleView::pick() {
  constexpr int32_t kHurry = 5, kLast = 3;
  m_iPick = kNobody;
  SetSelectBtnActive(true);
  Run prompts = start(prompt());
  tween::fade(CountDownText, 1, 0.3f);
  for (int32_t left = Main->m_joinLobbyAck.m_themeSetting.m_iDoubleBetTime; m_iPick == kNobody; --left) {
    CountDownText->text = text::number(left);
    if (left <= kHurry) Main->SndMgr->Play("DOUBLE_Cd");
    if (left <= kLast) tween::punch(CountDownText->object(), {0.45f, 0.45f, 0}, 0.2f, 2, 1);
    if (left <= 0) choose(m_nowIndex);
    const double due = Clock::now() + 1;
    co_await until({this, [this, due] { return m_iPick != kNobody || Clock::now() >= due; }});
  }
  prompts.stop();
  vec_PlayerClick.at(size_t(m_iPick))->play();
  showPrompt(m_iPick);
  tween::fade(CountDownText, 0, 0.4f);
}

// --- the result

// The chosen reel stops last.
Routine JQ_DoubleView::stopReels() {
  const auto stop = [this](int reel) {
    Wheels->StopSingle(reel, {m_doubleSpinAck.m_vecDoubleReelMartix[size_t(reel)]});
  };
  for (int reel = 0; reel < kBanker; ++reel) {
    if (reel == m_iPick) continue;
    co_await seconds(0.5);
    stop(reel);
  }
  co_await seconds(0.9);
  stop(m_iPick);
  co_await Wheels->atRest();
}

// From its reel to the symbol's place on the bar.
Routine JQ_DoubleView::setFrame(Ref<Object> frame, int reel, uint8_t symbol) {
  const Ref<Image> mark = m_vecMark.at(symbol);
  frame->setPos(frame->parent()->toLocal(Wheels->reel(reel).object().worldPos()));
  frame->setScale({1, 1, 1});
  frame->setActive(true);
  tween::scale(frame, {0.5f, 0.5f, 1}, 1).ease(Ease::InCubic);
  co_await tween::moveWorld(frame, mark->object().worldPos(), 1);
  frame->first<Particles>()->play();
  Main->SndMgr->Play("DOUBLE_MOVE");
}

Routine JQ_DoubleView::showResult() {
  const pX47_LineInfo& line = m_doubleSpinAck.m_strDoubleLineInfo;
  if (!won()) {
    Main->SndMgr->Play("DOUBLE_Lose");
    SetPlay(0);
    m_numAniWin->SetTargetNumber(0);
    co_return co_await seconds(0.3 + 1);
  }
  const bool isLine = line.m_iLineWin > 0;
  Main->SndMgr->Play("DOUBLE_Win");
  Line->setActive(isLine);
  if (isLine) Odds.at(size_t(rowOf(line.m_cLineSymbolID, kBanker)))->m_frame->setActive(true);
  for (int reel = 0; reel < kBanker; ++reel) {
    if (!isLine && reel != m_iPick) continue;
    Wheels->SetSymbolVisible(reel, false);
    m_vecCell.at(size_t(reel))->Show("beat", Wheels->picture(m_doubleSpinAck.m_vecDoubleReelMartix[size_t(reel)]));
  }
  if (won() == line.m_iLineWin) {  // both amounts are gone before the line's win comes
    SetPlay(0);
    m_numAniWin->SetTargetNumber(0);
    co_await seconds(0.3);
  }
  co_await Main->creditWin(won());
  co_await seconds(0.3);
}

// The win becomes the stake.
Routine JQ_DoubleView::PlayWinNumAni() {
  const Ref<Object> number = m_numAniWin->object();
  tween::scale(number, {2, 2, 1}, 0.3f).loops(2, true);
  co_await tween::moveWorld(number, m_numAniPlay->object().worldPos(), 0.6f);
  Main->SndMgr->Play("DOUBLE_MOVE");
  number->setPos({});
  ExplosionParticle->setActive(true);
  co_await seconds(0.3);
}

void JQ_DoubleView::InitView() {
  SetSelectBtnActive(false);
  showPrompt(kNobody);
  CountDownText->color.a = 0;
  m_bankerFrame->setActive(false);
  m_playerFrame->setActive(false);
  Line->setActive(false);
  ExplosionParticle->setActive(false);
  m_numAniWin->object().setPos({});
  for (const Ref<OddsRow>& row : Odds) row->m_frame->setActive(false);
  for (int reel = 0; reel < kBanker; ++reel) {
    Wheels->SetSymbolVisible(reel, true);
    m_vecCell.at(size_t(reel))->Hide();
  }
}

}  // namespace Dunmoss
