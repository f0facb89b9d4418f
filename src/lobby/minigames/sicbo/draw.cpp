/*
 * Runs the draw on screen: the dice roll, a lid may cover them, and the result is revealed.
 * drawStart() decides whether the player squeezes; if not, the end of the roll reveals the draw,
 * and if so, endSqu() does when the lid is lifted or its time is up. The draw itself is read from
 * the shared game data. clear() must run between rounds to end what is still pending.
 */
#include "lobby/minigames/sicbo/draw.h"

#include "lobby/minigames/sicbo/game_data.h"

REGISTER_COMPONENT(MGSicbo_Timer)
REGISTER_COMPONENT(MGSicbo_DiskDrag)
REGISTER_COMPONENT(MGSicbo_WinMgr)
REGISTER_COMPONENT(MGSicbo_DrawMgr)

void MGSicbo_Timer::setTime(float sec) {
  m_fTimeLeft = sec;
  object().setActive(sec > 0);
}

void MGSicbo_Timer::updateBetTime(int32_t ms) {
  // Corrects the clock downwards only: with 10 seconds left, 8500 ms sets it to 8.5, while 9500 ms
  // changes nothing.
  if (const float told = float(ms) / 1000; m_fTimeLeft > told + 1) setTime(told);
}

void MGSicbo_Timer::onUpdate() {
  m_fTimeLeft -= Clock::dt();
  object().first<Label>()->text = text::number(int64_t(m_fTimeLeft));
  if (m_fTimeLeft >= 0) return;
  // Hidden before the event is raised, so that a handler may start the timer again and have it
  // stay visible.
  object().setActive(false);
  dgTimeUp();
}

// --- the lid

void MGSicbo_DiskDrag::fadeIn() {
  const Ref<Image> lid = object().get<Image>();
  m_bStarFadeOut = false;
  // A fade out still running would otherwise work against the new fade and hide the lid at its
  // end.
  tween::killOn(lid);
  lid->color.a = 0;
  object().setPos({});
  object().setScale({1.5f, 1.5f, 1});
  object().setActive(true);
  tween::fade(lid, 1, m_fFadeInSec);
  tween::scale(object(), {1, 1, 1}, m_fFadeInSec);
}

void MGSicbo_DiskDrag::fadeOut() {
  // Dragging, the timer and clear() can all ask for this, and the end of the fade leads back here
  // through endSqu(). The flag lets one call through for each fadeIn().
  if (std::exchange(m_bStarFadeOut, true)) return;
  const Ref<Image> lid = object().get<Image>();
  tween::killOn(lid);
  tween::fade(lid, 0, m_fFadeOutSec).onDone({this, [this] {
    object().setActive(false);
    lifted();
  }});
}

void MGSicbo_DiskDrag::moveTo(Vec3 place) {
  MG_EventTriggerDrag::moveTo(place);
  if (length(object().pos()) > m_fRevealDist) fadeOut();
}

// --- titles and win

void MGSicbo_WinMgr::showDraw(bool isRevealed) {
  const sicbo::Record& draw = MGSicbo_GameData::Instance().m_newRecord;
  // The draw is tested too, because a lid faded by clear() still ends in endSqu() after the new
  // round has emptied m_newRecord.
  const bool isKnown = isRevealed && draw;
  if (isKnown) m_Sum->text = text::number(draw.m_iSum);
  if (isKnown) m_Sum->object().setActive(true);  // it fades with the dice
  for (const sicbo::BetType side : {sicbo::SMALL, sicbo::BIG}) {
    Image& title = *m_imgBetTypeWin.at(side);
    const bool wins = isKnown && draw.m_bIsBig == (side == sicbo::BIG);
    title.object().setActive(wins);
    tween::killOn(title);
    title.color.a = 1;
    if (wins) tween::fade(Ref<Widget>(title), 0, 0.5f).loops(6, true);
  }
}

void MGSicbo_WinMgr::showWinStart() {
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  if (data.m_iTotalWin == 0) return;
  Label& win = *m_txtWin.at(data.m_iBetType == sicbo::SMALL ? sicbo::SMALL : sicbo::BIG);
  win.text = text::number(data.m_iTotalWin);
  win.object().parent()->setActive(true);
}

void MGSicbo_WinMgr::showWinEnd() {
  for (const Ref<Label>& win : m_txtWin) win->object().parent()->setActive(false);
}

// --- the draw

void MGSicbo_DrawMgr::onCreate() {
  m_squTimer->dgTimeUp.set({this, &MGSicbo_DrawMgr::endSqu});
  m_disk->lifted.set({this, &MGSicbo_DrawMgr::endSqu});
  m_diceCtrl->dgFinishRoll.set({this, [this] {
    if (!m_bSqueezing) m_winMgr->showDraw(true);
  }});
}

void MGSicbo_DrawMgr::drawStart(int32_t sec) {
  const MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  // Settled once per draw, so a change of the setting during the roll has no effect on it.
  m_bSqueezing = data.m_bSqueezing && data.m_iTotalBet > 0;
  m_winMgr->m_Sum->object().setActive(false);
  m_diceCtrl->rollDice(data.m_newRecord);
  if (m_bSqueezing) start(cover(sec));
}

Routine MGSicbo_DrawMgr::cover(int32_t sec) {
  co_await seconds(0.5);
  m_disk->fadeIn();
  m_squTimer->setTime(float(sec));
}

// When the time runs out this is called twice, the second time by lifted after the fade, so its
// steps must bear repeating.
void MGSicbo_DrawMgr::endSqu() {
  m_disk->fadeOut();
  m_squTimer->setTime(0);
  m_winMgr->showDraw(true);
}

void MGSicbo_DrawMgr::clear() {
  // Stops a cover() that is still waiting, which would otherwise lower the lid in the next round.
  stopAll();
  m_disk->fadeOut();
  m_squTimer->setTime(0);
  m_diceCtrl->fadeOutDice();
}
