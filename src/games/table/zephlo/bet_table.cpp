#include "games/table/zephlo/bet_table.h"

REGISTER_COMPONENT(Zephlo_BetBtnHnd)
REGISTER_COMPONENT(Zephlo_LuckyNumAnimationEvent)
REGISTER_COMPONENT(Zephlo_CountDownHnd)

// --- an area

void Zephlo_BetBtnHnd::init() {
  SicBoArea::init();
  stopAll();
  for (const auto& frame : {m_WinBg, m_LightingFrame, m_LightingWinFrame}) rest(frame, false);
  tween::killOn(x2);
  x2->setScale({1, 1, 1});
  m_LightingAni->setActive(false);
  m_OtherPlayerBetCoinRoot->show(0);
  paint(OriWordColor, OriDiceColor, OriOddsColor);
}

void Zephlo_BetBtnHnd::SetOriColor(Color WordColor, Color DiceColor, Color OddsColor) {
  OriWordColor = WordColor, OriDiceColor = DiceColor, OriOddsColor = OddsColor;
  if (!m_bWin) paint(WordColor, DiceColor, OddsColor);
}

void Zephlo_BetBtnHnd::paint(Color word, Color dice, Color odds) {
  for (const auto& label : sign->below<Label>()) label->color = word;
  for (const auto& die : sign->below<Image>()) die->color = dice;
  m_OriOdds->color = odds;
}

void Zephlo_BetBtnHnd::makeRoomFor(const table::SicBoSpot& spot) {
  betting::ChipStack& others = *m_OtherPlayerBetCoinRoot;
  others.most = std::array{40, 40, 20, 20, 20, 20, 10, 30}[spot.kind];
  others.pile = others.most > 20 ? others.most / 2 : 0;
  const Vec2 size = object().size();
  others.object().setPos({16 - size.x / 2, std::min(34 - size.y / 2, -6.f), 0});
  others.apart = {(size.x - 32) / others.object().scale().x, 0, 0};
}

void Zephlo_BetBtnHnd::SetBetBtnFrameRewardMod() {
  m_bWin = true;
  paint({}, {}, {});
  rest(m_WinBg, true, m_iBet > 0 ? 1 : 0.7f);
  if (m_iBet == 0) return;
  blink(m_WinBg, 0.5f, 0.3f);
  if (!m_LightingAni->activeSelf()) return;
  rest(m_LightingFrame, false);
  rest(m_LightingWinFrame, true, 0);
  blink(m_LightingWinFrame, 1, 0.3f);
  tween::scale(x2, {1.2f, 1.2f, 1}, 0.3f).loops(-1, true);
}

void Zephlo_BetBtnHnd::Lighting(bool blPlay) {
  stopAll();
  m_LightingAni->setActive(true);
  rest(Arrow, blPlay);
  rest(m_LightingFrame, !blPlay);
  if (blPlay) start(LightFrame());
}

Routine Zephlo_BetBtnHnd::LightFrame() {
  x2->setScale({0, 0, 1});
  Arrow->object().setPos({0, -160, 0});
  co_await tween::move(Arrow->object(), {}, 0.3f).ease(Ease::OutQuad);
  tween::fade(Arrow, 0, 0.15f);
  tween::scale(x2, {1, 1, 1}, 0.25f).ease(Ease::OutBack);
  rest(m_LightingFrame, true);
  blink(m_LightingFrame, 0, 0.3f);
  co_await seconds(1.7);
  rest(m_LightingFrame, true);
}

// --- the lucky areas

void Zephlo_LuckyNumAnimationEvent::PreLight() {
  if (!std::exchange(isStart, true)) tween::fade(DarkBg, 0.5f, 2);
}

Routine Zephlo_LuckyNumAnimationEvent::LightingRun(std::vector<size_t> ids) {
  SndMgr->Play("_LuckyNumAnno");
  LightingAnnounce->object().setScale({2, 2, 1});
  tween::scale(LightingAnnounce->object(), {1, 1, 1}, 0.3f).ease(Ease::OutBack);
  co_await Sequence().then(tween::fade(LightingAnnounce, 1, 0.2f)).wait(1).then(tween::fade(LightingAnnounce, 0, 0.3f));

  std::vector<size_t> order;
  for (const size_t id : ids) order.insert(order.begin() + Random::global().range(0, int32_t(order.size())), id);
  for (const size_t id : order) {
    board->area<Zephlo_BetBtnHnd>(id).Lighting(true);
    SndMgr->Play("_LuckyNumUp");
    co_await seconds(0.2);
  }
  start(brighten());
}

Routine Zephlo_LuckyNumAnimationEvent::brighten() {
  co_await seconds(2.5);
  co_await tween::fade(DarkBg, 0, 3);
  isStart = false;
}

void Zephlo_LuckyNumAnimationEvent::clear() {
  stopAll();
  tween::killOn(DarkBg);
  DarkBg->color.a = 0;
  isStart = false;
}

// --- the clock

void Zephlo_CountDownHnd::fadeTo(bool isShown) {
  constexpr float DEF_SHOW_TIMER_TIME = 0.5f;
  if (!isShown) m_txtNum->text = "";
  if (std::exchange(m_isShown, isShown) == isShown) return;
  tween::killOn(face);
  tween::fade(face, isShown ? 1 : 0, DEF_SHOW_TIMER_TIME);
}

void Zephlo_CountDownHnd::show() {
  constexpr Color kYellow{1, 0.922f, 0.016f, 1};
  const bool warns = remaining() <= 5;
  fadeTo(true);
  m_txtNum->text = text::number(remaining());
  m_txtNum->fontSize = warns ? 50 : 32;
  m_txtNum->color = warns ? kYellow : Color{};
  m_txtNum->color.a = 0;
  tween::fade(m_txtNum, 1, 0.4f);
  m_CountDownBG->color = warns ? Color{0.349f, 0.035f, 0.039f, 1} : Color{0, 0.357f, 0.463f, 1};
  m_CountDownBG->fill = 1 - float(remaining()) / float(std::max(total(), 1));
  for (const auto& ring : rings) {
    ring->color = warns ? Color{1, 0, 0, 1} : Color{0.373f, 1, 1, 1};
    if (warns) tween::color(ring, kYellow, 0.1f).delay(0.5f);
  }
  if (!warns) return;
  tween::killOn(m_txtNum->object());
  m_txtNum->object().setScale({1, 1, 1});
  tween::scale(m_txtNum->object(), {1.5f, 1.5f, 1}, 0.5f).loops(2, true);
  SndMgr->Play(remaining() > 0 ? "_countDown_5s" : "_countDown_0s");
}
