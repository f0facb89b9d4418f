/*
 * Shows a large win in one of three levels: a word, a light and a rolling number, with a growing
 * tree at the highest. ShowWin clears the last display, sets the pictures and starts the pop-in;
 * popIn follows with the number and, for level 2, starts the tree as a routine of its own.
 * ShowWinInit has to stop all of these, since they run independently.
 */
#include "games/slots/gravona/show_win.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(GV_ShowWin)

namespace {

struct PanelLook {  // of one level of wins
  Vec3 picture, word;
  float pictureScale, wordScale, largeWordScale;
  double rollingSecs;
};
constexpr PanelLook kPanelLooks[] = {{{0, 110}, {-23, 60}, 1.2f, 1, 1.2f, 1.5},
                                     {{0, 90}, {0, 60}, 1, 1.2f, 1.4f, 2},
                                     {{0, 90}, {0, 90}, 1, 1.4f, 1.6f, 5}};

Vec3 flat(float scale) { return {scale, scale, 1}; }

}  // namespace

void GV_ShowWin::ShowWinInit() {
  m_show.stop();
  m_tree.stop();
  m_sequence.kill();
  m_imgBlackBG->setEnabled(false);
  for (const Ref<Object>& o : {m_imgMegaWin, m_goShowWin, m_goShowWinWord, m_goMegaTree, m_goMegaTreePartical,
                               m_goMegaWinPartical_01, m_goMegaWinPartical_02})
    o->setActive(false);
  for (const Ref<Object>& light : m_goWinLight) light->setActive(false);
  // popIn leaves this word pulsing without end, so it must be killed here.
  tween::killOn(m_imgcWinWordPic->object());
  m_unumWinNum->object().setActive(false);
  showTree(0);
}

void GV_ShowWin::ShowWin(int32_t type, int32_t win) {
  log::write(log::Debug, "Show Win!!");
  ShowWinInit();
  // The type is used as an index and must be 0, 1 or 2.
  const PanelLook& look = kPanelLooks[type];
  const bool mega = type == 2;
  m_imgBlackBG->setEnabled(true);
  m_goWinLight.at(size_t(type))->setActive(true);
  m_imgMegaWin->setActive(mega);
  m_goMegaTree->setActive(mega);

  m_imgWin->setEnabled(!mega);
  m_imgWin->object().setPos(look.picture);
  // Level 2 shows its own object instead, so m_vecWinWordImgSp needs entries for the types 0 and 1
  // only.
  if (!mega) {
    m_imgWin->object().setScale(flat(look.pictureScale));
    m_imgWin->picture = m_vecWinWordImgSp.at(size_t(type));
    m_imgWin->nativeSize();
  }
  m_imgcWinWordPic->show(m_vecWinWordSp.at(size_t(type)));
  m_imgcWinWordPic->object().setPos(look.word);
  m_imgcWinWordPic->object().setScale(flat(look.wordScale));

  m_sequence = Sequence();
  for (const Ref<Object>& o : {m_goShowWin, m_goShowWinWord}) {
    o->setActive(true);
    o->setScale({0, 0, 0});
    // Grows to 1.2 in half a second, then settles at 1 by 0.8 seconds. popIn goes on at 0.65,
    // while this still settles.
    m_sequence.at(0, tween::scale(o, flat(1.2f), 0.5f)).at(0.5f, tween::scale(o, flat(1), 0.3f));
  }
  m_show = start(popIn(type, win));
}

Routine GV_ShowWin::popIn(int32_t type, int32_t win) {
  co_await seconds(0.65);
  const PanelLook& look = kPanelLooks[type];
  if (type == 2) m_tree = start(_setTreeLevelUp());
  tween::scale(m_imgcWinWordPic->object(), flat(look.largeWordScale), 0.7f).ease(Ease::Linear).loops(-1, true);
  m_unumWinNum->object().setActive(true);
  // Jumps to zero first, so the number rolls up from there and not from an earlier win.
  m_unumWinNum->SetTargetNumberNow(0);
  m_unumWinNum->SetRollingTime(look.rollingSecs);
  m_unumWinNum->SetTargetNumber(inCents(win));
}

void GV_ShowWin::showTree(size_t level) {
  for (size_t i = 0; i < m_goTreeLevel.size(); ++i) m_goTreeLevel[i]->setActive(i == level);
}

// Waits as long as the tween lasts, so awaited calls follow one another.
Routine GV_ShowWin::growTree(size_t level, float to, float secs) {
  tween::scale(m_goTreeLevel.at(level), flat(to), secs);
  co_await seconds(secs);
}

// Level 1 appears after 0.3 + 0.4 + 0.1 = 0.8 seconds and level 2 one second later.
Routine GV_ShowWin::_setTreeLevelUp() {
  showTree(0);
  co_await seconds(0.3);
  co_await growTree(0, 0.65f, 0.4f);
  co_await growTree(0, 0.75f, 0.1f);
  // The next level begins at the size the last one ended with, so the exchange makes no jump.
  m_goTreeLevel[1]->setScale(flat(0.75f));
  m_goMegaWinPartical_01->setActive(true);
  showTree(1);
  tween::scale(m_goTreeLevel[1], flat(0.7f), 0.1f);
  co_await seconds(0.5);
  // Not awaited: the 0.4 seconds are covered by the waits of 0.05 and 0.35, between which the
  // second particles start.
  tween::scale(m_goTreeLevel[1], flat(0.65f), 0.4f);
  co_await seconds(0.05);
  m_goMegaWinPartical_02->setActive(true);
  co_await seconds(0.35);
  co_await growTree(1, 0.75f, 0.1f);
  m_goTreeLevel[2]->setScale(flat(0.75f));
  m_goMegaWinPartical_01->setActive(false);
  showTree(2);
  tween::scale(m_goTreeLevel[2], flat(0.7f), 0.1f);
  m_goMegaTreePartical->setActive(true);
}
