/*
 * Supplies the door and the card motion for the shared mode selection by overriding open, bringIn
 * and close. Opening plays the door and its particles over the reels; closing swaps them for a
 * second animation, at whose end the cards are hidden and the door fades away.
 */
#include "games/slots/common/long_symbols/free_select_btn_mgr.h"

// The modes stand behind a gate.
class GV_FreeSelectBtnMgr : public LongFreeSelectBtnMgr {
 public:
  Ref<pX_UImageAnimation> m_aniTurnDoor, m_aniCloseDoor, m_aniTurnDoorParticle;
  FIELDS_ON(LongFreeSelectBtnMgr, m_aniTurnDoor, m_aniCloseDoor, m_aniTurnDoorParticle)

 protected:
  void open() override;
  void bringIn(size_t mode) override;
  void close() override;

 private:
  void showOpening(bool);
  void fadeClosedDoor();
};

REGISTER_COMPONENT(GV_FreeSelectBtnMgr)

void GV_FreeSelectBtnMgr::showOpening(bool is) {
  LongFreeSelectBtnCtrl::SetVisible(*m_aniTurnDoorParticle, is);
  LongFreeSelectBtnCtrl::SetVisible(*m_aniTurnDoor, is);
}

void GV_FreeSelectBtnMgr::open() {
  showOpening(true);
  const Ref<Image> door = m_aniTurnDoor->object().get<Image>();
  door->color.a = 0;  // it comes over the reels softly
  tween::fade(door, 1, 0.2f).ease(Ease::Linear);
}

void GV_FreeSelectBtnMgr::bringIn(size_t mode) {
  Object& card = m_arrSelectBtnInfo[mode]->object();
  // The card starts at 70 percent and springs slightly past full size, as OutBack does.
  card.setScale({0.7f, 0.7f, 1});
  tween::scale(card, {1, 1, 1}, 0.3f).ease(Ease::OutBack);
}

void GV_FreeSelectBtnMgr::close() {
  showOpening(false);
  // Set before the animation is started, so that its end cannot be missed.
  m_aniCloseDoor->callWhenFinished = {this, &GV_FreeSelectBtnMgr::fadeClosedDoor};
  LongFreeSelectBtnCtrl::SetVisible(*m_aniCloseDoor, true);
}

void GV_FreeSelectBtnMgr::fadeClosedDoor() {
  m_goFreeSelectCntr->setActive(false);
  const Ref<Image> door = m_aniCloseDoor->object().get<Image>();
  tween::fade(door, 0, 0.3f).onDone({this, [door] {
    door->setEnabled(false);
    // The fade leaves the picture at alpha 0; without this reset the next closing would be
    // invisible.
    door->color = {};
  }});
}
