/*
 * Lets the player choose the mode of the free games from a row of offers, and plays the dragon's
 * passage afterwards. choose() resets the offers, starts their entry beside itself and waits until
 * a click has set m_iMode. DragonSwin then ends what is left of the entry and starts the swim,
 * during which the background changes. Clear stops the routines and hides the parts.
 */
#include "games/slots/tessily/free_select_mgr.h"

#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_FreeSelectCtrl)
REGISTER_COMPONENT(TSL_FreeSelectMgr)

constexpr int32_t kSelectChannel = 2;

void TSL_FreeSelectCtrl::EnterAnim() {
  for (const Ref<Object>& half : {m_goUpGroup, m_goDownGroup}) {
    half->setActive(true);
    // The halves slide to the centre from wherever they are, so Clear has to have moved them apart
    // first.
    tween::move(half, {0, 0}, 0.5f);
  }
}

void TSL_FreeSelectCtrl::select(bool isIt) {
  // Every offer is locked, the chosen one too, so a second click cannot change the mode.
  m_btnSelect->interactable = false;
  m_goParticle->setActive(isIt);
  if (!isIt) tint({0.4f, 0.4f, 0.4f, 1});
  const float size = isIt ? 1.1f : 0.9f;
  tween::scale(object(), {size, size, 1}, 0.4f).ease(Ease::OutBack);
}

void TSL_FreeSelectCtrl::Clear() {
  for (const Ref<Object>& half : {m_goUpGroup, m_goDownGroup}) {
    half->setActive(false);
    // The upper half waits 430 above the centre and the lower one 240 below it, ready for
    // EnterAnim.
    half->setPos({0, half == m_goUpGroup ? 430.0f : -240.0f});
  }
  object().setScale({1, 1, 1});
  m_btnSelect->interactable = true;
  m_goParticle->setActive(true);
  tint({});
}

void TSL_FreeSelectCtrl::tint(Color color) {
  for (const Ref<Widget>& part : object().below<Widget>()) part->color = color;
}

void TSL_FreeSelectMgr::onCreate() {
  // The mode is copied into the handler when the component is created, so a later change of
  // m_iMode in the offer would not reach it.
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl)
    offer->m_btnSelect->click.add({this, [this, mode = offer->m_iMode] { ClickSelectBtn(mode); }});
}

void TSL_FreeSelectMgr::setTimes(const std::vector<int32_t>& byMode) {
  // An offer whose mode lies beyond the list keeps its old text.
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl)
    if (size_t(offer->m_iMode) < byMode.size()) offer->m_txtTimes->text = text::number(byMode[size_t(offer->m_iMode)]);
}

Routine TSL_FreeSelectMgr::choose() {
  // None means that nothing is chosen yet, so no offer may carry it as its mode: the wait below
  // would not end.
  m_iMode = TSL_Protocol::None;
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl) offer->Clear();
  BgCtrl->dim(0.75f);
  m_SelectList->setActive(true);
  m_imgSelectWord->setActive(true);
  // Not awaited, so a click counts even while later offers are still coming in.
  m_entry = start(enter());
  co_await until({this, [this] { return m_iMode != TSL_Protocol::None; }});
  co_await seconds(1);
}

Routine TSL_FreeSelectMgr::enter() {
  SndMgr->playOn(kSelectChannel, "SE_FREESELECT_SHOW");
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl) {
    offer->EnterAnim();
    co_await seconds(0.25);
  }
  co_await seconds(1.5);
  SndMgr->PlayBGM("BGM_FREE_SELECT");
}

void TSL_FreeSelectMgr::ClickSelectBtn(int32_t mode) {
  m_iMode = mode;
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl) offer->select(offer->m_iMode == mode);
  m_imgSelectWord->setActive(false);
  SndMgr->playOn(kSelectChannel, "SE_FREESELECT_SELECTED");
}

void TSL_FreeSelectMgr::DragonSwin() {
  // After a quick choice the entry may still be running, and it would start the selection music
  // over the dragon.
  m_entry.stop();
  start(swim());
}

Routine TSL_FreeSelectMgr::swim() {
  constexpr int32_t kDragonChannel = 3;
  SndMgr->playOn(kDragonChannel, "SE_FREESELECT_DRAGON");
  m_sklAnimDragon->setActive(true);
  m_sklAnimDragon->get<Animator>()->play("Swim");
  co_await seconds(1.5);
  // The background changes halfway through the three seconds of the swim.
  BgCtrl->show(true);
  co_await seconds(1.5);
  m_sklAnimDragon->setActive(false);
}

Routine TSL_FreeSelectMgr::fadeAway() {
  BgCtrl->fade(1, 1);
  // The offers wait half a second and shrink for another half, so they are gone just as the second
  // fade begins.
  for (const Ref<TSL_FreeSelectCtrl>& offer : FreeSelectCtrl)
    tween::scale(offer->object(), {0, 0, 1}, 0.5f).delay(0.5f);
  co_await seconds(1);
  BgCtrl->fade(0, 1);
  co_await seconds(0.5);
  m_SelectList->setActive(false);
}

void TSL_FreeSelectMgr::Clear() {
  // The routines are stopped before the parts are hidden, so that none of them goes on to show
  // something again.
  stopAll();
  for (const Ref<Object>& part : {m_SelectList, m_imgSelectWord, m_sklAnimDragon}) part->setActive(false);
}

}  // namespace TSL
