/*
 * Adds to the patient reels what scatters and wilds do as a reel lands. Scatters that count are
 * collected in m_called over the spin; a new one makes all earlier ones call again with it. The
 * list is emptied when a spin begins, and the lights go out a little after the last reel has come
 * to rest or when the reels are cleared.
 */
#include "games/slots/ombrisk/wheel_mgr.h"

#include "framework/game/ui/shake_effect.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/ombrisk/rules/pandas.h"

REGISTER_COMPONENT(Ombrisk_WheelMgr)

void Ombrisk_WheelMgr::shake() { pX_ShakeEffectEx::Instance().doShake({&object()}, 1, 6, 0.8f); }

int Ombrisk_WheelMgr::patient(const slot::Face& face) const { return ombrisk::heldReel(face); }
// heldReel gives the number of reels when none is to be held.
bool Ombrisk_WheelMgr::isPromising(const slot::Face& face) const { return patient(face) < reels(); }

void Ombrisk_WheelMgr::onSpin() {
  PatientReels::onSpin();
  m_called.clear();
}

bool Ombrisk_WheelMgr::isHeard(int index) const {
  constexpr size_t kMissingOne = 2;
  // On the first two reels a scatter is always heard, on the third if one was heard before, and on
  // the last two if exactly two were. After three, a further one stays silent.
  return index < 2 || (index == 2 ? !m_called.empty() : m_called.size() == kMissingOne);
}

void Ombrisk_WheelMgr::onLand(int index, How how) {
  PatientReels::onLand(index, how);
  for (int entry = (index + 1) * rows() - 1; entry >= index * rows(); --entry) {
    const uint8_t symbol = face()[size_t(entry)];
    if (symbol == Ombrisk_Protocol::SYMBOL_SCATER && isHeard(index)) callFrom(entry);
    // A wild that a panda has brought is already in view and must not spring.
    if (symbol == Ombrisk_Protocol::SYMBOL_WILD && !m_vecDelivered.at(size_t(entry))->activeSelf()) {
      spring(entry);
      SndMgr->Play("WILD_ROLLING");
    }
  }
}

void Ombrisk_WheelMgr::callFrom(int entry) {
  // Played before the scatter is added, so the first one has number 0 and each further one the
  // next.
  SndMgr->Play({"SE_SCATTER_STOP", int(m_called.size())});
  m_called.push_back(entry);
  for (const int called : m_called) {
    const Ref<Object> light = m_vecScatterAni.at(size_t(called));
    // Off and on again starts the light anew, which brings the older ones into step with the new
    // one.
    light->setActive(false);
    light->setActive(true);
    spring(called);
  }
}

void Ombrisk_WheelMgr::spring(int entry) {
  const Ref<Object> place = cell(entry).object();
  // A punch that is cut short leaves the cell at some odd size, and the next would start from
  // there; hence the scale is reset.
  tween::killOn(place);
  place->setScale({1, 1, 1});
  tween::punch(place, {0.3f, 0.3f, 0}, 0.5f, 2, 0.3f);
}

void Ombrisk_WheelMgr::onRest(int index, How how) {
  constexpr float kUntilDark = 0.6f;
  PatientReels::onRest(index, how);
  if (isSpinFinish()) invoke({this, &Ombrisk_WheelMgr::DisableAllScatterAni}, kUntilDark);
}

void Ombrisk_WheelMgr::DisableAllScatterAni() {
  for (const Ref<Object>& light : m_vecScatterAni) light->setActive(false);
}

void Ombrisk_WheelMgr::onClear() {
  PatientReels::onClear();
  DisableAllScatterAni();
  for (int entry = 0; entry < int(face().size()); ++entry) {
    const Ref<Object> place = cell(entry).object();
    tween::killOn(place);
    place->setScale({1, 1, 1});
  }
}
